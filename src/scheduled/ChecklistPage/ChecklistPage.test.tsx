/*
 * Drives the checklist page of three maintenance plans on a test phone, against a tenant whose
 * orders, lines and media are read back after saving. start() signs in, opens the list and then
 * the page for one order, and returns that order's lines. The tests then press and type by label.
 * tenant.faults makes requests fail, tenant.hold delays answers, and tenant.asked returns the
 * requests received for a path or kind. Faults and data that concern loading must be set before
 * start(), because the page loads inside it.
 */
import { mediaOf, mediaSettings } from '@tenant/modules/media';
import { plannedOrders, type MaintenancePlan, type PlannedOrder, type Trait } from '@tenant/modules/scheduled/data';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { listRows } from '@tenant/modules/scheduled/rows';
import { dismissMessages, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, untilGone, useTenant } from '@test/phone';
import { pickPhoto } from '@test/roads/media';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { currentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();

/**
 * For each plan: the list and its statusid parameter, the checklist page, and the details screen
 * that Next leads to.
 */
const modules = {
  preventive: { list: 'PPMListitem', statusid: 'Ppmworkorder', page: 'PpmAnalysis', details: 'PPMDetails' },
  houseKeeping: {
    list: 'HouseKeepingListitem',
    statusid: 'HouseKeepingworkorder',
    page: 'HouseKeepingAnalysis',
    details: 'HouseKeepingDetails',
  },
  serviceBased: {
    list: 'ServiceBasedListitem',
    statusid: 'ServiceBasedworkorder',
    page: 'ServiceBasedAnalysis',
    details: 'ServiceBasedDetails',
  },
} as const;
const plans = Object.keys(modules) as MaintenancePlan[];

/**
 * Without a kind this finds the plan's order whose trait is undefined, which is the ordinary case.
 * The cast relies on the tenant having an order of each requested kind.
 */
const orderOf = (plan: MaintenancePlan, kind?: Trait | 'standby') =>
  plannedOrders(tenant.organisation()).find(
    (order) => order.plan === plan && (kind === 'standby' ? order.step === kind : order.trait === kind),
  ) as PlannedOrder;

/** Opens the checklist page above its list, as a start from the action sheet does. */
async function start(order: PlannedOrder) {
  const plan = order.plan as MaintenancePlan;
  const { list, statusid, page } = modules[plan];
  await signIn(tenant);
  await openPhone([{ name: 'Registorcomplaintstatus' }]);
  await act(async () => {
    cdispatch({ type: 'PPMTodayWO', payload: 'Upcoming' });
    openRoute(list, { statusid });
  });
  await untilIdle();
  // The selected order and its start time are stored before the route opens, so the page finds
  // both on its first render.
  await act(async () => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [listRows[plan](order, tenant.url)] });
    cdispatch({ type: 'WOStartTime', payload: formatDateTime() });
    openRoute(page);
  });
  await untilIdle();
  // These are the tenant's live line objects, not copies, so a test can read a saved status from
  // them after Next.
  return linesOf(order);
}

const choose = async (role: 'radio' | 'option', name: string) => fireEvent.press(await screen.findByRole(role, { name }));
/**
 * Takes the last match, because dialogs can stack: a sub-checkpoint's value field comes after the
 * same field of the checkpoint below it.
 */
const type = (label: string, text: string) => fireEvent.changeText(screen.getAllByLabelText(label).at(-1)!, text);
const nextButton = () => screen.getByRole('button', { name: 'Next' });

async function addLinePhoto(name: string) {
  await pickPhoto('Add Checklist Images', name);
  await untilIdle();
}

/**
 * Checks no outcome itself, so that retryUntil can repeat it while requests fail.
 */
async function standBy() {
  await press('Back to standby');
  type('Standby Remarks', 'Waiting for parts!');
  await press('Ok');
}

