/*
 * Drives audits through the rendered app against a simulated tenant. The helpers sign in, put an
 * audit into the store as the scanner does and open its checklist, and the road helpers walk the
 * pages after that. Faults on the tenant refuse, silence or hold chosen requests, and the tests
 * then compare the screen, the requests asked and the tenant's records. The audit objects are the
 * tenant's own, so a test can change a step or status beforehand and read the saved result from
 * the same object.
 */
import { addAudit, audits, type Audit } from '@tenant/modules/auditing/data';
import { auditRow } from '@tenant/modules/auditing/rows';
import { mediaOf, mediaSettings } from '@tenant/modules/media';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { pressHeaderBack } from '@test/controls';
import { enter, tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { openAuditing, openOwnAudit } from '@test/roads/auditCreation';
import * as road from '@test/roads/auditWork';
import { pickPhoto } from '@test/roads/media';
import { uploadUntilAlert } from '@test/roads/scheduled';
import { sign } from '@test/roads/sign';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { closeWork, currentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import type { AuditRow } from '@/shell/store/rows/auditing';
import { PagedList } from '@/shell/widgets/PagedList';

// Two minutes for a test, because one test signs in and walks through many pages.
jest.setTimeout(120_000);
const tenant = useTenant();

/** Ravi's audits of today. */
function todays() {
  // The audits are picked by position: the first three and the sixth, with two skipped. Reordering
  // the tenant's list would silently give these names to other audits.
  const [fresh, second, resumed, , , empty] = audits(tenant.organisation());
  return { fresh: fresh!, second: second!, resumed: resumed!, empty: empty! };
}

async function openHome({ pictures = false, occupant = false } = {}) {
  await signIn(tenant);
  await openPhone([{ name: 'home' }]);
  await untilIdle();
  // Both settings are stored only once the app is idle, so that an answer still on its way from
  // the start cannot overwrite them.
  act(() => {
    cdispatch({ type: 'FAImgMan', payload: pictures ? '1' : '0' });
    cdispatch({ type: 'isFAOccupantMandatory', payload: { FAOccupantDetails: occupant ? '1' : 0 } });
  });
}

/** Opens the checklist as the scanner does. */
async function open(audit: Audit, columns: AuditRow = {}) {
  const organisation = tenant.organisation();
  const row = auditRow(audit, { organisation, person: organisation.people[0], base: tenant.url });
  await act(async () => {
    // The selected row has to be in the store before the route opens, because the audit pages read
    // their audit from its first entry.
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ ...row, ...columns }] });
    cdispatch({ type: 'WOStartTime', payload: formatDateTime() });
    openRoute('FAAnalysis');
  });
  await screen.findByText(/^Check Points status/);
}

async function start(audit: Audit, columns?: AuditRow) {
  await open(audit, columns);
  // open returns as soon as the status line is there, when other requests may still run; start
  // also waits for those.
  await untilIdle();
}

/**
 * The page reached at the end depends on the occupant rule: the upload page when it is off, the
 * occupant page with its Complete button when it is on.
 */
async function signOff() {
  await road.setAllCheckpoints();
  await road.goToAuditDetails();
  enter('Auditor Remarks *', 'Checked');
  await road.signAudit();
  await press('Next');
}

async function openFeedback() {
  await signOff();
  await screen.findByRole('button', { name: 'Complete' });
}

async function fillFeedback() {
  enter('Enter Occupant Name *', 'Omar');
  enter('Occupant Remarks *', 'Fine');
  await sign('Occupant Signature *');
}

const openDayLists = () =>
  act(async () => {
    cdispatch({ type: 'ExecuText', payload: 'FAlist' });
    // FATodayWO is the day field of the list definition, so the day is set before the list opens.
    cdispatch({ type: 'FATodayWO', payload: 'Today' });
    openRoute('FAListitem', { statusid: 'FAworkorder' });
  });

