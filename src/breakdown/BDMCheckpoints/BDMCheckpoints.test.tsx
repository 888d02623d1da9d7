/*
 * Drives the check point page and its dialog, then looks at the tenant's own records to see what
 * arrived. Answers from the list and details from the dialog travel in separate requests, and most
 * cases here concern what happens when one of them is late, dropped or refused. The rule they
 * share is that a repeated or delayed save must neither blank stored details nor bring back an
 * older status. Failed saves wait among the pending saves, which sendPending repeats as an upload
 * would.
 */
import '@test/roads/media';
import { checkpointsOf, type Checkpoint } from '@tenant/modules/breakdown/checkpoints';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { press, useTenant } from '@test/phone';
import { pick } from '@test/roads/breakdownPages';
import { openAnalysis } from '@test/roads/breakdownStart';
import { addPhoto } from '@test/roads/media';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { currentWork, hasUnsentWork, pendingSaves } from '@/capture/currentWork/work';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { sendQueue } from '@/steps/record/sendQueue';

import { ChecklistResultRecord } from './requests';

const tenant = useTenant();
const first = 'Area made safe and supply isolated';
const second = 'Fault reproduced and its cause found';
const answer = async (name: string) => fireEvent.press(await screen.findByRole('radio', { name }));
/** What the upload does first. */
const sendPending = async () => expect(await pendingSaves().repeat()).toBeUndefined();

/**
 * The tests that leave the page use this to come back, which loads the list afresh from the
 * tenant.
 */
async function openFromMenu() {
  await press('Menu');
  await press('CheckPoints');
  await untilIdle();
}

/**
 * Picks a complaint by its id: multiples of 11 have no check points, so hasSome = false accepts
 * 22, for example. The extra columns are written to the tenant's records before the page opens, so
 * the list already loads with them. The returned records are the tenant's own, and later
 * assertions see what a save has changed in them.
 */
async function openCheckpoints(hasSome = true, columns: Partial<Checkpoint> = {}) {
  const order = await openAnalysis(tenant, ({ id }) => (id % 11 !== 0) === hasSome && id % 4 !== 1);
  for (const checkpoint of checkpointsOf(order)) Object.assign(checkpoint, columns);
  await openFromMenu();
  return checkpointsOf(order);
}

testOnEveryConnection(
  'answers, details and a picture reach the service and the progress view',
  tenant,
  async () => {
    const checkpoints = await openCheckpoints();
    await press(`More: ${first}`);
    // No status is chosen yet, so the save is refused and the dialog stays open for the entries
    // that follow.
    await press('Save');
    expect(await dismissMessages()).toEqual(['Please select the checklist status.']);
    fireEvent.changeText(screen.getByLabelText('Enter the value'), '4.5');
    fireEvent.changeText(screen.getByLabelText('Enter the remarks'), 'Lock no. 7!');
    await pick('Status', 'NOT APPLICABLE');
    await pick('Correction', 'Cleaned');
    await pick('Action Taken', 'Temporary repair');
    await pick('Condition', 'Corroded');
    await addPhoto('Add Checklist Images', 'Check list Images 1');
    // The list takes one picture, so the second press must give the message instead of opening the
    // picker.
    await press('Add Checklist Images');
    expect(await dismissMessages()).toEqual(['maximum 1 image only allowed']);
    await press('Save');
    await screen.findByText('Status Added');

    // The order matters. "Set All Done" also replaces the NOT APPLICABLE of the first check point,
    // and the single "Not Done" after it changes the second one, which gives 1, 2, 1, 1, 1, 1.
    await pick('Set status', 'Set All Done');
    await answer(`Not Done: ${second}`);
    await press('Save');
    expect(isCurrentRoute('BdmAnalysis')).toBe(true);
    await untilIdle();
    await sendPending();

    expect(checkpoints.map(({ status }) => status)).toEqual([1, 2, 1, 1, 1, 1]);
    expect(checkpoints[0]).toMatchObject({ value: '4.5', remarks: 'Lock no. 7!', correction: 12, actionTaken: 32, condition: 53 });
    expect(mediaOf(tenant.organisation())).toMatchObject([{ form: 1449, code: '10', owner: String(checkpoints[0]?.id) }]);

    await act(async () => openRoute('BDMEXECheckpoints'));
    // Five of the six check points are done, and 5 / 6 rounds to 83%.
    await screen.findByText('5 / 6');
    screen.getByText('83%');
    expect(screen.getByRole('img', { name: `Not Done: ${second}` })).toBeVisible();
    expect(screen.queryByRole('img', { name: `Done: ${second}` })).toBeNull();
  },
  { except: ['CCMWORKINPROCESS'] },
);

test('saving the dialog keeps stored picks that could not be loaded, and never overwrites a newer status', async () => {
  const [checkpoint] = await openCheckpoints();
  // The stored picks are set after the list has loaded, so the dialog's own request is the way to
  // learn of them, and that request gets no answer.
  Object.assign(checkpoint!, { correction: 12, condition: 53 });
  tenant.faults.set('CCMCHECKPOINTSDET', 'silent');
  await press(`More: ${first}`);
  await screen.findByText(/^The saved correction, .* could not be loaded/);
  await pick('Condition', 'Good');
  // A pick counts as unsent work before the dialog is saved.
  expect(hasUnsentWork()).toBe(true);
  await pick('Status', 'DONE');
  await press('Save');
  await untilIdle();
  expect(await dismissMessages()).toHaveLength(1);

  tenant.faults.clear();
  // The newer answer is given while the dialog's save, with status DONE, is still pending. When
  // that save is repeated it must leave status 2 alone, keep correction 12, which the user never
  // saw, and replace condition 53 with the picked 51.
  await answer(`Not Done: ${first}`);
  await press('Save');
  await untilIdle();
  await sendPending();
  expect(checkpoint).toMatchObject({ status: 2, correction: 12, condition: 51 });
});