// The number in each row is the status with which the second line ends although nobody picks one:
// 0 for preventive, 4 for the other two plans.
test.each([
  ['preventive', 'FP470S1/', 0, { form: 470, code: '10', name: 'CheckListImage_a.jpg' }],
  ['houseKeeping', 'FP522S1/', 4, { form: 522, code: '15', name: 'Housekeeping_Checklist_a.jpg' }],
  ['serviceBased', 'FP495S1/', 4, { form: 495, code: '20', name: 'Servicebased_Checklist_a.jpg' }],
] as const)('%s: Next waits for the mandatory lines, then sends every line', async (plan, path, unanswered, photo) => {
  linesOf(orderOf(plan))[2]!.officeRemarks = 'Use the new gauge';
  const [first, second, third] = await start(orderOf(plan));
  expect(nextButton()).toBeDisabled();
  await choose('radio', `Not Done: ${first!.name}`);
  // The one left is the third line. The second stays unanswered to the end, and Next still goes
  // on.
  expect(screen.getByText('1 mandatory left')).toBeVisible();
  expect(nextButton()).toBeDisabled();

  await press(`More: ${third!.name}`);
  await press('Save');
  expect(await dismissMessages()).toEqual(['Please select the checklist status.']);
  type('Enter the value', '14.5');
  type('Enter the remarks', 'Steady, no drift');
  await press('Status');
  await choose('option', 'DONE');
  await addLinePhoto('a.jpg');
  await press('Save');
  expect(await screen.findByText('Status Added')).toBeVisible();
  // Save in the dialog sends nothing to the plan's save path; the lines go out with Next.
  expect(tenant.asked(path)).toEqual([]);

  await press('Next');
  await untilIdle();
  expect(isCurrentRoute(modules[plan].details)).toBe(true);
  expect([first!.status, second!.status, third!.status]).toEqual([2, unanswered, 1]);
  // House-keeping values are saved as numbers, so the typed '14.5' arrives as 14.5; the other
  // plans keep the text.
  expect(third).toMatchObject({ value: plan === 'houseKeeping' ? 14.5 : '14.5', remarks: 'Steady, no drift' });
  expect(mediaOf(tenant.organisation())).toContainEqual(expect.objectContaining({ ...photo, owner: String(third!.id) }));
});

test.each(plans)('%s: a status picked after Set All is sent, also when its dialog was left without Save', async (plan) => {
  const [first, second] = await start(orderOf(plan));
  await press('Set status');
  await choose('option', 'Set All Done');
  await press(`More: ${first!.name}`);
  await press('Status: DONE');
  await choose('option', 'NOT APPLICABLE');
  await press('Back');
  await press('Next');
  await untilIdle();
  // 3 is the status picked in the dialog that Back closed, and 1 is what Set All gave the
  // untouched line.
  expect([first!.status, second!.status]).toEqual([3, 1]);
});

test('a house-keeping value of only blanks counts as empty, so an earlier value stays', async () => {
  // Only the first line has an earlier value. After blanks are typed into both, it still holds 12
  // and the second holds '', so neither ends up with the blanks.
  linesOf(orderOf('houseKeeping'))[0]!.value = 12;
  const [first, second] = await start(orderOf('houseKeeping'));
  await press('Set status');
  await choose('option', 'Set All Done');
  for (const { name } of [first!, second!]) {
    await press(`More: ${name}`);
    type('Enter the value', '  ');
    await press('Save');
  }
  await press('Next');
  await untilIdle();
  expect([first!.value, second!.value]).toEqual([12, '']);
});

test.each(plans)('%s: a work order that another technician holds returns to the list', async (plan) => {
  await start(orderOf(plan, 'held'));
  expect(await dismissMessages()).toEqual(['You cannot start this workorder as its assigned to someone else.']);
  expect(isCurrentRoute(modules[plan].list)).toBe(true);
  // A held order leaves no record id in the store, whereas a resumed one puts its recordId there.
  expect(getState().WORKINPROCESSIDPK).toBe('');
});