/**
 * Form 865 holds the check point pictures. The signatures use 889 and 1908, so they do not disturb
 * these counts.
 */
const pictures = () => mediaOf(tenant.organisation()).filter(({ form }) => form === 865);
const next = () => screen.getByRole('button', { name: 'Next' });

// Status 3 blocks a fresh audit but lets a resumed one go on, so the same value is tested with
// both.
test.each([
  ['fresh', 3, false],
  ['fresh', 2, true],
  ['resumed', 3, true],
  ['resumed', 0, false],
] as const)('a %s audit whose mandatory line has status %p lets Next go on: %p', async (name, status, isEnabled) => {
  const audit = todays()[name];
  // Optional lines are set to 0, so the rows that expect true also show that an unanswered
  // optional line does not hold Next back.
  for (const line of audit.lines) line.status = line.mandatory ? status : 0;
  await openHome();
  await start(audit);
  expect(next().props.accessibilityState.disabled).toBe(!isEnabled);
});

test('a picture waits for the dialog to end, is sent once, and belongs to its own check point', async () => {
  const { fresh } = todays();
  const [first, second] = fresh.lines.map(({ name }) => name) as [string, string];
  await openHome({ pictures: true });
  await start(fresh);

  await road.openCheckpoint(first);
  await road.takeCheckpointPicture('blurred.jpeg');
  await press('Remove Checklist Image 1');
  await press('Yes');
  await road.takeCheckpointPicture('sharp.jpeg');
  await pickPhoto('Add Checklist Image', 'second.jpeg');
  expect(await dismissMessages()).toEqual(['only one images allowed']);
  // Two pictures were taken and one was removed, yet nothing has been sent, because the dialog is
  // still open.
  expect(tenant.asked('FP10S1/')).toEqual([]);

  // The answer is held back until answer() is called, so the second check point's dialog opens
  // while the first one's picture is still on its way.
  const answer = tenant.hold('FP10S1/');
  await press('Save');
  expect(await dismissMessages()).toEqual(['Please select the checklist status.']);
  await road.chooseStatus('DONE');
  await press('Save');
  await press(`More: ${second}`);
  answer();
  // The open dialog covers the list, so the mark is found only when hidden elements are included.
  await screen.findByLabelText(`Picture added: ${first}`, { includeHiddenElements: true });
  await untilIdle();
  // The second check point's dialog must not show the picture that arrived for the first.
  expect(screen.queryByRole('button', { name: 'Checklist Image 1' })).toBeNull();
  expect(pictures()).toMatchObject([{ name: 'CheckListImage_sharp.jpeg', code: '23', owner: String(fresh.lines[0]!.id) }]);
  await pressHeaderBack();

  // Without an answer, or with an error page, the app cannot know whether a picture exists, so
  // adding stays disabled until a list has loaded.
  tenant.faults.set('FP10S3/', 'silent');
  await road.openCheckpoint(first);
  expect(screen.getByRole('button', { name: 'Add Checklist Image' })).toBeDisabled();
  tenant.faults.set('FP10S3/', { errorPage: 502 });
  await press('Try again');
  await untilIdle();
  expect(screen.getByRole('button', { name: 'Add Checklist Image' })).toBeDisabled();
  tenant.faults.clear();
  await press('Try again');
  await screen.findByRole('button', { name: 'Checklist Image 1' });
  await pressHeaderBack();

  // A refused removal brings the picture and its mark back.
  for (const isRefused of [true, false]) {
    // The first round is refused and leaves one picture; the second goes through and leaves none,
    // so the order of the two values matters.
    if (isRefused) tenant.faults.set('CCMIMAGEDELETE', { refuse: 'Locked' });
    else tenant.faults.clear();
    await road.openCheckpoint(first);
    await press('Remove Checklist Image 1');
    await press('Yes');
    await untilIdle();
    expect(await dismissMessages()).toEqual(isRefused ? ['Locked The photo is not removed.'] : []);
    await pressHeaderBack();
    expect(screen.getByRole('img', { name: `${isRefused ? 'Picture added' : 'No picture'}: ${first}` })).toBeVisible();
    expect(pictures()).toHaveLength(isRefused ? 1 : 0);
  }
});