test.each([
  ['dropped', 'silent'],
  ['refused', { refuse: 'Locked' }],
] as const)('details whose save was %s come back with the list, which does not blank them', async (_, fault) => {
  const [checkpoint] = await openCheckpoints();
  await press(`More: ${first}`);
  fireEvent.changeText(screen.getByLabelText('Enter the value'), '4.5');
  await pick('Status', 'DONE');
  await pick('Condition', 'Good');
  tenant.faults.set('FPC24S3/', fault);
  await press('Save');
  await untilIdle();
  await dismissMessages();
  await press('Back');
  await openFromMenu();

  tenant.faults.clear();
  // No radio button has been pressed since the list was reopened. Saving it must still carry the
  // value 4.5 and the status from the failed dialog, not the empty columns that the tenant
  // returned.
  await press('Save');
  await untilIdle();
  await sendPending();
  expect(checkpoint).toMatchObject({ status: 1, value: '4.5', condition: 51 });
});

// The first request loads the stored picks and the second saves the details. A permanent error in
// either must stop that one entry, while the statuses from the list still arrive.
test.each(['CCMCHECKPOINTSDET', 'FPC24S3/'])(
  'details that always get a server error (from %s) are named, and hold nothing else back',
  async (request) => {
    const checkpoints = await openCheckpoints();
    const pump = 'Pump #2 stopped';
    // The name changes in the tenant, so the list has to be opened again before the new one can be
    // found on screen.
    Object.assign(checkpoints[0]!, { name: pump });
    await press('Back');
    await openFromMenu();
    tenant.faults.set(request, { errorPage: 500 });
    await press(`More: ${pump}`);
    await pick('Status', 'DONE');
    await press('Save');
    await untilIdle();
    await answer(`Not Done: ${pump}`);
    await answer(`Done: ${second}`);
    await press('Save');
    await untilIdle();
    // The upload is started but not awaited, so that the test can go on to the message it brings
    // up.
    act(() => void sendQueue(currentWork()!, 'upload'));
    await screen.findByText(/^The server refused these entries: Check point "Pump #2 stopped": The server answered with error 500\. The /);
    await press('Stay');
    const statuses = () => checkpoints.slice(0, 2).map(({ status }) => status);
    expect(statuses()).toEqual([2, 1]);

    tenant.faults.clear();
    await sendPending();
    // Once the server recovers, the details go through and leave the refused list empty. The
    // status stays 2, although the dialog was saved with DONE.
    expect([pendingSaves().refused(), statuses()]).toEqual([[], [2, 1]]);
  },
);

// The service's key cannot tell these rows apart. If it identified the lines, one answer would
// mark all six; instead the first two change and the other four stay 0.
test.each([null, 0, 7])('check points that all have the key %j are answered one by one', async (id) => {
  const checkpoints = await openCheckpoints(true, { id });
  await answer(`Done: ${first}`);
  await answer(`Not Done: ${second}`);
  await press('Save');
  await untilIdle();
  expect(checkpoints.map(({ status }) => status)).toEqual([1, 2, 0, 0, 0, 0]);
});

// The request for the first check point is released while the dialog of the second is open. The
// second must still show its placeholder, and "Cleaned" appears when the first is opened again.
test('details that arrive late do not show under another check point', async () => {
  const [checkpoint] = await openCheckpoints();
  Object.assign(checkpoint!, { correction: 12 });
  const release = tenant.hold('CCMCHECKPOINTSDET');
  await press(`More: ${first}`);
  await press('Back');
  await press(`More: ${second}`);
  release();
  await untilIdle();
  screen.getByText('Select Correction');
  await press('Back');
  await press(`More: ${first}`);
  await screen.findByRole('button', { name: 'Correction: Cleaned' });
});

test('a complaint without check points says so, and "Save" sends nothing', async () => {
  await openCheckpoints(false);
  expect(await dismissMessages()).toEqual(['There is no checklist']);
  await press('Save');
  await untilIdle();
  // The button still leads back to the analysis, but the request that saves the list is never
  // made.
  expect([isCurrentRoute('BdmAnalysis'), tenant.asked('FP1449S1/')]).toEqual([true, []]);
});

test('the record of a row without values uses the fallbacks of its form', () => {
  const record = ChecklistResultRecord({ CCMCheckStatusID: 0 }, '15', 'now');
  // Counting from 0, positions 19 and 20 are "P20" and "p21". The change of case is part of the
  // record's format, as is the order of the values checked below.
  expect(Object.keys(record).slice(19, 21)).toEqual(['P20', 'p21']);
  // prettier-ignore
  expect(Object.values(record)).toEqual([
    0, '', '', '', false, '', '', false, '', false, 0, 0, false, false, null, null, true, false, 0, 0, '15', 'now', '15', 'now',
  ]);
});
