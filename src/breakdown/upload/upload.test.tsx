/*
 * Drives the breakdown uploads through the app's own screens, against a test tenant whose answers
 * can be refused, dropped, held or silenced for one request at a time. A test pumps a work order,
 * signs in, fills the stage and uploads. It then compares the messages shown with the requests the
 * tenant was asked and with the work order as the tenant holds it. Many of the tests break off
 * halfway and try again, to show that nothing is sent twice or lost.
 */
import { approvals, setApprovalFlow } from '@tenant/modules/approval';
import { rowOf, type Stage } from '@tenant/modules/breakdown/data';
import { life } from '@tenant/modules/breakdown/life';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { afterBackgroundSaves, isUploaded } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { pumpBreakdown, startStage, upload } from '@test/roads/breakdown';
import { fillClosingLists, fillRemarksAndSign, fillStage, pick } from '@test/roads/breakdownPages';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import type { RouteName } from '@/shell/navigation/routes';
import { cdispatch } from '@/shell/store';
import { reopenUpload } from '@/steps/upload/reopenUpload';

// Two minutes for one test, since each signs in and walks through whole pages.
jest.setTimeout(120_000);
const tenant = useTenant();

/**
 * Returns the tenant's own work order, not a snapshot: tests read its progress from it, and change
 * its columns to alter later answers.
 */
async function start(stage: Stage) {
  const order = pumpBreakdown(tenant.organisation(), stage);
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await press('Work Orders');
  await startStage(stage, order);
  return order;
}

async function openUpload(stage: Stage) {
  const order = await start(stage);
  await fillStage(stage);
  return order;
}

/**
 * Returns the messages in the order they were shown, so a test can also check which came first.
 */
async function uploadOnce() {
  await press('Upload');
  await untilIdle();
  return dismissMessages();
}

/**
 * Does not wait for the outcome. The caller has to wait for the message it expects.
 */
async function confirmStandby() {
  await press('Back to standby');
  fireEvent.changeText(await screen.findByLabelText('Standby Remarks'), 'Later');
  await press('Ok');
}

const untilOn = (route: RouteName) => waitFor(() => expect(isCurrentRoute(route)).toBe(true));

test('an analysis is held back by a failed stage check and by an alert of the seek, then closes the work order', async () => {
  const order = await openUpload('analysis');
  tenant.faults.set('ANALYSISSTAGECHECKING', { refuse: 'Locked' });
  expect(await uploadOnce()).toEqual(['Analysis stage checking failed']);
  tenant.faults.clear();
  order.columns.UploadAlert = 'A material request is still open';
  expect(await uploadOnce()).toEqual(['A material request is still open']);
  // Both refusals come before the save, so no save request may have gone out by now.
  expect(tenant.asked('FP700S1/')).toEqual([]);

  order.columns.UploadAlert = null;
  setApprovalFlow(tenant.organisation(), 'none');
  await upload();
  expect(order).toMatchObject({ analysis: { step: 'closed' }, columns: { CCMConOnLeavName: 'Working normally' } });
  expect(order.execution).toBeUndefined();
  expect(tenant.asked('FPC2S3/')).toEqual([]);
});

// The second work order is pumped while the first is open, so that whatever the first leaves in
// the store would show up in it.
test('an analysis that was completed elsewhere returns to the list, and its picks stay out of the next one', async () => {
  const order = await openUpload('analysis');
  const next = pumpBreakdown(tenant.organisation(), 'analysis');
  // Closes the stage on the tenant only; the phone learns of it from the stage check of the
  // upload.
  life.close(order, 'analysis');
  expect(await uploadOnce()).toEqual(['Workorder Stage This workorder has already completed, Please check with your admin']);
  await untilOn('BDMList');

  act(() => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [rowOf(next, 'analysis')] });
    cdispatch({ type: 'WOStartTime', payload: '2026-12-26 10:00:00' });
    openRoute('BdmAnalysis', { IsAssetdata: true });
  });
  await untilIdle();
  await press('Next');
  // The first analysis had its observation filled in. Had it leaked into this one, Next would not
  // complain.
  expect(await dismissMessages()).toEqual(['Observation details should not be empty']);
});