test('a picture stays shown, and the only one, while its deletion is running and after it was refused', async () => {
  const { fresh } = todays();
  const { name } = fresh.lines[0]!;
  await openHome({ pictures: true });
  await start(fresh);
  await road.addCheckpointPicture(name, 'door.jpeg');
  await road.openCheckpoint(name);
  await press('Remove Checklist Image 1');
  tenant.faults.set('*', 'silent');
  // The fault for this one request wins over the silent wildcard: the refusal arrives while other
  // requests get no answer.
  tenant.faults.set('CCMIMAGEDELETE', { refuse: 'Locked' });
  await press('Yes');
  // This runs straight after the tap, before the deletion has ended. getByRole throws when nothing
  // matches, so the line is a check without an expect.
  screen.getByRole('button', { name: 'Checklist Image 1' });
  await untilIdle();
  expect(await dismissMessages()).toEqual(['Locked The photo is not removed.']);
  screen.getByRole('button', { name: 'Remove Checklist Image 1' });

  await pressHeaderBack();
  await road.openCheckpoint(name);
  // The refused picture still takes the only place, also after the dialog was closed and opened
  // again.
  expect(screen.getByRole('button', { name: 'Add Checklist Image' })).toBeDisabled();
});

test('a picture whose deletion gets no answer can be replaced, and is deleted before the upload', async () => {
  const { fresh } = todays();
  const { name } = fresh.lines[0]!;
  await openHome({ pictures: true });
  await start(fresh);
  await road.addCheckpointPicture(name, 'blurred.jpeg');
  await road.openCheckpoint(name);
  // Unlike a refusal, silence leaves the deletion pending and frees the place for a new picture.
  tenant.faults.set('CCMIMAGEDELETE', 'silent');
  await press('Remove Checklist Image 1');
  await press('Yes');
  await untilIdle();
  await road.takeCheckpointPicture('sharp.jpeg');
  await pressHeaderBack();
  await untilIdle();
  tenant.faults.clear();
  // Repeating the pending work sends the deletion that got no answer, so only the replacement is
  // left on the tenant.
  await act(async () => currentWork()?.pending.repeat());
  expect(pictures()).toMatchObject([{ name: 'CheckListImage_sharp.jpeg' }]);
});

test('a picture that was taken before its audit was left counts once it is sent from the reopened one', async () => {
  const { fresh } = todays();
  const { name } = fresh.lines[0]!;
  await openHome({ pictures: true });
  await start(fresh);
  await road.openCheckpoint(name);
  await road.takeCheckpointPicture('door.jpeg');
  // The upload is silenced before the app is unmounted, so the picture cannot reach the tenant and
  // has to wait for the reopened audit.
  tenant.faults.set('FP10S1/', 'silent');
  screen.unmount();
  closeWork();
  await untilIdle();
  tenant.faults.clear();

  await openHome({ pictures: true });
  await start(fresh);
  // The picture is still unsent here, so the check point does not count it yet; the mark changes
  // once the retry succeeds.
  screen.getByLabelText(`No picture: ${name}`);
  await road.openCheckpoint(name);
  await press('Checklist Image 1 is not saved. Try again');
  await screen.findByLabelText(`Picture added: ${name}`, { includeHiddenElements: true });
  expect(pictures()).toHaveLength(1);
});

