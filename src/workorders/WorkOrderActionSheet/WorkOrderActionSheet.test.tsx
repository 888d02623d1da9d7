/*
 * Drives the sheet as a user would, from a small list screen, against a test tenant whose answers
 * can be delayed, held, refused or dropped. openList fills the list, signs in, opens the screens
 * and sets the store; after that a test presses buttons by name and checks the screen, the store
 * and the requests the tenant received. Many tests close the sheet while a request is running and
 * open it again, because the result must reach the right work order. The list variable is shared,
 * so each test sets it through openList before the list mounts.
 */
import { audits } from '@tenant/modules/auditing/data';
import { isTakenElsewhere } from '@tenant/modules/breakdown/assignment';
import { reportBreakdowns } from '@tenant/modules/breakdown/data';
import { places } from '@tenant/modules/places/data';
import { plannedOrders, type MaintenancePlan } from '@tenant/modules/scheduled/data';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { openPhone, page, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Linking } from 'react-native';

import { isCurrentRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { WorkOrderActionSheet } from '.';

// The slides draw nothing here, so the picture tests rely on the viewer's heading and on the
// request that was sent.
jest.mock('@/capture/photos/Slides', () => ({ Slides: () => null }));

const tenant = useTenant();

type Lists = { title?: string; rows: readonly WorkOrderRow[] };
/**
 * List is mounted by the navigation and gets no rows as props, so it takes them from this
 * variable.
 */
let list: Lists = { rows: [] };

/** A two-row list that behaves like the real ones: it stores the tapped row, then opens the sheet. */
function List() {
  const [shown, setShown] = useState(false);
  // Read once, on mounting. Until Reload is pressed the state holds the test's own row objects, so
  // a test can change a row in place; Reload swaps them for copies with equal values but new
  // identities.
  const [rows, setRows] = useState(list.rows);
  const open = (row: WorkOrderRow) => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [row] });
    setShown(true);
  };
  return (
    <Screen title="List">
      {rows.map((row, index) => (
        <Button key={index} title={`Row ${index + 1}`} onPress={() => open(row)} />
      ))}
      <Button title="Reload" onPress={() => setRows(rows.map((row) => ({ ...row })))} />
      <WorkOrderActionSheet showsheet={shown} callbottomsheet={() => setShown(false)} title={list.title} />
    </Screen>
  );
}

/**
 * Apart from the list, the screens are simple pages with a title. Finding that title as a heading
 * proves that the app has navigated there.
 */
const routes = [
  { name: 'home', getComponent: page('Home') },
  { name: 'Registorcomplaintstatus', getComponent: page('Dashboard') },
  { name: 'BDMList', getComponent: () => List },
  { name: 'BdmAnalysis', getComponent: page('Analysis') },
  { name: 'HouseKeepingAnalysis', getComponent: page('House keeping checklist') },
  { name: 'ServiceBasedAnalysis', getComponent: page('Service checklist') },
] as const;

/**
 * The list variable has to be set before the phone opens, as List reads it on mounting. The store
 * is filled afterwards, with the flag as a string, not a boolean. WORKINPROCESSIDPK starts with a
 * leftover id, so that a test can tell whether it gets cleared.
 */
async function openList(opened: Lists, ExecuText: string, IsKVDTech = 'false') {
  list = opened;
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }, { name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }], routes);
  act(() => {
    cdispatch({ type: 'ExecuText', payload: ExecuText });
    cdispatch({ type: 'IsKVDTech', payload: IsKVDTech });
    cdispatch({ type: 'EmployeeId', payload: '1015' });
    cdispatch({ type: 'WORKINPROCESSIDPK', payload: 'of another work order' });
  });
}

/**
 * Presses at once and throws if the button is not there yet; where a button appears only after a
 * response, await findByRole first.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const heading = (name: string | RegExp) => screen.findByRole('heading', { name });
/**
 * These are the tenant's own orders, not copies: a step read after an action shows what the tenant
 * has stored.
 */
const planned = (plan: MaintenancePlan) => plannedOrders(tenant.organisation()).filter((order) => order.plan === plan);

