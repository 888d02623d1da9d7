/*
 * Plays washroom jobs through the app's screens against a test tenant, then compares the store,
 * the tenant's stored media and the requests it received. The helpers openList and openCompletion
 * bring a test to the job list or to the last page. Failures come from tenant.faults, and
 * tenant.hold keeps an answer back until its release function is called. The table at the end
 * calls BuildChecklistRows directly, without a screen.
 */
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { pickPhoto } from '@test/roads/media';
import { sign } from '@test/roads/sign';
import * as road from '@test/roads/washroom';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as Speech from 'expo-speech';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { isCurrentRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';

import { BuildChecklistRows } from '../requests';

const tenant = useTenant();
/**
 * Writes each stored file as its owner and code, so one comparison shows both what was saved and
 * under which record. A signature, for example, appears as the job's record id followed by 21.
 */
const stored = () => mediaOf(tenant.organisation()).map(({ owner, code }) => `${owner} ${code}`);

async function openList() {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.openJanitorHome();
  await road.openJobList('Assigned to me');
  return road.janitorsJobs(tenant);
}

/**
 * Returns the job itself, so a test can compare its record id or change its step while the app is
 * already on the last page.
 */
async function openCompletion() {
  const { first } = await openList();
  await road.startJob(first);
  await road.markMandatoryDone();
  await road.goToCompletion();
  return first;
}

test("a photo taken before the registration is answered waits for this job's record", async () => {
  const { first, second } = road.janitorsJobs(tenant);
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.carryOutWashroomJob(first);
  // The first job may leave files of its own, so the new photo is checked as an addition to these.
  const earlier = stored();
  await road.openJanitorHome();
  await road.openJobList('Assigned to me');

  // The registration stays unanswered until release(), which leaves time to pick a photo while the
  // job has no id.
  const release = tenant.hold('SSWORKINPROCESS');
  await road.tapJob(second);
  await press('Start');
  await pickPhoto('Add / Capture: Before Image', 'early.jpeg', 'early', 'Gallery');
  await screen.findByText('Loading ...');
  // The id is still empty and no file was added: the photo waits instead of being stored without
  // an owner.
  expect([getState().HKWIPIDPK, stored()]).toEqual(['', earlier]);
  release();
  await screen.findByRole('button', { name: 'Remove Before Image 1' });
  expect([getState().HKWIPIDPK, stored()]).toEqual([second.recordId, [...earlier, `${second.recordId} 13`]]);
});

test('a job that someone else holds returns to the list', async () => {
  const { held } = await openList();
  await tap('tab', /^Open/);
  await road.tapJob(held);
  await press('Start');
  await screen.findByText('You cannot start this workorder as its assigned to someone else.');
  await untilIdle();
  // When the answered id is 0, beginJob goes back to the list before it reaches the dispatch of
  // HKWIPIDPK, so the id stays empty.
  expect([isCurrentRoute('HKAssign'), getState().HKWIPIDPK, tenant.asked('FP10S3/')]).toEqual([true, '', []]);
});

test('a job on standby is resumed at once, under its own record', async () => {
  const { standby } = await openList();
  await road.tapJob(standby);
  await road.untilStarted();
  // The standby job opens on the tap alone, with no press on Start.
  expect([standby.step, tenant.asked('FP10S3/')]).toMatchObject(['working', [{ p14: standby.recordId }]]);
});

test('a double tap resumes a job once', async () => {
  const { standby } = await openList();
  const card = screen.getByRole('button', { name: road.cardName(standby) });
  // Both presses are fired within one act on the same card element. By the second, beginJob finds
  // that the list is no longer the current route and returns, so one registration is sent.
  await act(async () => [fireEvent.press(card), fireEvent.press(card)]);
  await road.untilStarted();
  expect(tenant.asked('SSWORKINPROCESS')).toHaveLength(1);
  await road.markMandatoryDone();
  await road.goToCompletion();
});

test('photos that could not be loaded are reported', async () => {
  const { standby } = await openList();
  tenant.faults.set('FP10S3/', 'silent');
  await road.tapJob(standby);
  await screen.findByText('The saved pictures could not be loaded.');
  // The fault has to be lifted before 'Try again', or the second load would fail like the first.
  tenant.faults.clear();
  await press('Try again');
  await waitFor(() => expect(screen.queryByText('The saved pictures could not be loaded.')).toBeNull());
});

test('a photo left unsaved by a failed start is saved after the next start, without a further registration', async () => {
  const { first } = await openList();
  tenant.faults.set('SSWORKINPROCESS', 'silent');
  await road.tapJob(first);
  await press('Start');
  await pickPhoto('Add / Capture: Before Image', 'early.jpeg', 'early', 'Gallery');
  await screen.findByRole('button', { name: 'OK' });
  await dismissMessages();
  await press('Back');
  await press('Leave');
  tenant.faults.clear();
  await road.startJob(first);
  // Counted after the second start has registered the job. The saves and the Submit that follow
  // must reuse that registration, so the number has to be the same at the end.
  const registrations = tenant.asked('SSWORKINPROCESS').length;
  await road.markMandatoryDone();
  await road.goToCompletion();
  await road.submitJob();
  expect([stored(), tenant.asked('SSWORKINPROCESS').length]).toEqual([[`${first.recordId} 13`], registrations]);
});

test.each([
  ['refused', { refuse: 'Not now' }, /^Not now/],
  ['unanswered', 'silent', /^No response/],
] as const)('a job whose record is %s can be left', async (_outcome, fault, message) => {
  await openCompletion();
  tenant.faults.set('FP914S1/', fault);
  await press('Submit');
  await screen.findByText(message);
  await dismissMessages();
  // The first Back goes from the completion page to the job's first page; the second one asks, and
  // Leave confirms.
  await press('Back');
  await press('Back');
  await press('Leave');
  expect(isCurrentRoute('HKAssign')).toBe(true);
  // A failed save does not close the job, so the list still shows it in progress.
  await screen.findByRole('button', { name: /^Atrium washroom, gents, .*, Work in Progress$/ });
});

test('a job that an unanswered Submit has closed is not started again from an outdated list, but leads back to its last page', async () => {
  const job = await openCompletion();
  // The record is saved but its answer is lost, so the app reports no response for a job that is
  // in fact closed.
  tenant.faults.set('FP914S1/', 'answerDropped');
  // With this request silent as well, the list keeps its old row and goes on offering the job.
  tenant.faults.set('TSPPMSSASSIGNEDTOMEDETAILS', 'silent');
  await press('Submit');
  await screen.findByText(/^No response/);
  await dismissMessages();
  await press('Back');
  await press('Back');
  await press('Leave');
  await untilIdle();
  tenant.faults.clear();
  await road.tapJob(job);
  await press('Start');
  expect(await dismissMessages()).toEqual(['The Record was already uploaded']);
  // The single registration is the one from the first start; the press on Start above must not
  // send another.
  expect([isCurrentRoute('HKAssign'), tenant.asked('SSWORKINPROCESS')]).toMatchObject([true, [{ p1: job.id }]]);
  await road.tapJob(job);
  await road.submitJob();
  // Submitting from the reopened page sends no second record, and afterwards no unsent work is
  // left.
  expect([tenant.asked('FP914S1/').length, hasUnsentWork()]).toEqual([1, false]);
});

test('a submitted job is not offered again by a list that cannot be reloaded, and does not block the next one', async () => {
  const { first: job, second } = road.janitorsJobs(tenant);
  // Set before the list is opened, so the job counts as one to resume and the tap alone opens it.
  job.step = 'working';
  await openList();
  await road.tapJob(job);
  await road.untilStarted();
  await road.markMandatoryDone();
  await road.goToCompletion();
  await road.submitJob();
  await press('OK');
  // From here the list can show only the rows left in the store, so the job is missing only if
  // submitting it removed it there.
  tenant.faults.set('TSPPMSSASSIGNEDTOMEDETAILS', 'silent');
  await road.openJanitorHome();
  await road.openJobList('Assigned to me');
  expect(screen.queryByRole('button', { name: road.cardName(job) })).toBeNull();
  // This start would be blocked if the submitted job's number were still among the confirmed jobs
  // in progress.
  await road.startJob(second);
});

test('a running job cannot be left, keeps its photos in view and takes five to a list', async () => {
  await road.startJob((await openList()).first);
  for (const position of [1, 2, 3, 4, 5]) await road.addJobPhoto('Before', `${position}.jpeg`, position);
  await press('Back');
  expect(await dismissMessages()).toEqual([expect.stringMatching(/^Work in Progress Alert/)]);
  await press('Add / Capture: Before Image');
  expect(await dismissMessages()).toEqual(['Maximum number of images selected']);
  await press('Remove Before Image 2');
  await press('Yes');
  await waitFor(() => expect(stored()).toHaveLength(4));
  // Five photos less the removed one leave four, so the page offers to add another.
  screen.getByRole('button', { name: 'Add another Before Image' });
});

test.each([
  ['SSWORKINPROCESS', { refuse: 'Not now' }, /Not now$/],
  ['PPMSSWorkOrderDetailID', 'silent', noAnswer],
] as const)('while %s fails, Next saves nothing and the job can be left', async (kind, fault, message) => {
  const { first } = await openList();
  tenant.faults.set(kind, fault);
  await road.tapJob(first);
  await press('Start');
  await screen.findByText(message);
  await untilIdle();
  if (kind === 'SSWORKINPROCESS') await road.markMandatoryDone();
  await press('Next');
  await untilIdle();
  expect(await dismissMessages()).toHaveLength(1);
  // Next must not send any checklist save while the job lacks what the failed request should have
  // brought.
  expect(tenant.asked('FP522S1/')).toEqual([]);
  await press('Back');
  await press('Leave');
  expect(isCurrentRoute('HKAssign')).toBe(true);
});

test('a device that cannot speak loses nothing else', async () => {
  await road.startJob((await openList()).first);
  const unavailable = new Error('No speech engine');
  // Each call queues one rejection, so the first two uses of Speech.stop fail and later ones
  // behave as usual.
  jest.mocked(Speech.stop).mockRejectedValueOnce(unavailable).mockRejectedValueOnce(unavailable);
  await press('Read aloud: Empty the bins');
  await road.markMandatoryDone();
  await road.goToCompletion();
});

test('a signature cleared while it is being saved does not come back, and a stored one is deleted', async () => {
  const job = await openCompletion();
  await press('Save');
  expect(await dismissMessages()).toEqual(['Technician signature should not be empty']);

  const release = tenant.hold('FP10S1/');
  await sign('Signature');
  await press('Save');
  // Waits until the save has been sent, so that Clear falls between the request and its answer.
  await waitFor(() => expect(tenant.asked('FP10S1/')).toHaveLength(1));
  await press('Clear');
  release();
  await untilIdle();
  // The late answer must bring back neither the stored file nor the row that would switch the card
  // to the picture.
  expect([stored(), getState().HouseKeepingTechSign]).toEqual([[], []]);

  await road.signJob();
  expect(stored()).toEqual([`${job.recordId} 21`]);
  await press('Clear');
  await screen.findByRole('button', { name: 'Save' });
  expect(stored()).toEqual([]);
  // One deletion belongs to the save that Clear overtook, the other to the picture that was stored
  // and then cleared.
  expect(tenant.asked('CCMIMAGEDELETE')).toMatchObject([{ UserAccessKey: '15' }, { UserAccessKey: '15' }]);
});

// Both controls pass through afterSigning, so the drawing is stored though the pad's own Save is
// not pressed.
test.each(['Back', 'Submit'])('%s also stores a signature that was drawn but not saved', async (control) => {
  const job = await openCompletion();
  await sign('Signature');
  await press(control);
  await untilIdle();
  expect(stored()).toEqual([`${job.recordId} 21`]);
});

test('a job that was uploaded already is not saved again', async () => {
  const job = await openCompletion();
  // Changed only at the tenant, so the app still takes the job for an open one when Submit is
  // pressed.
  job.step = 'closed';
  await press('Submit');
  await screen.findByText('The Record was already uploaded');
  // The closed job is noticed before its record is sent, so there is no save request and the page
  // leaves for home.
  expect([isCurrentRoute('home'), tenant.asked('FP914S1/')]).toEqual([true, []]);
});

// Numeric text becomes a number, and '0' stays a real value instead of turning empty. The 20-digit
// value remains text because a JavaScript number could not hold it exactly, and null is sent as an
// empty string.
test.each([
  ['12', 12],
  ['0', 0],
  ['12345678901234567890', '12345678901234567890'],
  ['"wet"', 'wet'],
  ['1,5', '1,5'],
  [null, ''],
])('the checklist value %j is sent as %j', (SSCreDetValue, p3) => {
  expect(BuildChecklistRows([{ SSCreDetValue, PPMCheckStatusID: 0 }], '15', '')).toMatchObject([{ p3, p15: 4 }]);
});