test('a refused media list never blocks a new picture, since it may mean that there is none', async () => {
  const { fresh } = todays();
  const { name } = fresh.lines[0]!;
  // This tenant refuses a media list that would be empty, which is why a refusal cannot be read as
  // a failed load.
  mediaSettings(tenant.organisation()).refusesEmptyList = true;
  await openHome({ pictures: true });
  await start(fresh);
  await road.addCheckpointPicture(name, 'door.jpeg');
  tenant.faults.set('FP10S3/', { refuse: 'Locked' });
  await road.openCheckpoint(name);
  // The s flag lets the dot match line breaks, since the reason may stand on a line of its own.
  screen.getByText(/could not be loaded.+Locked/s);
  expect(screen.getByRole('button', { name: 'Add Checklist Image' })).toBeEnabled();
});

test('a status picked after Set All Done is stored, also when its dialog was left by the arrow', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  await road.setAllCheckpoints();
  await road.openCheckpoint(fresh.lines[0]!.name);
  await road.chooseStatus('NEEDS REPAIR');
  // The dialog is left by the arrow without a tap on Save, and the status must be kept all the
  // same.
  await pressHeaderBack();
  await road.goToAuditDetails();
  // Set All Done stored 1 on four lines, and the later choice replaced the first of them with 5.
  expect(fresh.lines.map(({ status }) => status)).toEqual([5, 1, 1, 1]);
});

test('the back key stores the picture and leaves the check point dialog open', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  await road.openCheckpoint(fresh.lines[0]!.name);
  enter('Enter the remarks', 'Hinge is stiff');
  await road.takeCheckpointPicture('door.jpeg');
  await act(async () => void pressBackKey());
  await untilIdle();
  expect(pictures()).toHaveLength(1);
  expect(screen.getByLabelText('Enter the remarks')).toHaveDisplayValue('Hinge is stiff');
  await pressHeaderBack();
  await untilIdle();
  // The arrow closes the dialog after the back key has already stored the picture, and must not
  // send it a second time.
  expect(tenant.asked('FP10S1/')).toHaveLength(1);
});

test('remarks changed after an unanswered upload had closed the audit are reported as not saved', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  await signOff();
  // The tenant handles this request but its answer is lost, so the audit is closed there while the
  // app does not know it.
  tenant.faults.set('FP907S1/', 'answerDropped');
  await press('Upload');
  await untilIdle();
  await dismissMessages();
  tenant.faults.clear();
  await pressHeaderBack();
  enter('Auditor Remarks *', 'Corrected');
  await press('Next');
  await press('Upload');
  await screen.findByText('Changes not saved');
  // The tenant keeps the remarks of the first upload, so the user has to be told that the
  // correction was not stored.
  expect(fresh.saved.remarks).toBe('Checked');
});

test('the lists drop their outdated rows after a standby', async () => {
  const { fresh } = todays();
  await openHome();
  await openAuditing();
  await openOwnAudit(fresh.number);
  await road.startAudit(fresh);
  await road.standByAudit('Later');
  await openAuditing();
  // Every request is refused from here on, so a work order still on screen could only be a row
  // left from before the standby.
  tenant.faults.set('*', { refuse: 'The service is busy' });
  await tap('button', /^Assigned to me/);
  await screen.findByText('The service is busy');
  expect(screen.queryByRole('button', { name: /^Work order/ })).toBeNull();
});

test('the upload asks about a checklist that the service has refused, and sends it again', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  tenant.faults.set('FP865S1/', { refuse: 'Checklist locked' });
  await road.setAllCheckpoints('Set All Not Done');
  // One line is switched by hand after the bulk choice, which gives 2, 1, 2, 2 in the final check.
  await tap('switch', `Done: ${fresh.lines[1]!.name}`);
  await road.goToAuditDetails();
  enter('Auditor Remarks *', 'Checked');
  await road.signAudit();
  await press('Next');
  await press('Upload');
  await screen.findByText(/ Checklist: Checklist locked /);
  await press('Stay');
  // Stay ends the upload before the audit is closed, so its step is unchanged and the same upload
  // can be tried again.
  expect(fresh.step).toBe('working');

  tenant.faults.clear();
  await uploadUntilAlert();
  expect([fresh.step, fresh.lines.map(({ status }) => status)]).toEqual(['closed', [2, 1, 2, 2]]);
});