// An upload needs the filled pages, while a standby can be asked for right after the start.
test.each(['upload', 'standby'])('after the %s of an execution that was uploaded elsewhere, the user can leave', async (action) => {
  const order = await (action === 'upload' ? openUpload : start)('execution');
  life.close(order, 'execution');
  await (action === 'upload' ? press('Upload') : confirmStandby());
  await screen.findByText('The Record was already uploaded');
  await press('Leave');
  await untilOn('Registorcomplaintstatus');
});

test('the user can leave a work order whose claim the service keeps refusing', async () => {
  // Set before the start, because the stage claims its work order as it opens.
  tenant.faults.set('BDMWORKINPROCESS', { refuse: 'Cancelled by the help desk' });
  await start('execution');
  await confirmStandby();
  await screen.findByText('Cancelled by the help desk');
  await press('Leave');
  await untilOn('Registorcomplaintstatus');
  // Without an accepted claim, the standby itself is not sent.
  expect(tenant.asked('BDMSTANDBY')).toEqual([]);
});

// The tenant keeps the record but the phone gets no answer, so the phone can't know yet that it is
// saved.
test('a standby does not skip the approval of an upload whose save was stored without an answer', async () => {
  await openUpload('execution');
  setApprovalFlow(tenant.organisation(), 'final');
  tenant.faults.set('FP701S1/', 'answerDropped');
  expect(await uploadOnce()).toEqual([noAnswer]);
  tenant.faults.clear();
  await press('Back');
  await confirmStandby();
  await screen.findByText('This workorder is already saved. Go on to Upload to finish it.');

  await press('Next');
  await upload();
  // One save and one approval request over both uploads: the second upload finds the stored record
  // and goes on from there.
  expect([tenant.asked('FP701S1/').length, approvals(tenant.organisation()).requests.length]).toEqual([1, 1]);
});

test('a reopened analysis upload shows its own asset, not that of the work order started since', async () => {
  const order = await openUpload('analysis');
  tenant.faults.set('FP700S1/', 'answerDropped');
  await uploadOnce();
  act(() => {
    openRoute('Registorcomplaintstatus');
    // Stands for the asset of another work order. The summary prefers a scanned asset, so it would
    // show this tag if the reopened upload read the current store.
    cdispatch({ type: 'ScannedAssetData', payload: [{ AssetTagNo: 'NBP-CHWP-001' }] });
    reopenUpload({ module: 'analysis', key: order.id }, 'BdmAnalysisUpload');
  });
  expect(await screen.findByText('1. Tag No. : NBP-CHWP-002')).toBeVisible();
});

test('remarks changed after an upload that was stored without an answer are reported as not saved', async () => {
  await openUpload('execution');
  setApprovalFlow(tenant.organisation(), 'none');
  tenant.faults.set('FP701S1/', 'answerDropped');
  expect(await uploadOnce()).toEqual([noAnswer]);
  tenant.faults.clear();
  await press('Back');
  fireEvent.changeText(await screen.findByLabelText('Technician Remarks *'), 'Done, and tested');
  await press('Next');
  // Only the first message is checked; others may follow the warning.
  expect((await uploadOnce())[0]).toMatch(/^Changes not saved/);
});

test.each(['analysis', 'execution'] as const)('%s: picks changed after the record was saved are reported, and not sent', async (stage) => {
  const order = await openUpload(stage);
  setApprovalFlow(tenant.organisation(), 'none');
  // Silences the pick-list save, so that only the record gets through and the upload stays
  // unfinished.
  tenant.faults.set('FPC24S3/', 'silent');
  // Holds the answer to the record's save, which gives the test time to leave the page while the
  // save is under way.
  const release = tenant.hold(stage === 'analysis' ? 'FP700S1/' : 'FP701S1/');
  await press('Upload');
  act(() => void pressBackKey());
  release();
  await afterBackgroundSaves();
  tenant.faults.clear();
  await pick('Condition On Leaving', 'Working, under observation');
  await press('Next');
  expect((await uploadOnce())[0]).toMatch(/^Changes not saved/);
  await untilIdle();
  // The upload ends, but the tenant keeps the pick made before the save and not the later
  // "Working, under observation".
  expect([isUploaded(), order.columns.CCMConOnLeavName]).toEqual([true, 'Working normally']);
});