test('a resumed work order gets its entries back, and its Next still refuses unanswered mandatory lines', async () => {
  const order = orderOf('serviceBased', 'standby');
  await start(order);
  expect(getState()).toMatchObject({
    WORKINPROCESSIDPK: order.recordId,
    Service_Based_EmpFeedBack: order.saved.remarks,
    Service_Based_Ratings: order.saved.rating,
    OccupantEmailAdd: order.saved.occupantEmail,
  });
  expect(screen.getByText('2 / 4')).toBeVisible();
  // Next can be pressed on this resumed order and answers with a message, while on the fresh order
  // of the first test it is disabled. In both cases the incomplete checklist is not sent.
  await press('Next');
  expect(await dismissMessages()).toEqual(['Check all the mandatory fields.']);
  expect(tenant.asked('FP495S1/')).toEqual([]);
});

test('a checklist that failed to load is not taken for an empty one', async () => {
  tenant.faults.set('PPMSSWorkOrderDetailID', 'silent');
  const [first] = await start(orderOf('houseKeeping', 'standby'));
  expect(screen.getByText(noAnswer)).toBeVisible();
  // If the failed load passed for an empty checklist, Next could lead to the details, as it does
  // for an order that has none.
  await press('Next');
  expect(isCurrentRoute('HouseKeepingAnalysis')).toBe(true);

  tenant.faults.clear();
  await press('Try again');
  expect(await screen.findByRole('radio', { name: `Done: ${first!.name}` })).toBeChecked();
});

test.each(['silent', { refuse: 'Locked' }] as const)(
  'photos that failed to load (%j) are not counted as none, and the summary counts one that is not sent yet',
  async (fault) => {
    tenant.faults.set('FP10S3/', fault);
    await start(orderOf('houseKeeping', 'standby'));
    // A count of 0/10 would claim that the order has no photos, so no count may appear until a
    // load has succeeded.
    expect(screen.queryByText('0/10')).toBeNull();
    tenant.faults.clear();
    await press('Try again');
    await screen.findByText('0/10');

    // FP10S3/ loads the photo list and FP10S1/ saves a photo. With the save unanswered, the photo
    // exists on the phone alone, and the summary must still count it.
    tenant.faults.set('FP10S1/', 'silent');
    await pickPhoto('Take Before Picture', 'floor.jpeg');
    await untilIdle();
    await act(async () => openRoute('HouseKeepingUpload'));
    await screen.findByText('1. (1) Before Picture(s) Added');
  },
);

test('a service that refuses an empty media list is quoted, and photos can still be added', async () => {
  // With this setting an order without photos gets a refusal instead of an empty list. The page
  // quotes it but must still accept the first photo, after which the count reads 1/10 and the
  // quotation disappears.
  mediaSettings(tenant.organisation()).refusesEmptyList = true;
  await start(orderOf('houseKeeping'));
  screen.getByText(/No records found/);
  await pickPhoto('Take Before Picture', 'floor.jpeg');
  await screen.findByText('1/10');
  expect(screen.queryByText(/No records found/)).toBeNull();
});

test('a work order without a checklist can go on after the standby dialog was cancelled, and sends no lines', async () => {
  await start(orderOf('houseKeeping', 'noChecklist'));
  expect(await dismissMessages()).toEqual(['There is no checklist']);
  expect(nextButton()).toBeDisabled();
  // Next is disabled at first; opening the standby dialog and cancelling it is what lets this
  // order go on.
  await press('Back to standby');
  await press('Cancel');
  await press('Next');
  await untilIdle();
  expect(isCurrentRoute('HouseKeepingDetails')).toBe(true);
  expect(tenant.asked('FP522S1/')).toEqual([]);
});