test('a standby sends the corrected checklist, not the one that was refused', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  tenant.faults.set('FP865S1/', { refuse: 'Value out of range' });
  await road.setAllCheckpoints('Set All Not Done');
  await road.goToAuditDetails();
  await pressHeaderBack();
  await road.setAllCheckpoints();
  tenant.faults.clear();
  // The requests so far are counted, so that the check below looks only at those sent by the
  // standby.
  const refused = tenant.asked('FP865S1/').length;
  await road.standByAudit('Later');
  // toMatchObject also compares the length of an array, so exactly two requests must follow, both
  // with the corrected value.
  expect(tenant.asked('FP865S1/').slice(refused)).toMatchObject([{ p22: 1 }, { p22: 1 }]);
});

test('a standby saves the answers of an earlier visit, even if the checklist has not loaded again', async () => {
  const { fresh } = todays();
  await openHome();
  await start(fresh);
  await road.setAllCheckpoints();
  await act(async () => {
    closeWork();
    openRoute('home');
  });
  // The checklist cannot load on the second visit, so the answers that reach the tenant must have
  // been kept from the first one.
  tenant.faults.set('RMBDMCheckPointsID', 'silent');
  await start(fresh);
  tenant.faults.clear();
  await road.standByAudit('Later');
  expect(fresh.lines.map(({ status }) => status)).toEqual([1, 1, 1, 1]);
});

test('an audit without check points can be finished; one that was closed elsewhere is not saved again', async () => {
  const { empty } = todays();
  await openHome();
  await start(empty);
  expect(await dismissMessages()).toEqual(['There is no checklist']);
  await press('Back to standby');
  // Cancelling the standby has to leave the audit open, since the test goes on to its details.
  await press('Cancel');
  await road.goToAuditDetails();
  enter('Auditor Remarks *', 'Nothing to check');
  await road.signAudit();
  await press('Next');
  await screen.findByText('1. 0/0 No CheckPoints Done');

  // Changing the tenant's record directly stands for a closing on another device, which the app
  // learns of only when it uploads.
  empty.step = 'closed';
  await press('Upload');
  await screen.findByText('The Record was already uploaded');
  await press('Leave');
  expect([road.isHome(), tenant.asked('FP907S1/')]).toEqual([expect.anything(), []]);
});

test('the next audit shows and sends nothing of the last one, and no drawn flag stays behind', async () => {
  const { resumed, second } = todays();
  await openHome({ occupant: true });
  await start(resumed);
  await openFeedback();
  // The resumed audit already has an occupant on the tenant, so its name and stars are filled in
  // before anything is typed.
  expect(screen.getByLabelText('Enter Occupant Name *')).toHaveDisplayValue('Farah Haddad');
  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
  await fillFeedback();
  await road.completeFeedback();
  await uploadUntilAlert();
  await press('OK');
  // Only the name, remarks and signature were entered; the email and rating must survive the save
  // from the loaded record.
  expect(resumed.occupant).toMatchObject({ name: 'Omar', email: 'farah.haddad@example.com', rating: '4' });

  await start(second);
  // The signatures drawn for the last audit set these flags, and they must be back at their empty
  // values once the next one has started.
  expect(getState()).toMatchObject({ PPMTechSignDrag: '', SignDrag: false });
  await road.standByAudit('Later');
  expect(second).toMatchObject({ saved: { remarks: '' }, occupant: { name: null, email: null, remarks: null, rating: null } });
  expect(getState()).toMatchObject({ FATechSign: [], FAOccuSign: [] });
});

