/*
 * Checks whether pressing Log out warns about work that has not reached the server. Two tables
 * pair a description with the steps that bring the app into a state: `unsaved` must lead to the
 * warning, `nothingUnsaved` must not. One test body signs in, runs a row's steps, goes home and
 * reads the open dialog. Rows about a running request go through `pressAndHold`, which leaves the
 * function that lets the answer through in the shared `release` until the dialog has been read.
 */
import '@test/roads/media';
import { untilIdle } from '@test/badConnection';
import { choose } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { fillFeedback, openList, showCounts } from '@test/roads/acknowledgement';
import { beginAudit, openAuditing } from '@test/roads/auditCreation';
import { openAnalysis } from '@test/roads/breakdownStart';
import { describeIncident } from '@test/roads/incidents';
import * as inspection from '@test/roads/inspection';
import { goToDetails, openDashboard, openTodaysList, setAllDone, startScheduled, todaysOrders } from '@test/roads/scheduled';
import { sign } from '@test/roads/sign';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { openDialog } from '@/shell/dialogs/queue';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

jest.setTimeout(60_000);

const tenant = useTenant();
/**
 * Starts as a function that does nothing, because the test body calls it for each row, also before
 * any row has held a request.
 */
let release = () => {};
const open = (route: 'home' | 'InspectionMainPage' | 'CAFindClosedWO' | 'AssetDetailsEdit' | 'IncidentListItem') =>
  act(async () => openRoute(route));

async function openInspection(name: inspection.InspectionName, number: string, barcode: string) {
  await open('InspectionMainPage');
  await inspection.openInspectionList(name);
  await inspection.openInspection(number, barcode);
  await press('Next');
}
const openLogSheet = () => openInspection('Log Sheet', 'LS/26/3101', 'NBP-CH-001');
const openOperationStatus = () => openInspection('Operation Status', 'OS/26/5401', '7781200402');

/**
 * Stops short of the upload, so that one row can hold that request and another can let it finish.
 */
async function completeOperationStatus() {
  await openOperationStatus();
  await inspection.leaveReadings();
  await inspection.completeInspection('Done', { afterPhoto: false });
}

/** Presses buttons until a request is sent, whose answer is held back. */
async function pressAndHold(request: string, ...buttons: string[]) {
  // The hold must be in place before the first press. Otherwise the answer could arrive at once,
  // and nothing would still be running at the logout.
  release = tenant.hold(request);
  for (const button of buttons) await press(button);
  // Exactly one request must have gone out, so a button that sends twice fails here too.
  await waitFor(() => expect(tenant.asked(request)).toHaveLength(1));
}

async function answerChecklist() {
  await openDashboard('houseKeeping');
  await openTodaysList('houseKeeping');
  await startScheduled(todaysOrders(tenant, 'houseKeeping')[0]!);
  await setAllDone();
}

const unsaved: Record<string, () => Promise<unknown>> = {
  'choice in a breakdown': async () => {
    await openAnalysis(tenant);
    await choose('Observation *', 'Water leaking from the seal');
  },
  'answers to a checklist': answerChecklist,
  'values of an operation status': async () => {
    await openOperationStatus();
    await inspection.typeOperationValues({ 'End Value': '7.1' });
  },
  'readings of a log sheet, left for another inspection': async () => {
    // The value is typed but `leaveReadings` is not called, so the warning must still come after a
    // different inspection has been opened.
    await openLogSheet();
    await inspection.typeMeterReadings([{ value: '7.1' }]);
    await openOperationStatus();
  },
  'running upload of an inspection': async () => {
    await completeOperationStatus();
    await pressAndHold('FP1022S1/', 'Upload');
  },
  'running acknowledgement': async () => {
    await open('CAFindClosedWO');
    await showCounts(60);
    await openList('Breakdown, Not Signed');
    // The lookahead skips a box labelled "Select all" in any letter case, so the row ticks a
    // single entry.
    const [first] = await screen.findAllByRole('checkbox', { name: /^Select (?!all)/i });
    fireEvent.press(first!);
    await press('Next');
    await fillFeedback();
    await pressAndHold('RATINGUPDATE', 'Submit');
  },
  'running correction of an asset': async () => {
    act(() => cdispatch({ type: 'Scanresult', payload: '7781200341' }));
    await open('AssetDetailsEdit');
    await pressAndHold('UPDATEASSETREGISTRY', 'Update', 'Yes');
  },
  'running creation of an audit': async () => {
    await openAuditing();
    await beginAudit();
    await pressAndHold('TAVROGENERATIONFA', 'Create Audit');
  },
  'running registration of an incident': async () => {
    await open('IncidentListItem');
    await describeIncident('Pipe burst');
    await sign();
    await pressAndHold('IncidentRegistry_Save/', 'Register');
  },
};

const nothingUnsaved: Record<string, () => Promise<unknown>> = {
  'a log sheet and another inspection, only looked at': async () => {
    await openLogSheet();
    // Opens the editor of one reading and closes it without typing, which must not count as a
    // change.
    await press('Edit Chilled water, Temperature, Supply, Evaporator, Outlet');
    await press('Close');
    await inspection.leaveReadings();
    await openOperationStatus();
  },
  'readings that Next has sent': async () => {
    await openLogSheet();
    // The same value as in the unsaved log sheet row. Here `leaveReadings` follows, and that turns
    // the expected answer into no warning.
    await inspection.typeMeterReadings([{ value: '7.1' }]);
    await inspection.leaveReadings();
    await openLogSheet();
  },
  'answers that Next has sent': async () => {
    await answerChecklist();
    await goToDetails();
  },
  'finished upload of an inspection': async () => {
    await completeOperationStatus();
    await inspection.uploadInspection(['ANITA DESAI']);
    await press('OK');
  },
  'a breakdown, only looked at': () => openAnalysis(tenant),
};

// The keys become the test titles and the expected answer is added here, so a new case needs only
// a description and its steps in the right table.
test.each([
  ...Object.entries(unsaved).map(([what, prepare]) => ({ what, prepare, answer: 'warns' })),
  ...Object.entries(nothingUnsaved).map(([what, prepare]) => ({ what, prepare, answer: 'does not warn' })),
])('$what: the logout $answer', async ({ prepare, answer }) => {
  await signIn(tenant);
  await openPhone([{ name: 'home' }]);
  await prepare();
  await open('home');
  await press('Log out');
  // Without an open dialog the optional chain gives undefined, which counts as "does not warn".
  expect(openDialog()?.text.includes('not reached the server') ? 'warns' : 'does not warn').toBe(answer);
  // Only now may the held answer arrive: before the check it could finish the very work that the
  // warning is about.
  release();
  await press('No');
  await untilIdle();
});