test('late answers for one checkpoint stay out of the dialog of another', async () => {
  const [first, second] = await start(orderOf('preventive'));
  await press(`More: ${first!.name}`);
  await addLinePhoto('belt.jpg');
  await press('Back');

  const releases = ['SUBCHECKLISTIDPK', 'FP10S3/'].map(tenant.hold);
  const listed = tenant.asked('FP10S3/').length;
  await press(`More: ${first!.name}`);
  // SUBCHECKLISTIDPK has now been asked once for each of the two openings, and the photo list once
  // more than before. Waiting for both ensures that the held answers are still outstanding when
  // the dialog closes.
  await waitFor(() => expect([tenant.asked('SUBCHECKLISTIDPK').length, tenant.asked('FP10S3/').length > listed]).toEqual([2, true]));
  tenant.faults.clear();
  await press('Back');
  await press(`More: ${second!.name}`);
  await waitFor(() => expect(tenant.asked('SUBCHECKLISTIDPK')).toHaveLength(3));
  // The answers for the first line arrive while the second line's dialog is open, so neither its
  // sub-lines nor its photo may show up there.
  for (const release of releases) release();
  await untilIdle();
  expect(screen.queryByText(first!.subLines[0]!.name)).toBeNull();
  expect(screen.queryByLabelText(/Checklist Image 1/)).toBeNull();

  await press('Back');
  await press(`More: ${first!.name}`);
  // Finding the photo here proves that it was saved, so its absence from the other dialog was not
  // due to a failed upload.
  expect(await screen.findAllByLabelText(/Checklist Image 1/)).not.toEqual([]);
});

test('a sub-checkpoint whose save failed keeps its entries, and is sent again', async () => {
  const [first] = await start(orderOf('preventive'));
  const [belt, pulleys] = first!.subLines;
  tenant.faults.set('FP1845S1/', 'silent');
  await press(`More: ${first!.name}`);
  await press(`More: ${belt!.name}`);
  type('Enter the value', '11');
  await press('Save');
  await untilGone('Sub Checkpoint Details');
  await untilIdle();
  expect(await dismissMessages()).toEqual([noAnswer]);
  await press('Back');
  // The sub-checkpoint's dialog closes even though its save failed. The entry survives in the
  // pending work, which empties once a later save succeeds.
  expect(currentWork()?.pending.isEmpty()).toBe(false);

  tenant.faults.clear();
  await press(`More: ${first!.name}`);
  await choose('radio', `Not Done: ${pulleys!.name}`);
  await press('Status');
  await choose('option', 'NOT APPLICABLE');
  await press('Save');
  await untilIdle();
  // Saving the checkpoint also sends the belt entry that failed before: value '11' with status 0,
  // since no status was picked for it. The pulleys arrive as Not Done, 2.
  expect([belt, pulleys]).toMatchObject([{ value: '11', status: 0 }, { status: 2 }]);
  expect(currentWork()?.pending.isEmpty()).toBe(true);
  // Two lines were mandatory at the start. NOT APPLICABLE counts as an answer for the first, which
  // leaves one.
  expect(screen.getByText('1 mandatory left')).toBeVisible();
});

test('a checkpoint takes no entries while it is being saved, because it closes afterwards', async () => {
  const [first] = await start(orderOf('preventive'));
  const [belt] = first!.subLines;
  const value = () => screen.getByLabelText(/^Enter the value/);
  await press(`More: ${first!.name}`);
  await press('Status');
  await choose('option', 'DONE');
  fireEvent.changeText(value(), '11');
  await choose('radio', `Done: ${belt!.name}`);
  const release = tenant.hold('FP1845S1/');
  await press('Save');
  // Both attempts come while the save is held. The dialog must keep showing '11' and Done, the
  // entries that were sent, and the belt ends with status 1.
  fireEvent.changeText(value(), '12');
  await choose('radio', `Not Done: ${belt!.name}`);
  expect(value()).toHaveDisplayValue('11');
  expect(screen.getByRole('radio', { name: `Done: ${belt!.name}` })).toBeChecked();
  release();
  await untilGone('Checkpoint Details');
  expect(belt!.status).toBe(1);
});