// The failed save doesn't stop the upload, so the user must learn which picks to report before
// reading of the success. The s flag lets the pattern run across line breaks.
test('a refused pick-list save names the picks before the success', async () => {
  await openUpload('execution');
  setApprovalFlow(tenant.organisation(), 'none');
  tenant.faults.set('FPC24S3/', { refuse: 'Locked' });
  expect(await uploadOnce()).toEqual([
    expect.stringMatching(/not saved.*Action Code: Replaced.*Condition On Leaving: Working normally.*Locked/s),
    expect.stringContaining('Uploaded Successfully'),
  ]);
});

test('a saved stage goes on at the step that failed, and warns before it is left unfinished', async () => {
  const order = await openUpload('execution');
  setApprovalFlow(tenant.organisation(), 'final');
  // Both steps after the record fail at first. They are then repaired one by one, so each later
  // upload gets one step further.
  tenant.faults.set('ExecutionApprovalChecking', 'silent').set('FPC24S3/', 'silent');
  expect(await uploadOnce()).toEqual([noAnswer]);
  // Going back from a saved record asks first, and Stay keeps the user on the upload page.
  await press('Back');
  await press('Stay');

  tenant.faults.delete('ExecutionApprovalChecking');
  expect(await uploadOnce()).toEqual([noAnswer]);
  tenant.faults.set('FPC24S3/', { errorPage: 502 });
  expect(await uploadOnce()).toEqual(['The server answered with error 502.']);
  tenant.faults.clear();
  await upload();
  expect(order.columns.CCMConOnLeavName).toBe('Working normally');
  expect(approvals(tenant.organisation()).requests).toHaveLength(1);
  // Four uploads were tapped, yet each of these requests went out once: finished steps are not
  // repeated.
  expect(['FP701S2/', 'FP701S1/', 'FPC3S3/'].map((path) => tenant.asked(path).length)).toEqual([1, 1, 1]);
});

test('a work order whose standby failed halfway is still closed by its upload', async () => {
  const order = await start('execution');
  await fillClosingLists();
  tenant.faults.set('FP701S1/', { refuse: 'Locked' });
  await confirmStandby();
  await screen.findByText('Locked');
  // The tenant already counts the stage as on standby although the record was refused. This is the
  // halfway state that the upload must cope with.
  expect(order.execution?.step).toBe('standby');

  tenant.faults.clear();
  setApprovalFlow(tenant.organisation(), 'none');
  await fillRemarksAndSign('Done after all');
  await press('Next');
  await upload();
  // The action code picked before the failed standby is still sent with the record.
  expect(order.execution).toMatchObject({ step: 'closed', record: { p13: 'Replaced' } });
});

test('a status remark is kept until it is accepted, and leaves the work order in progress', async () => {
  const order = await start('analysis');
  const sendStatus = async (remarks?: string) => {
    await press('Menu');
    await press('Status');
    if (remarks) fireEvent.changeText(screen.getByLabelText('Status Remarks'), remarks);
    await press('Ok');
    await untilIdle();
    return dismissMessages();
  };
  tenant.faults.set('CCMStatusUpdate', { refuse: 'Locked' });
  expect(await sendStatus('Pump isolated.')).toEqual(['Locked']);
  tenant.faults.clear();
  // Nothing is typed this time, so the remark sent must be the one kept from the refused attempt.
  expect(await sendStatus()).toEqual(['Status updated successfully']);
  // The remark is stored without its full stop, and the stage is still being worked on.
  expect(order).toMatchObject({ analysis: { step: 'working' }, columns: { StatusRemarks: 'Pump isolated' } });
});
