/*
 * Checks what the user is asked, and what is sent again, when the service refuses entries, fails
 * with an error or closes a work order without its answer arriving. Most tests follow one course:
 * set a fault, fill in the work order, upload or stand by, answer the question, then compare the
 * order's step with the requests the tenant received. Request counts matter as much as the step,
 * since a record that was already accepted must not be sent twice. Faults last until they are
 * deleted or cleared, so their order relative to filling in and uploading decides which request
 * fails.
 */
import type { Audit } from '@tenant/modules/auditing/data';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { button, isUploaded, tap } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { goToAuditDetails, setAllCheckpoints } from '@test/roads/auditWork';
import { answerLine, goToDetails, leaveDetails, setAllDone } from '@test/roads/scheduled';
import { allModules, backToFirstPage, standByOnce, startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { act, screen } from '@testing-library/react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';

jest.setTimeout(120_000);
const tenant = useTenant();
/**
 * Unlike `uploadOnce`, leaves the question or message on the screen, so that a test can read and
 * answer it. The last page's button is called Upload or Submit, depending on the module.
 */
const upload = async () => {
  await tap('button', /^(Upload|Submit)$/);
  await untilIdle();
};

test.each(allModules)('%s: a signature that the service refuses is named, and the upload can go on without it', async (name) => {
  const road = await startWorkOrder(tenant, name);
  tenant.faults.set('FP10S1/', { refuse: 'The disk is full' });
  await road.fill();
  await dismissMessages();
  await upload();
  await screen.findByText(/^The server refused these entries: 1 signature: The disk is full /);
  await press('Stay');
  await untilIdle();
  // Stay ends the attempt without a further message, and the order must not be closed.
  expect([await dismissMessages(), road.stored.step]).toEqual([[], 'working']);

  await upload();
  await press('Go on');
  await untilIdle();
  // Not all modules end with the same dialog, so either sign of success counts. OK is pressed
  // below just where the usual dialog is open.
  expect([isUploaded() || Boolean(screen.queryByText('Great Job!')), road.stored.step]).toEqual([true, 'closed']);
  if (isUploaded()) await press('OK');
  expect(hasUnsentWork()).toBe(false);
});

// `tries` is the number of uploads that end with the bare message before one asks to go on without
// the entries. A 500 or 502 may pass, so it is tried again once; a 413 leads to the question at
// the first upload.
test.each([
  ['a server error', { refuse: 'Internal error', code: 500 }, 'Internal error', 1],
  ["a gateway's error page", { errorPage: 502 }, 'The server answered with error 502.', 1],
  ['an error page that calls it too large', { errorPage: 413 }, 'The server answered with error 413.', 0],
] as const)('an upload whose queued entries get %s can go on without them', async (_, fault, message, tries) => {
  const road = await startWorkOrder(tenant, 'houseKeeping');
  const queued = ['FP10S1/', 'FP522S1/'];
  // Silence during `fill` keeps both entries in the queue. The fault under test replaces it
  // afterwards, so the upload is what meets that fault.
  for (const path of queued) tenant.faults.set(path, 'silent');
  await road.fill();
  await dismissMessages();
  for (const path of queued) tenant.faults.set(path, fault);
  for (let index = 0; index < tries; index += 1) {
    await upload();
    await screen.findByText(message);
    await dismissMessages();
  }
  await upload();
  // Both entries are listed with their own message, although the cause is the same.
  await screen.findByText(
    `The server refused these entries: Checklist: ${message} 1 signature: ${message} The uploaded workorder will be without these changes.`,
  );
  await press('Go on');
  await untilIdle();
  expect([isUploaded(), road.stored.step]).toEqual([true, 'closed']);
});

test('answers that were changed after the user had gone on without them, and are refused again, are named again', async () => {
  const road = await startWorkOrder(tenant, 'houseKeeping');
  tenant.faults.set('FP522S1/', { refuse: 'Lines are locked' });
  // The silent record request makes the upload fail after the user has agreed to go on without the
  // lines. That leaves an open work order in which the agreement can be checked.
  tenant.faults.set('FP914S2/', 'silent');
  await road.fill();
  await upload();
  await press('Go on');
  await untilIdle();
  // The second upload reports the missing answer alone: the unchanged lines are not asked about
  // again.
  expect([await dismissMessages(), await uploadOnce()]).toEqual([[noAnswer], [noAnswer]]);

  await backToFirstPage();
  // Changing one answer makes the earlier agreement void, so the next refusal has to be named
  // again.
  await answerLine('Not Done', String(linesOf(road.stored as PlannedOrder)[0]?.name));
  await goToDetails();
  await leaveDetails();
  tenant.faults.delete('FP914S2/');
  await upload();
  await screen.findByText(/ Checklist: Lines are locked /);
});

test.each([
  ['preventive', 'PPMCREATIONASSETDETAILID'],
  ['houseKeeping', 'PPMSSWorkOrderDetailID'],
  ['serviceBased', 'PPMSBWorkOrderDetailID'],
  ['audit', 'RMBDMCheckPointsID'],
  ['washroom', 'PPMSSWorkOrderDetailID'],
] as const)('%s: a refused checklist may be an empty one, so Next asks whether to go on without it', async (name, kind) => {
  tenant.faults.set(kind, { refuse: 'No records found', code: 400 });
  // The road waits for its lines in vain.
  await startWorkOrder(tenant, name).catch(() => {});
  // A refusal with code 400 is treated as a possibly empty list, so the first Next already asks.
  // Compare the 502 below, which has to be loaded again first.
  await press('Next');
  await screen.findByText('The server has sent none: No records found');
  await press('Go on');
  await untilIdle();
  // Both buttons belong to pages that Next should have left. The second is looked up if the first
  // is absent, so null means that neither is there.
  expect(button('Back to standby') ?? button('Add / Capture: Before Image')).toBeNull();
});

test('a checklist that fails with a server error is loaded again before Next can go on without it', async () => {
  tenant.faults.set('PPMSSWorkOrderDetailID', { errorPage: 502 });
  await startWorkOrder(tenant, 'washroom');
  await press('Next');
  // After one server error the checklist may still arrive, so Next just reports that it is not
  // loaded. The question appears once Try again has failed too.
  expect(await dismissMessages()).toEqual(['The checklist has not been loaded yet.']);
  await press('Try again');
  await untilIdle();
  await press('Next');
  await screen.findByText('The server has sent none: The server answered with error 502.');
});

test('an audit that an unanswered upload has closed is finished, although the service takes no more check points', async () => {
  const road = await startWorkOrder(tenant, 'audit');
  await road.fill();
  // The service carries out the request and its answer is lost: the audit is closed there while
  // the app sees a failed upload.
  tenant.faults.set('FP907S1/', 'answerDropped');
  await uploadOnce();
  await backToFirstPage();
  // Changes the check points after the audit was closed, so there are new lines for the service to
  // refuse.
  await setAllCheckpoints('Set All Not Done');
  tenant.faults.clear();
  tenant.faults.set('FP865S1/', { refuse: 'The audit is closed' });
  await goToAuditDetails();
  await dismissMessages();
  await press('Next');
  await upload();
  await screen.findByText(/ Checklist: The audit is closed The workorder is already uploaded, with what was saved before\.$/);
  await press('Go on');
  await untilIdle();
  // The record was accepted the first time. A count of 1 shows that finishing the audit did not
  // send it again.
  expect([isUploaded(), road.stored.step, tenant.asked('FP907S1/').length]).toEqual([true, 'closed', 1]);
});

test.each([
  ['preventive', 'FP470S1/'],
  ['audit', 'FP865S1/'],
] as const)('%s: a standby whose lines were refused once sends only the lines again', async (name, path) => {
  const { form, stored } = await startWorkOrder(tenant, name);
  await (name === 'audit' ? setAllCheckpoints() : setAllDone());
  tenant.faults.set(path, { refuse: 'Lines are locked' });
  expect(await standByOnce()).toEqual(['Lines are locked']);
  tenant.faults.clear();
  tenant.faults.set(`FP${form}S2/`, { refuse: 'Closed' });
  await standByOnce();
  // The first try saved the record before its lines were refused. The entries are unchanged since,
  // so `saveStandbyRecord` skips the record, and the count stays at 1 over both tries.
  expect([button('Back to standby'), stored.step, tenant.asked(`FP${form}S1/`).length]).toEqual([null, 'standby', 1]);
});

test.each(['analysis', 'execution'] as const)(
  '%s: a closed work order whose approval is missing leads back to its upload',
  async (name) => {
    const road = await startWorkOrder(tenant, name);
    await road.fill();
    // Read before the upload, while the order is still the selected one. `reopen` needs it to find
    // the row in the list.
    const number = String(getState().SelectedCCmComplaint[0]?.ComplaintNo);
    tenant.faults.set(name === 'analysis' ? 'TAVROAPPROVALCHECK' : 'ExecutionApprovalChecking', 'silent');
    // The record is accepted and closes the order, but the approval check that follows gets no
    // answer, so the upload fails on an order that is already closed.
    expect([await uploadOnce(), road.stored.step]).toEqual([[noAnswer], 'closed']);
    await press('Back');
    await screen.findByText(/its approval request is not confirmed/);
    await press('Leave');
    await untilIdle();
    tenant.faults.clear();

    const reopen = async () => {
      await tap('button', name === 'analysis' ? /^Breakdown Maintanence, Analyse/ : /^Breakdown Maintanence, Execution/);
      await tap('tab', /^Close/);
      await untilIdle();
      await tap('button', new RegExp(`^Work order ${number},`));
    };
    // Opens the order and leaves it without uploading. Its unsent state must survive this, or the
    // second visit could not finish it.
    await reopen();
    await press('Back');
    await press('Leave');
    await untilIdle();
    expect(hasUnsentWork()).toBe(true);
    await reopen();
    // Just the approval is outstanding, so the record's count must still be 1.
    expect([await uploadOnce(), tenant.asked(`FP${road.form}S1/`).length]).toEqual([['uploaded'], 1]);
  },
);

test.each([
  ['preventive', 'PPMListitem', 'Ppmworkorder'],
  ['houseKeeping', 'HouseKeepingListitem', 'HouseKeepingworkorder'],
  ['serviceBased', 'ServiceBasedListitem', 'ServiceBasedworkorder'],
  ['audit', 'FAListitem', 'FAworkorder'],
] as const)('%s: a work order that an unanswered upload has closed leads back to it', async (name, list, statusid) => {
  const road = await startWorkOrder(tenant, name);
  await road.fill();
  tenant.faults.set(`FP${road.form}S1/`, 'answerDropped');
  await uploadOnce();
  tenant.faults.set('*', 'silent');
  await backToFirstPage();
  await standByOnce();
  // Offline the standby fails, so the reopened dialog offers the way out: open it, choose to
  // leave, confirm.
  for (const title of ['Back to standby', 'Leave without standby', 'Leave']) await press(title);
  await untilIdle();
  tenant.faults.clear();

  // The service has closed the order, so it is looked up under the Close tab of the module's list.
  act(() => openRoute(list, { statusid }));
  await tap('tab', /^Close/);
  await untilIdle();
  const number = name === 'audit' ? (road.stored as Audit).number : (road.stored as PlannedOrder).id;
  // The word boundary keeps a number such as 12 from matching a row with 123.
  await tap('button', new RegExp(`^Work order .*${number}\\b`));
  // The upload finishes from the closed order, and the count of 1 shows that the accepted record
  // was not sent again.
  expect([await uploadOnce(), tenant.asked(`FP${road.form}S1/`).length]).toEqual([['uploaded'], 1]);
  await press('OK');
  await untilIdle();
  expect(hasUnsentWork()).toBe(false);
});