describe('the occupant record', () => {
  test('is loaded again before it is saved, when the first load failed', async () => {
    const { resumed } = todays();
    await openHome({ occupant: true });
    tenant.faults.set('FP1908S3/', 'silent');
    await start(resumed);
    await openFeedback();
    await fillFeedback();
    await press('Complete');
    await untilIdle();
    // While the existing record is unknown nothing may be saved, because the save needs its id.
    expect(tenant.asked('FP1908S1/')).toEqual([]);

    tenant.faults.clear();
    await road.completeFeedback();
    // p1 carries the id of the loaded record, so the save goes to that record instead of making a
    // second one.
    expect(tenant.asked('FP1908S1/')).toMatchObject([{ p1: resumed.occupant!.id, p3: 'Omar', p4: '0501234567' }]);
  });

  test('is saved again with what is entered while it is being saved', async () => {
    const { fresh } = todays();
    await openHome({ occupant: true });
    await start(fresh);
    await openFeedback();
    await fillFeedback();
    const answer = tenant.hold('FP1908S1/');
    await press('Complete');
    // The remarks change while the first save is held, so its answer confirms older text and a
    // second save has to bring the newer one.
    enter('Occupant Remarks *', 'The door still sticks');
    answer();
    await untilIdle();
    await road.completeFeedback();
    expect(fresh.occupant).toMatchObject({ name: 'Omar', remarks: 'The door still sticks' });
  });

  test('is never looked up without a filter, and keeps the id of its first save', async () => {
    const { fresh } = todays();
    // For an audit with this number the lookup must not be sent at all.
    Object.assign(fresh, { number: 'FA/7' });
    await openHome({ occupant: true });
    await start(fresh);
    await openFeedback();
    await fillFeedback();
    await road.completeFeedback();
    await pressHeaderBack();
    await road.completeFeedback();
    expect(tenant.asked('FP1908S3/')).toEqual([]);
    // The first save carries 0 for a new record. The second carries the id that the tenant gave
    // it, so going back and completing again makes no duplicate.
    expect(tenant.asked('FP1908S1/').map(({ p1 }) => p1)).toEqual([0, fresh.occupant!.id]);
  });

  test('and both signatures come back after a standby that could not save the answers', async () => {
    const { fresh } = todays();
    await openHome({ occupant: true });
    await start(fresh);
    await openFeedback();
    await fillFeedback();
    // Two steps back lead from the occupant page over the audit details to the checklist, where
    // the standby is made.
    await pressHeaderBack();
    await pressHeaderBack();
    tenant.faults.set('FP1908S1/', 'silent');
    await road.standByAudit('Later');
    // The occupant could not be saved, so the tenant has none; the answers exist only in the app
    // until the audit is opened again.
    expect([await dismissMessages(), fresh.occupant]).toEqual([['not Uploaded'], null]);

    // The signatures' lists fail at first, and are loaded again by the pages that show them.
    tenant.faults.clear();
    // The signature lists stay silent while the audit starts, so the pages have to ask for them
    // again when they open.
    tenant.faults.set('FP10S3/', 'silent');
    await start(fresh);
    tenant.faults.clear();
    await road.goToAuditDetails();
    await press('Next');
    await untilIdle();
    expect(await screen.findByLabelText('Enter Occupant Name *')).toHaveDisplayValue('Omar');
    // The deletion is held, so Complete is tapped while it still runs; the signature already
    // counts as missing then.
    const answer = tenant.hold('FACILITYAUDITINGIMAGEDELETE');
    await press('Remove Occupant Signature');
    await press('Complete');
    expect(await dismissMessages()).toEqual(['Occupant Signature should not be empty !']);
    answer();
    await screen.findByRole('button', { name: 'Clear Occupant Signature' });
    // Neither the tap on Complete nor the late answer may send the deletion again.
    expect(tenant.asked('FACILITYAUDITINGIMAGEDELETE')).toHaveLength(1);
  });
});