testOnEveryConnection('a standby leaves the page only when the record, the lines and the sub-lines are saved', tenant, async () => {
  const order = orderOf('preventive');
  const lines = await start(order);
  const first = lines[0]!;
  await press('Set status');
  await choose('option', 'Set All Done');
  await press(`More: ${first.name}`);
  await choose('radio', `Done: ${first.subLines[1]!.name}`);
  await press('Save');
  await untilIdle();
  // A bad connection may have raised messages by now; they are closed before the page is used
  // again.
  await dismissMessages();
  await choose('radio', `Not Done: ${lines[1]!.name}`);

  // Standby is repeated until the page is left. The checks below then show that leaving did not
  // run ahead of any save.
  await retryUntil(standBy, () => isCurrentRoute('Registorcomplaintstatus'));
  expect(order.step).toBe('standby');
  expect(order.saved.start).toBeDefined();
  expect(lines.map(({ status }) => status)).toEqual([1, 2, 1, 1, 1, 1, 1, 1]);
  // Set All does not reach the sub-lines: the untouched one stays 0, and the one marked Done by
  // hand is 1.
  expect(first.subLines.map(({ status }) => status)).toEqual([0, 1]);
  // The remark was typed as 'Waiting for parts!', and the exclamation mark is dropped before
  // sending.
  expect(tenant.asked('PPMSTANDBY').at(-1)).toMatchObject({ p6: 'Waiting for parts' });
});

test('lines that were refused are retried as they stand now, not as they were sent', async () => {
  const [first] = await start(orderOf('houseKeeping'));
  await press('Set status');
  await choose('option', 'Set All Done');
  tenant.faults.set('FP522S1/', { refuse: 'Not allowed' });
  await press('Next');
  await untilIdle();
  expect(await dismissMessages()).toEqual(['Not allowed']);
  await act(async () => openRoute('HouseKeepingAnalysis'));

  tenant.faults.clear();
  await choose('radio', `Not Done: ${first!.name}`);
  await retryUntil(standBy, () => isCurrentRoute('Registorcomplaintstatus'));
  // The refused request carried 1 in p15. After the change to Not Done the later requests carry 2,
  // so the refused value is not replayed from a stored copy.
  expect(tenant.asked('FP522S1/').map(({ p15 }) => p15)).toEqual([1, 2, 2]);
});

test('after a refused seek the lines are still saved, and the assisted employees are kept', async () => {
  const [first] = await start(orderOf('houseKeeping'));
  act(() => cdispatch({ type: 'SecondaryEmpList', payload: [{ EmployeeIDPK: 7 } as never] }));
  // The service's own text 'Closed' is not shown; this refusal appears as 'The Record was already
  // uploaded'.
  tenant.faults.set('FP914S2/', { refuse: 'Closed' });
  await choose('radio', `Done: ${first!.name}`);
  await standBy();
  await press('Stay');
  expect(await dismissMessages()).toEqual(['The Record was already uploaded']);
  // The line reached the tenant as Done despite the refusal, and the employee remains in the store
  // because FP914S1/ was not sent.
  expect([first!.status, getState().SecondaryEmpList.length]).toEqual([1, 1]);
  expect(tenant.asked('FP914S1/')).toEqual([]);
});

test('the preventive menu shows the procedures and asks before a defect', async () => {
  await start(orderOf('preventive'));
  await press('Menu');
  await press('SOP');
  expect(await screen.findByText(/^Before the work, /)).toBeVisible();
  await press('Back');
  await press('Menu');
  await press('Defect');
  // Defect asks a question first, and its Yes leads to PPMDefect.
  await press('Yes');
  expect(isCurrentRoute('PPMDefect')).toBe(true);
});
