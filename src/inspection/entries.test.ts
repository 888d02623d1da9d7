/*
 * Plays a technician's steps through the inspection pages and checks what the screen shows, what
 * the app's store holds and what ends up in the test tenant. The path is list, arrival page,
 * readings, completion page and upload, and most cases break it off somewhere: by going back, by
 * opening another inspection, or by a fault in the connection. Faults and held requests are set on
 * the shared tenant under a piece of the request's name, so they have to be in place before the
 * step that sends the request, and cleared or released before the step that should succeed.
 */
import '@test/roads/media';
import { setApprovalFlow } from '@tenant/modules/approval';
import { inspectionsOf } from '@tenant/modules/inspection/data';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { isUploaded, pressHeaderBack, showCode, tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import {
  completeInspection,
  leaveReadings,
  markAssetOk,
  openInspection,
  openInspectionList,
  scanInspection,
  takeArrivalPhotos,
  typeMeterReadings,
  typeOperationValues,
  uploadInspection,
} from '@test/roads/inspection';
import { sign } from '@test/roads/sign';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { saveMedia } from '@/capture/media/mediaStore';
import { noAnswer } from '@/shell/dialogs';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';

const tenant = useTenant();
/**
 * Looks the inspection up afresh at each call, so an expectation sees the state after the steps
 * before it. Tests also write through it, for example to take away an owner before the list is
 * opened. An unknown number gives undefined, which fails at the first property read.
 */
const stored = (number: string) => inspectionsOf(tenant.organisation()).find((one) => one.number === number)!;
/**
 * Names the request for the meter parameters, both for setting a fault on it and for holding back
 * its answer.
 */
const parameterQuery = 'TAVROLSCUSTOMDSMASSMETERREADINGID';

/**
 * Gives each press its own act, so that the page change of one press is rendered before the next
 * press is handled. A single act around the loop would send the presses to a page that is already
 * being left.
 */
const back = async (times = 1) => {
  for (let count = 0; count < times; count += 1) await act(async () => void pressBackKey());
};
/**
 * Returns the texts of the messages that a button led to, after the traffic has settled. Callers
 * compare the whole list, so an additional message fails a test just as a missing one does.
 */
const messagesAfter = async (button: string) => {
  await press(button);
  await untilIdle();
  return dismissMessages();
};
const typeRemark = (text: string) => fireEvent.changeText(screen.getByLabelText('Technician Remarks *'), text);
const valueOf = (label: string): unknown => screen.getByLabelText(label).props.value;

/**
 * Reads the first parameter the way a user does, through its dialog, and closes it again so that
 * the page can be used afterwards. The button's label is put together by the table from the
 * parameter's level names, leaving out empty ones. Needs the readings page with its rows loaded.
 */
async function firstReading() {
  await press('Edit Chilled water, Temperature, Supply, Evaporator, Outlet');
  const value = valueOf('Current Reading');
  await press('Close');
  return value;
}

/**
 * Ends on the arrival page of the first log sheet, from where Next leads to the readings.
 */
async function openLogSheet() {
  await openInspectionList('Log Sheet');
  await openInspection('LS/26/3101', 'NBP-CH-001');
}

// The sign-in comes first, because the phone is opened directly on an inner page that needs a
// user.
beforeEach(async () => {
  await signIn(tenant);
  await openPhone([{ name: 'InspectionMainPage' }]);
});

test.each([
  {
    name: 'Log Sheet',
    first: ['LS/26/3101', 'NBP-CH-001'],
    second: ['LS/26/3102', 'NBP-CHWP-002'],
    enter: () => typeMeterReadings([{ value: '7.1' }]),
    read: firstReading,
  },
  {
    name: 'Operation Status',
    first: ['OS/26/5401', '7781200402'],
    second: ['OS/26/5402', '7781200501'],
    // The two halves are joined by the reader below: '7' and '.1' give '7.1', the same text as the
    // log sheet's single reading, and two empty fields give ''. That lets both kinds share their
    // expectations, and shows that neither field was lost.
    enter: () => typeOperationValues({ 'Start Value': '7', 'End Value': '.1' }),
    read: async () => `${String(valueOf('Start Value'))}${String(valueOf('End Value'))}`,
  },
] as const)('$name: a half-filled inspection keeps its entries until another one is opened, which is empty', async (kind) => {
  await openInspectionList(kind.name);
  await openInspection(kind.first[0], kind.first[1]);
  await takeArrivalPhotos();
  await markAssetOk();
  await kind.enter();
  await leaveReadings();
  await completeInspection('Half done');
  // Five presses lead from the upload page back to the list, without uploading anything.
  await back(5);

  await openInspection(kind.first[0], kind.first[1]);
  // The arrival page has two photo counters, and each list got one of its ten possible photos.
  expect(screen.getAllByText('1/10')).toHaveLength(2);
  await press('Next');
  expect(await kind.read()).toBe('7.1');
  expect(screen.getByRole('switch')).toBeChecked();
  await back(3);

  // Opening the second inspection is what empties the entries. Going back to the list did not, as
  // the first half of the test has shown.
  await openInspection(kind.second[0], kind.second[1]);
  expect(screen.getAllByText('0/10')).toHaveLength(2);
  await press('Next');
  expect(await kind.read()).toBe('');
  expect(screen.getByRole('switch')).not.toBeChecked();
  await leaveReadings();
  expect(screen.getByText('0/10')).toBeOnTheScreen();
  // The remark is checked before the signature and only one message comes at a time, so the second
  // press, with a remark typed, gets as far as the signature.
  expect(await messagesAfter('Next')).toEqual(['Technician remarks is empty']);
  typeRemark('Another asset');
  expect(await messagesAfter('Next')).toEqual(['Technician signature should not be empty']);
});

// The first log sheet's rows, with 7.1 in them, are in the store when the second one's load fails.
// If they stayed there, leaving the page would save them under the wrong inspection.
test("a failed parameter load shows no other log sheet's readings and can be retried", async () => {
  await openLogSheet();
  await press('Next');
  await typeMeterReadings([{ value: '7.1' }]);
  await back(3);

  tenant.faults.set(parameterQuery, 'silent');
  await openInspection('LS/26/3102', 'NBP-CHWP-002');
  await press('Next');
  await screen.findByText(noAnswer);
  await leaveReadings();
  // Leaving the page starts a save, which must send nothing when no parameters were loaded.
  expect(stored('LS/26/3102').readings).toEqual([]);

  await back();
  tenant.faults.clear();
  await press('Try again');
  // The seventh parameter has no table row, so the last button belongs to the eighth.
  await press('Edit Vibration velocity, drive end, Bearing, Horizontal');
  fireEvent.changeText(screen.getByLabelText('Current Reading'), '2.2');
  await press('Close');
  await leaveReadings();
  // Eight entries are saved, and the value stands at index 7. The nameless seventh parameter keeps
  // its place in the list, although the table leaves it out; counting table rows instead would
  // have put 2.2 at index 6.
  expect(stored('LS/26/3102').readings.map(({ p6 }) => p6)).toEqual(['', '', '', '', '', '', '', '2.2']);
});

// With the fault, the save gets no answer and waits on the phone; without it, the tenant already
// has the readings. In both cases the second log sheet then takes over the store, so the first
// one's values must be brought back from elsewhere.
test.each([
  ['still queued', 'silent'],
  ['already saved', undefined],
] as const)('readings that are %s come back after another log sheet, and are not replaced by blanks', async (_, fault) => {
  await openLogSheet();
  await press('Next');
  await typeMeterReadings([{ value: '7.1' }]);
  if (fault) tenant.faults.set('FP1021S1/', fault);
  await leaveReadings();
  await back(4);
  await openInspection('LS/26/3102', 'NBP-CHWP-002');
  await back(2);

  // The fault ends only after the other log sheet has been opened and left, so the queued case
  // really has to outlive that visit.
  tenant.faults.clear();
  await openInspection('LS/26/3101', 'NBP-CH-001');
  await press('Next');
  // Nothing is typed this time. Leaving the page saves whatever it holds, so blanks would replace
  // the 7.1 here if the readings had not come back.
  await leaveReadings();
  await completeInspection('Done', { afterPhoto: false });
  await uploadInspection(['ANITA DESAI']);
  expect(stored('LS/26/3101').readings[0]?.p6).toBe('7.1');
});

// The question before discarding differs with where the readings are, but the outcome is the same:
// no unsent work remains, and the reopened log sheet starts blank, even when the tenant has the
// old value.
test.each([
  ['queued', 'silent', /^They have not all been uploaded/],
  ['saved', undefined, /^They are on the server already/],
] as const)('discarded readings that were %s are neither shown nor sent later', async (_, fault, text) => {
  await openLogSheet();
  await press('Next');
  await typeMeterReadings([{ value: '7.1' }]);
  if (fault) tenant.faults.set('FP1021S1/', fault);
  await leaveReadings();
  // Two steps back from the completion page lead to the arrival page, whose header arrow asks
  // before it discards. The back key does not ask there.
  await back(2);
  await pressHeaderBack();
  await screen.findByText(text);
  await press('Discard');
  expect(hasUnsentWork()).toBe(false);
  await openInspection('LS/26/3101', 'NBP-CH-001');
  await press('Next');
  expect(await firstReading()).toBe('');
});

// The answer is held until an operation status is open, and only then released. Stored at that
// point, the rows would belong to a log sheet that is no longer the current work.
test('parameters that arrive after another kind of inspection was opened stay out of the store', async () => {
  const release = tenant.hold(parameterQuery);
  await openInspectionList('Log Sheet');
  await scanInspection('LS/26/3101', 'NBP-CH-001');
  await back(3);
  await openInspectionList('Operation Status');
  await scanInspection('OS/26/5401', '7781200402');
  release();
  await untilIdle();
  expect(getState().InspectionLSParameterDetails).toEqual([]);
});

test('a log sheet without its asset record says so on its first page, and cannot be filled in', async () => {
  // The owner has to be gone before the list is opened, since the app learns of it from what it
  // loads.
  stored('LS/26/3101').ownerId = null;
  await openInspectionList('Log Sheet');
  await scanInspection('LS/26/3101', 'NBP-CH-001');
  await screen.findByText(/^This inspection has no asset record/);
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
});

// After 'answerDropped' the tenant has stored the record but the app cannot know it. The second
// upload must therefore find the first record instead of adding another, even without a detail id
// to go by.
test('an operation status without its detail id is not added twice after a lost answer', async () => {
  stored('OS/26/5401').statusDetailId = null;
  await openInspectionList('Operation Status');
  await openInspection('OS/26/5401', '7781200402');
  await press('Next');
  await leaveReadings();
  await completeInspection('Done', { afterPhoto: false });
  tenant.faults.set('FP1022S1/', 'answerDropped');
  expect(await messagesAfter('Upload')).toEqual([expect.stringContaining('may have been saved')]);
  tenant.faults.clear();
  await uploadInspection(['ANITA DESAI']);
  expect(stored('OS/26/5401').records).toHaveLength(1);
});

// Readings and signature go out before the record itself. If one of them is refused, the upload
// stops to ask, and the record's own request must not have been made by then.
test.each([
  ['readings', 'FP1021S1/', 'Readings'],
  ['signature', 'FP10S1/', '1 signature'],
])('refused %s: the upload asks, and sends them again', async (_, path, what) => {
  tenant.faults.set(path, { refuse: 'Not now' });
  await openLogSheet();
  await press('Next');
  await typeMeterReadings([{ value: '7.1' }]);
  await leaveReadings();
  await completeInspection('Done', { afterPhoto: false });
  await press('Upload');
  await screen.findByText(new RegExp(` ${what}: Not now `));
  await press('Stay');
  expect(tenant.asked('FP1020S1/')).toEqual([]);

  tenant.faults.clear();
  await uploadInspection(['ANITA DESAI']);
  expect(stored('LS/26/3101').readings[0]?.p6).toBe('7.1');
  // The code is the one under which a log sheet's signature is filed. Exactly one may exist after
  // two upload attempts, so a repeated send must not duplicate it.
  expect(mediaOf(tenant.organisation()).filter(({ code }) => code === '38')).toHaveLength(1);
});

describe('the record of a log sheet', () => {
  // One remark for each saved record, so the length tells how often the record was saved and the
  // text tells which version it was.
  const remarks = () => stored('LS/26/3101').records.map(({ p6 }) => p6);
  const mayBeSaved = expect.stringContaining('may have been saved');

  // Takes the shortest way from the arrival page to the upload page: no photos and no readings,
  // just a remark and what else the completion page demands.
  async function reachUpload() {
    await press('Next');
    await leaveReadings();
    await completeInspection('Done', { afterPhoto: false });
  }

  // Upload is pressed three times here: the first fails at the approval check, the second ends at
  // the closed approver sheet, the third goes through. The record was saved by the first, so the
  // others may only make up for the approval.
  test('is saved once after a failed approval check or a closed approver sheet, and leaving without the approval is confirmed', async () => {
    await openLogSheet();
    await reachUpload();
    tenant.faults.set('INSPECTIONTAVROAPPROVAL', 'silent');
    expect(await messagesAfter('Upload')).toEqual([noAnswer]);
    await back();
    await press('Stay');

    tenant.faults.clear();
    await press('Upload');
    await screen.findByText('Send approval to');
    expect(await messagesAfter('Close')).toEqual(['The approval has not been sent yet.']);
    expect(isUploaded()).toBe(false);
    await back();
    await press('Leave');

    // The list leads back to its upload page, also after a visit to another inspection.
    await back(4);
    await openInspection('LS/26/3102', 'NBP-CHWP-002');
    await back(2);
    // The row already says CLOSED because the record is saved, yet tapping it must open the upload
    // page, as the approval is still owed.
    await tap('button', /^Work order LS\/26\/3101, CLOSED/);
    await uploadInspection(['ANITA DESAI']);
    expect(remarks()).toEqual(['Done']);
  });

  // Goes further than the test before: the main page is visited, the list is opened anew, and
  // another log sheet is half filled in between. Finishing the first one's approval must not cost
  // the second its 8.2.
  test('whose approval is missing opens its upload page again, although it is closed', async () => {
    await openLogSheet();
    await reachUpload();
    tenant.faults.set('INSPECTIONTAVROAPPROVAL', 'silent');
    expect(await messagesAfter('Upload')).toEqual([noAnswer]);
    tenant.faults.clear();
    await back();
    await press('Leave');
    await back(5);
    await openInspectionList('Log Sheet');
    await openInspection('LS/26/3102', 'NBP-CHWP-002');
    await press('Next');
    await typeMeterReadings([{ value: '8.2' }]);
    await back(3);
    await tap('button', /^Work order LS\/26\/3101, CLOSED/);
    await uploadInspection(['ANITA DESAI']);
    expect(remarks()).toEqual(['Done']);
    await press('OK');

    await openInspectionList('Log Sheet');
    await openInspection('LS/26/3102', 'NBP-CHWP-002');
    await press('Next');
    expect(await firstReading()).toBe('8.2');
  });

  test('that was uploaded is not offered again by a list that fails to load', async () => {
    await openLogSheet();
    await reachUpload();
    await uploadInspection(['ANITA DESAI']);
    await press('OK');
    tenant.faults.set('INSPECTIONLOGSHEETLISOFWORKORDERDEATILS', 'silent');
    await openInspectionList('Log Sheet');
    // The row of the other log sheet is awaited first. Without that, the check for the missing row
    // would also pass on a list that has not been drawn yet.
    expect(await screen.findByRole('button', { name: /^Work order LS\/26\/3102,/ })).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: /^Work order LS\/26\/3101,/ })).toBeNull();
  });

  // The message comes up after its page is gone, so it has to carry the kind and number of the
  // inspection itself.
  test('whose upload page was left during the save names itself when its approval is left undone', async () => {
    await openLogSheet();
    await reachUpload();
    const release = tenant.hold('FP1020S1/');
    await press('Upload');
    await back();
    await screen.findByText(/^The upload is still running/);
    release();
    await screen.findByText('Log Sheet - LS/26/3101: upload not finished');
  });

  // The end is the page shown after OK. Pages and the scanner that belong to the uploaded
  // inspection give way to the main page, while home and the scanner of another task stay as they
  // are.
  test.each([
    { left: 'for the page before', leave: () => openRoute('LogSheetOccupantDetails'), end: 'InspectionMainPage' },
    { left: 'for home', leave: () => openRoute('home'), end: 'home' },
    { left: 'for its scanner', leave: () => openRoute('Scanner', { scanners: 'InspectionLSWorkorder' }), end: 'InspectionMainPage' },
    { left: "for a work order's scanner", leave: () => openRoute('Scanner', { scanners: 'Ppmworkorder' }), end: 'Scanner' },
  ] as const)('whose upload page was left by the arrow $left reports its success', async ({ leave, end }) => {
    // Without an approval flow the upload ends with the success message instead of the approver
    // sheet.
    setApprovalFlow(tenant.organisation(), 'none');
    await openLogSheet();
    await reachUpload();
    const release = tenant.hold('FP1020S1/');
    await press('Upload');
    await pressHeaderBack();
    await screen.findByText(/^The upload is still running/);
    await act(async () => leave());
    release();
    await screen.findByText('The Workorder has been Uploaded Successfully');
    await press('OK');
    expect(isCurrentRoute(end)).toBe(true);
  });

  // The row still says OPEN while the save is held, so the inspection can be entered again. The
  // success message then lies over a newly opened arrival page, and OK has to leave that page, or
  // the same inspection could be completed a second time.
  test('that is scanned again while its success is reported is left, so that it is not saved twice', async () => {
    setApprovalFlow(tenant.organisation(), 'none');
    await openLogSheet();
    await reachUpload();
    const release = tenant.hold('FP1020S1/');
    await press('Upload');
    await back(5);
    await tap('button', /^Work order LS\/26\/3101, OPEN/);
    release();
    await screen.findByText('The Workorder has been Uploaded Successfully');
    await showCode('NBP-CH-001');
    expect(isCurrentRoute('LogSheetDetails')).toBe(true);
    await press('OK');
    expect(isCurrentRoute('InspectionMainPage')).toBe(true);
  });

  test('gets all its readings, although the arrival page was left by the arrow during the upload', async () => {
    setApprovalFlow(tenant.organisation(), 'none');
    await openLogSheet();
    // The fault covers every request, so photos and readings both pile up on the phone. The later
    // upload then has to send the readings itself.
    tenant.faults.set('*', 'silent');
    await takeArrivalPhotos();
    await typeMeterReadings([{ value: '7.1' }]);
    await leaveReadings();
    tenant.faults.clear();
    await completeInspection('Done', { afterPhoto: false });
    const release = tenant.hold('FP10S1/');
    await press('Upload');
    // The fourth press leaves the arrival page, where the arrow would otherwise ask about
    // discarding. During an upload it must lead to the list without dropping readings that are
    // still to be sent.
    for (let page = 0; page < 4; page += 1) await pressHeaderBack();
    expect(isCurrentRoute('LogSheetLogList')).toBe(true);
    release();
    await screen.findByText('The Workorder has been Uploaded Successfully');
    expect(stored('LS/26/3101').readings[0]?.p6).toBe('7.1');
  });

  // As the record may be on the server, the entries are the only means of finding out later. The
  // arrow therefore leads to the list without offering to discard, and the remark is still there
  // on return.
  test('is not discarded after an unanswered save', async () => {
    await openLogSheet();
    await reachUpload();
    tenant.faults.set('FP1020S1/', 'answerDropped');
    expect(await messagesAfter('Upload')).toEqual([mayBeSaved]);
    tenant.faults.clear();
    await back(3);
    await pressHeaderBack();
    expect(isCurrentRoute('LogSheetLogList')).toBe(true);
    await openInspection('LS/26/3101', 'NBP-CH-001');
    await press('Next');
    await leaveReadings();
    expect(valueOf('Technician Remarks *')).toBe('Done');
  });

  // The first save reached the tenant, and the remark was changed afterwards. The app cannot tell
  // which version should count, so it asks: one choice leaves the single record, the other adds a
  // second one.
  test.each([
    { choice: 'Keep the first', saved: ['Done'] },
    { choice: 'Save again', saved: ['Done', 'Done, belt worn'] },
  ])('corrected after an unanswered save that was stored: "$choice"', async ({ choice, saved }) => {
    await openLogSheet();
    await reachUpload();
    tenant.faults.set('FP1020S1/', 'answerDropped');
    expect(await messagesAfter('Upload')).toEqual([mayBeSaved]);
    tenant.faults.clear();
    await back();
    typeRemark('Done, belt worn');
    await press('Next');

    tenant.faults.set('INSPECTIONLOGSHEETLISOFWORKORDERDEATILS', { refuse: 'Not now' });
    // The array is evaluated from left to right, so the remarks are read after the upload attempt
    // has ended. With the list query refused, the app cannot look for the earlier record and must
    // not save blindly.
    expect([await messagesAfter('Upload'), remarks()]).toEqual([['Not now'], ['Done']]);
    tenant.faults.clear();
    await press('Upload');
    await press(choice);
    await screen.findByText('Send approval to');
    expect(remarks()).toEqual(saved);
  });
});