test('a day list of more than ten audits loads its next page once', async () => {
  const { fresh } = todays();
  // Eight copies join the four open audits of the day, which makes twelve: one full page of ten
  // and a second of two.
  for (let count = 0; count < 8; count += 1) {
    const { due, place, subCategory, division, priority, frequency } = fresh;
    // The copy gets the same employee as the original, so that it belongs to the same person's
    // list.
    addAudit(audits(tenant.organisation()), { due, place, subCategory, division, priority, frequency }, []).employeeId = fresh.employeeId;
  }
  await openHome();
  await openDayLists();
  const list = () => screen.UNSAFE_getByType(PagedList);
  await screen.findByRole('tab', { name: 'Open (12)' });
  expect(list().props.rows).toHaveLength(10);
  for (let count = 0; count < 2; count += 1) {
    // The event climbs from the row to the list that handles it. The second round finds all twelve
    // rows loaded and must not ask for a third page.
    await act(async () => void fireEvent(screen.getAllByRole('button', { name: /^Work order/ })[0]!, 'endReached'));
    await untilIdle();
  }
  expect(list().props.rows).toHaveLength(12);
  expect(tenant.asked('RMCOMPLAINTSTODAYDETAILS')).toMatchObject([{ PageIndex_int: 1 }, { PageIndex_int: 2 }]);
});

test('the day lists count, search with their own queries, and guard an audit in progress', async () => {
  const { fresh, second } = todays();
  // An audit in progress still counts as open, so the open tab shows 4 here.
  fresh.step = 'working';
  await openHome();
  await openDayLists();
  for (const name of ['All (6)', 'Open (4)', 'Close (1)', 'stand by (1)']) await screen.findByRole('tab', { name });
  await tap('button', new RegExp(`^Work order ${second.number}`));
  // Opening another audit is refused with a message that names the one in progress.
  expect(await dismissMessages()).toEqual([expect.stringContaining(`The Workorder ( ${fresh.number} )`)]);

  await press('Search');
  // Open and closed have search queries of their own in the list definition, so both chips are
  // tried. Open comes last because the audit is then started from its result.
  for (const chip of ['Close', 'Open']) {
    await tap('tab', new RegExp(`^${chip}`));
    fireEvent.changeText(screen.getByPlaceholderText('Search Here...'), String(fresh.number));
    await untilIdle();
  }
  expect(screen.getByRole('tab', { name: 'Open (1)' })).toBeVisible();
  await tap('button', new RegExp(`^Work order ${fresh.number}`));
  await road.startAudit(fresh);
  await road.finishAudit();
  expect(fresh.step).toBe('closed');
});

test('Next waits for an occupant rule that is still missing instead of skipping the occupant page', async () => {
  // openHome is not used here because it would store an occupant rule, and this test needs the
  // rule to be missing.
  await signIn(tenant, 'tomasz');
  await openPhone([{ name: 'home' }]);
  await untilIdle();
  act(() => cdispatch({ type: 'FAImgMan', payload: '0' }));
  await start(todays().fresh);
  await road.setAllCheckpoints();
  await road.goToAuditDetails();
  enter('Auditor Remarks *', 'Checked');
  await road.signAudit();
  // Next has to fetch the rule first. Without an answer it stays on the page with a message, and
  // the second tap succeeds.
  tenant.faults.set('FAOccupantDetailsCheck', 'silent');
  await press('Next');
  await screen.findByText(noAnswer);
  tenant.faults.clear();
  await press('Next');
  await screen.findByRole('button', { name: 'Complete' });
});

test("the occupant's stars and unsaved drawing survive going back a page", async () => {
  await openHome({ occupant: true });
  await start(todays().fresh);
  await openFeedback();
  await fillFeedback();
  await tap('radio', '4 stars');
  // The page is left before anything was saved, so the stars and the drawing can only come back
  // from what the app itself has kept.
  await act(async () => void pressBackKey());
  await press('Next');
  await road.completeFeedback();
  expect(tenant.asked('FP1908S1/')).toMatchObject([{ p9: 4 }]);
  // Form 1908 is the one of the occupant's signature; a single entry shows that the kept drawing
  // was sent once.
  expect(mediaOf(tenant.organisation()).filter(({ form }) => form === 1908)).toHaveLength(1);
});