test('a response applies only to the work order it was requested for', async () => {
  const rows = [4002, 4003].map((id) => ({ ComplaintIDPK: id, ComplaintNo: `BDM/${id}`, CCMStageID: 28 }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse');
  // Both answers take 300 ms and the test waits 500 ms, so each arrives while the sheet of Row 2
  // is open.
  for (const kind of ['EMPACCPT', 'ANALYSISSTAGECHECKING']) tenant.faults.set(kind, { late: 300 });

  press('Row 1');
  press('Accept');
  press('Close');
  press('Row 2');
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  // The late acceptance of Row 1 must not turn the Accept of Row 2 into Start.
  expect(screen.getByRole('button', { name: 'Accept' })).toBeVisible();

  press('Close');
  // Changes the very object the list holds, so that Row 1 now opens at stage 30 and offers Start.
  rows[0]!.CCMStageID = 30;
  press('Row 1');
  press('Start');
  press('Close');
  press('Row 2');
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  // The late check belongs to Row 1, so it must neither close the sheet of Row 2 nor open the
  // analysis.
  expect(screen.getByRole('heading', { name: 'Ticket No : BDM/4003' })).toBeVisible();
  expect(screen.queryByRole('heading', { name: 'Analysis' })).toBeNull();
});

test('the sheet stays open when the check of the analysis gets a server error', async () => {
  await openList({ title: 'Bdmlist', rows: [{ ComplaintIDPK: 4002, ComplaintNo: 'BDM/4002', CCMStageID: 30 }] }, 'Analyse');
  tenant.faults.set('ANALYSISSTAGECHECKING', { errorPage: 502 });
  press('Row 1');
  press('Start');
  expect(await screen.findByText('The server answered with error 502.')).toBeVisible();
  press('OK');
  // After the message is dismissed the button is back and enabled for another try, as toBeVisible
  // finds it on the sheet that stayed open.
  expect(screen.getByRole('button', { name: 'Start' })).toBeVisible();
});

test("a late forward leaves the next work order's sheet open", async () => {
  const reported = reportBreakdowns(tenant.organisation(), 1015, 2);
  const rows = reported.map(({ id }, index) => ({ ComplaintIDPK: id, ComplaintNo: `BDM/${index + 1}`, CCMStageID: 28 }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse', 'true');
  tenant.faults.set('EMPACCPT', { late: 300 });

  press('Row 1');
  press('Reassign');
  fireEvent.press(await screen.findByRole('radio', { name: 'MEERA NAIR' }));
  fireEvent.changeText(screen.getByLabelText('Forward Remarks'), 'Her building');
  press('Forward');
  // The last Back on the screen belongs to the forward dialog, which opened last. Closing it lets
  // the next press reach the sheet beneath.
  fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  press('Close');
  press('Row 2');
  // This value shows that the forward has finished; checking the sheet earlier would prove
  // nothing.
  await waitFor(() => expect(getState().CCMComplaintReload).toBe('uploaded'));
  expect(screen.getByRole('heading', { name: 'Ticket No : BDM/2' })).toBeVisible();
});

test('the telephone number of the complainer dials, unless there is none', async () => {
  const dialled = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  // With '0' the button reads just Call, without a number, and pressing it raises the alert. The
  // single dialled address further down therefore comes from the first row.
  const rows = ['00971 (50) 1234567', '0'].map((MobNo) => ({ ComplaintIDPK: 4002, MobNo }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse');
  press('Row 1');
  press('Call 00971 (50) 1234567');
  press('Close');
  press('Row 2');
  press('Call');
  expect(dialled.mock.calls).toEqual([['tel:00971 (50) 1234567']]);
  expect(screen.getByRole('alert')).toHaveTextContent('Invalid Mobile number');
});

test.each([
  ['Building', 'BUILDINGIMAGE', 'BuildingID'],
  ['Spot', 'SPOTIMAGE', 'SpotID'],
] as const)('a tap on the %s shows its own pictures', async (name, kind, column) => {
  // The row carries the columns of a real place, so the request can be compared with the id of the
  // kind that was tapped; a building id sent for a spot would fail.
  const place = places[0]!;
  await openList({ title: 'Bdmlist', rows: [{ ComplaintIDPK: 4002, ...place }] }, 'Analyse');
  press('Row 1');
  fireEvent.press(screen.getByRole('button', { name: new RegExp(`^${name} :`) }));
  await heading(`${name} Images :`);
  expect(tenant.asked(kind)).toMatchObject([{ p2: place[column] }]);
});

test('a missing asset counts as reported only when accepted; a refusal is shown and changes nothing', async () => {
  const orders = planned('preventive').filter(({ step }) => step === 'open');
  // The tenant refuses ids divisible by 17: 34 would be refused and 35 accepted. Both cases are
  // picked by id, so they do not depend on the order of the plan.
  const refused = orders.find(({ id }) => id % 17 === 0)!;
  const accepted = orders.find(({ id }) => id % 17 !== 0)!;
  const rows = [refused, accepted].map(({ id }) => ({ PPMCreationAssetIDPK: id, WorkOrder: `PPM/${id}` }));
  await openList({ title: 'Ppmworkorder', rows }, 'Ppmlist');

  press('Row 1');
  press('Asset Not Found ?');
  press('Confirm');
  expect(await heading('This asset was scanned today. Please ask your supervisor.')).toBeVisible();
  press('OK');
  // A refusal must leave the reload mark empty, or the lists would count the asset as reported.
  expect(getState().MissingAssetReload).toBe('');
  press('Close');

  press('Row 2');
  press('Asset Not Found ?');
  press('Confirm');
  expect(await heading('Updated Successfully')).toBeVisible();
  press('OK');
  expect(await heading('Dashboard')).toBeVisible();
  expect(getState().MissingAssetReload).not.toBe('');
  expect([refused.step, accepted.step]).toEqual(['open', 'closed']);
});

test('a lead assigns an audit to a chosen auditor', async () => {
  const [one, other] = audits(tenant.organisation());
  // A null EmployeeIDPK makes both audits unassigned in the list, which is what offers the
  // assignment here.
  const rows = [one!, other!].map(({ id }) => ({ RMCCMComplaintIDPK: id, RMComplaintNo: `FA/${id}`, EmployeeIDPK: null }));
  await openList({ rows }, 'FAlist', 'true');

  press('Row 2');
  press('Assign to an auditor');
  // Pressed first with nobody chosen: that must raise the alert and send no request.
  fireEvent.press(await screen.findByRole('button', { name: 'Assign to others' }));
  expect(await screen.findByRole('alert')).toHaveTextContent('No employee selected');
  expect(tenant.asked('AUTOSTAFFASSIGNMENTFA')).toEqual([]);

  fireEvent.press(await screen.findByRole('radio', { name: 'MEERA NAIR' }));
  press('Assign to others');
  expect(await heading('Home')).toBeVisible();
  // Row 2 was open, so the second audit goes to 1016 while the first must still read 1015.
  expect([one!.employeeId, other!.employeeId]).toEqual([1015, 1016]);
});

// Each case gives the list's title, the ExecuText value, the column with the order number and the
// heading of the checklist to expect.
test.each([
  ['HouseKeepingworkorder', 'HouseKeepinglist', 'SSCreWorkOrder', 'House keeping checklist'],
  ['ServiceBasedworkorder', 'ServiceBasedlist', 'SBCreWorkOrder', 'Service checklist'],
])("%s opens its checklist directly, without another work order's record id", async (title, ExecuText, column, checklist) => {
  await openList({ title, rows: [{ [column]: 'WO/1' }, { [column]: 'WO/2', AssetID: 15 }] }, ExecuText);
  press('Row 2');
  expect(await heading('W.O No : WO/2')).toBeVisible();
  press('Scan & Start');
  expect(await heading(checklist)).toBeVisible();
  // openList left the id of another work order here; starting the checklist has to empty it.
  expect(getState().WORKINPROCESSIDPK).toBe('');
  await waitFor(() => expect(tenant.requests).toEqual([]));
});

describe('an action belongs to its work order, not to the sheet that started it', () => {
  // Skips breakdowns taken elsewhere, since accepting or forwarding one of those would not give
  // the plain success these tests expect. Thirty are reported so that one remains.
  const breakdown = () => {
    const [order] = reportBreakdowns(tenant.organisation(), 1015, 30).filter((one) => !isTakenElsewhere(one));
    return openList({ title: 'Bdmlist', rows: [{ ComplaintIDPK: order!.id, ComplaintNo: 'BDM/1', CCMStageID: 28 }] }, 'Analyse', 'true');
  };
  // Leaves out ids divisible by 17, which the tenant refuses, so the report succeeds.
  const preventive = () => {
    const order = planned('preventive').find(({ id, step }) => step === 'open' && id % 17 !== 0);
    return openList({ title: 'Ppmworkorder', rows: [{ PPMCreationAssetIDPK: order!.id }] }, 'Ppmlist');
  };
  const audit = () =>
    openList(
      { rows: [{ RMCCMComplaintIDPK: audits(tenant.organisation())[0]!.id, RMComplaintNo: 'FA/1', EmployeeIDPK: null }] },
      'FAlist',
      'true',
    );
  const closeDialog = () => fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  const chooseColleague = async () => fireEvent.press(await screen.findByRole('radio', { name: 'MEERA NAIR' }));
  const typeRemarks = (remarks: string) => fireEvent.changeText(screen.getByLabelText('Forward Remarks'), remarks);
  // Ends with the dialog still open. Cases that go on to press Close on the sheet chain
  // closeDialog after it.
  const forward = async () => {
    press('Reassign');
    await chooseColleague();
    typeRemarks('Her building');
    press('Forward');
  };
  const assignToOther = async () => {
    press('Assign to an auditor');
    await chooseColleague();
    press('Assign to others');
  };
  // The order matters: the sheet closes, the list replaces its rows with copies, and Row 1 opens
  // from its new copy.
  const reloadList = () => ['Close', 'Reload', 'Row 1'].forEach(press);
  // Names the action buttons that are present and enabled, in the order of this array. A disabled
  // button counts as not offered, so an empty result also covers a sheet whose actions are
  // blocked.
  const offered = () =>
    ['Accept', 'Reassign', 'Start', 'Proceed', 'Asset Not Found ?', 'Assign to me', 'Assign to an auditor'].filter((name) =>
      screen.queryByRole('button', { name, disabled: false }),
    );

  // Each case gives the rows to open, the request to hold, the steps that send it, the one message
  // expected and the buttons offered afterwards. Only the acceptance leaves a next step, Start.
  test.each([
    {
      action: 'accept',
      open: breakdown,
      kind: 'EMPACCPT',
      run: async () => void press('Accept'),
      message: 'Workorder BDM/1 accepted',
      offersAfter: ['Start'],
    },
    {
      action: 'forward',
      open: breakdown,
      kind: 'EMPACCPT',
      run: () => forward().then(closeDialog),
      message: 'Workorder BDM/1 forwarded',
      offersAfter: [],
    },
    {
      action: 'missing asset',
      open: preventive,
      kind: 'MISSINGASSETUP',
      run: async () => ['Asset Not Found ?', 'Confirm'].forEach(press),
      message: 'Updated Successfully',
      offersAfter: [],
    },
    {
      action: 'assign to me',
      open: audit,
      kind: 'AUTOSTAFFASSIGNMENTFA',
      run: async () => void press('Assign to me'),
      message: 'Workorder FA/1 assigned',
      offersAfter: [],
    },
    {
      action: 'assign to others',
      open: audit,
      kind: 'AUTOSTAFFASSIGNMENTFA',
      run: () => assignToOther().then(closeDialog),
      message: 'Workorder FA/1 assigned',
      offersAfter: [],
    },
  ])('$action blocks the reopened sheet and reports its result without navigating', async ({ open, kind, run, message, offersAfter }) => {
    await open();
    // The hold must be in place before the action runs; otherwise the answer could arrive before
    // the sheet has been closed and opened again.
    const release = tenant.hold(kind);
    press('Row 1');
    await run();
    // Waits until the tenant has the request, so the sheet is closed with the action truly under
    // way.
    await waitFor(() => expect(tenant.asked(kind)).toHaveLength(1));
    press('Close');
    press('Row 1');
    // The reopened sheet is a new one, yet it must know that its work order still has an action
    // running.
    expect(offered()).toEqual([]);

    release();
    await untilIdle();
    // Comparing the whole list also catches a message shown twice.
    expect(await dismissMessages()).toEqual([message]);
    expect(offered()).toEqual(offersAfter);
    expect(isCurrentRoute('BDMList')).toBe(true);
  });

  // With its sheet closed, a bare 'Try later' would not tell which work order it is about, so the
  // number has to be in the heading.
  test.each([
    ['accept', breakdown, 'EMPACCPT', async () => void press('Accept'), 'Workorder BDM/1'],
    ['forward', breakdown, 'EMPACCPT', () => forward().then(closeDialog), 'Workorder BDM/1'],
    ['assignment', audit, 'AUTOSTAFFASSIGNMENTFA', async () => void press('Assign to me'), 'Workorder FA/1'],
  ])('a refused %s names its work order when the sheet has closed', async (_, open, kind, run, title) => {
    await open();
    tenant.faults.set(kind, { refuse: 'Try later' });
    press('Row 1');
    await run();
    press('Close');
    expect(await heading(title)).toBeVisible();
    expect(screen.getByText('Try later')).toBeVisible();
  });

  test.each([
    ['forward', breakdown, 'EMPACCPT', forward],
    ['assignment', audit, 'AUTOSTAFFASSIGNMENTFA', assignToOther],
  ])('a running %s keeps the technician who is ticked', async (_, open, kind, run) => {
    await open();
    const release = tenant.hold(kind);
    press('Row 1');
    await run();
    // Tries to tick someone else while the request is held; the tick must stay on the person the
    // request was sent for.
    fireEvent.press(screen.getAllByRole('radio', { checked: false })[0]!);
    expect(screen.getByRole('radio', { name: 'MEERA NAIR' })).toBeChecked();
    release();
    await untilIdle();
  });

  // A forward takes two requests: EMPACCPT announces it with the remarks, then FP297S1/ saves it.
  // Here the answer to the save is lost, so the tenant may have stored it, and the user must be
  // warned before a second one goes out.
  test('a forward without a response warns before it can be saved twice', async () => {
    await breakdown();
    tenant.faults.set('FP297S1/', 'answerDropped');
    press('Row 1');
    await forward();
    expect(await screen.findByText(/forward may have been saved/)).toBeVisible();
    expect(tenant.asked('FP297S1/')).toHaveLength(1);
  });

  // The last column lists the remarks of the announcements expected. A plain retry repeats just
  // the save, so 'Her building' is announced once; changed remarks, or a reloaded list, need a
  // second announcement.
  test.each([
    ['goes on at the save', async () => void press('Forward'), ['Her building']],
    [
      'is announced again with other remarks',
      async () => {
        typeRemarks('His floor');
        press('Forward');
      },
      ['Her building', 'His floor'],
    ],
    [
      'is announced again after the list has reloaded',
      () => {
        closeDialog();
        reloadList();
        return forward();
      },
      ['Her building', 'Her building'],
    ],
  ])('a forward whose save failed %s', async (_, retry, announced) => {
    await breakdown();
    tenant.faults.set('FP297S1/', { refuse: 'Try later' });
    press('Row 1');
    await forward();
    await screen.findByText('Try later');
    // The fault goes before the retry, so the second save succeeds.
    tenant.faults.clear();
    await retry();
    await waitFor(() => expect(getState().CCMComplaintReload).toBe('uploaded'));
    expect(tenant.asked('EMPACCPT').map(({ p6 }) => p6)).toEqual(announced);
    // One refused save and one that worked, in each of the three cases.
    expect(tenant.asked('FP297S1/')).toHaveLength(2);
  });

  test('an acceptance does not outlive a reload of the list', async () => {
    await breakdown();
    press('Row 1');
    press('Accept');
    await screen.findByRole('button', { name: 'Start' });
    // The copied row still has stage 28, so the sheet goes by the list again and offers Accept
    // instead of Start.
    reloadList();
    expect(offered()).toEqual(['Accept', 'Reassign']);
  });
});