test('a signature behind 30 photos is found', async () => {
  // Owner and form match what the log sheet looks its media up by; with others the pages would not
  // find them.
  const medium = { source: 'data:image/png;base64,AAAA', owner: stored('LS/26/3101').ownerId!, form: 1020, time: formatDateTime() };
  const photos = ['45', '36', '37'].flatMap((code) =>
    Array.from({ length: 10 }, (_, index) => ({ ...medium, kind: 'image' as const, code, name: `${code}-${index}.png` })),
  );
  // The signature is passed last, after three full lists of ten, so a lookup that stops after the
  // first few items would miss it.
  await saveMedia(...photos, { ...medium, kind: 'sign', code: '38', name: 'Tech.png' });
  await openLogSheet();
  await press('Next');
  await leaveReadings();
  expect(screen.getByText('10/10')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Remove Technician Signature' })).toBeOnTheScreen();
});

test('an operation-status remark of which cleaning leaves nothing counts as empty; a drawing is saved by the back key', async () => {
  await openInspectionList('Operation Status');
  await openInspection('OS/26/5401', '7781200402');
  await takeArrivalPhotos();
  await leaveReadings();
  // Not empty as typed, but empty once cleaned for sending. The check has to look at the cleaned
  // text, or a blank remark would be sent.
  typeRemark('??? ???');
  await sign();
  expect(await messagesAfter('Next')).toEqual(['Technician remarks is empty']);
  typeRemark('Done');
  await back();
  await leaveReadings();
  expect(screen.getByRole('button', { name: 'Remove Technician Signature' })).toBeOnTheScreen();
});

test.each([
  ['Keep', '7.1'],
  ['Discard', ''],
])('the header arrow of the arrival page asks before it discards entries: %s', async (choice, value) => {
  await openInspectionList('Operation Status');
  await openInspection('OS/26/5401', '7781200402');
  await press('Next');
  await typeOperationValues({ 'Start Value': '7.1' });
  await back();
  // The footer has a button named Back as well. The header is drawn before it, so its arrow is the
  // first match.
  const [headerArrow] = screen.getAllByRole('button', { name: 'Back' });
  fireEvent.press(headerArrow!);
  await press(choice);
  await openInspection('OS/26/5401', '7781200402');
  await press('Next');
  expect(valueOf('Start Value')).toBe(value);
});
