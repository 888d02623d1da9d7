/*
 * Drives the complaint screens on a simulated phone and then checks what the test tenant stored
 * and which requests it received. Tests start signed in on the home page. They shape the network
 * by service name: `faults` makes a request fail, and `hold` keeps its answer back until the
 * returned function is called. That makes the order of events exact, for instance leaving a form
 * while its save is still running.
 */
import '@test/roads/media';
import { approvals, setApprovalFlow } from '@tenant/modules/approval';
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { findWorkOrder } from '@tenant/modules/breakdown/data';
import { ticketsOf } from '@tenant/modules/complaints/tickets';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { choose, showCode } from '@test/controls';
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { attachPhoto, classifyTicket, scanForTicket, selfAssign, submitTicket } from '@test/roads/tickets';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import type { RouteName } from '@/shell/navigation/routes';
import { cdispatch, getState } from '@/shell/store';
import { Footerview } from '@/shell/widgets/Footerview';
import { Screen } from '@/shell/widgets/Screen';

import { screens } from './screens';

const tenant = useTenant();
/**
 * Reads the tenant anew at each call, so that waiting loops see tickets stored in the meantime.
 */
const tickets = () => ticketsOf(tenant.organisation());
/**
 * Keeps just the media owned by a stored ticket, so other media of the tenant can't disturb the
 * counts. The owner is stored as text, hence `String(id)`.
 */
const media = () => mediaOf(tenant.organisation()).filter(({ owner }) => tickets().some(({ id }) => owner === String(id)));

const Home = () => (
  <Screen title="Home" footer={<Footerview title="home" />}>
    {null}
  </Screen>
);
/**
 * The complaint screens come from the real route map; home and the details page are simple pages
 * to start from and return to.
 */
const routes = [
  { name: 'home' as const, getComponent: () => Home },
  { name: 'PPMDetails' as const, getComponent: page('Details') },
  ...Object.entries(screens).map(([name, component]) => ({ name: name as RouteName, getComponent: () => component })),
];

const untilRoute = (name: RouteName) => waitFor(() => expect(isCurrentRoute(name)).toBe(true));
/**
 * The async `act` lets the updates that follow from the typing finish before the next step.
 */
const type = (label: string, text: string) => act(async () => fireEvent.changeText(screen.getByLabelText(label), text));

/**
 * Leaves the form ready for Submit; description and photos are not needed for that.
 */
async function fillPumpTicket() {
  await scanForTicket('Northgate Business Park', 'NBP-CHWP-002');
  await classifyTicket('Chilled water leak');
}

// Signing in comes first, because the opened screens read the stored user.
beforeEach(async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }], routes);
});

/** Nothing can tell whether an unanswered new ticket was stored: the user is warned, and submits it a second time. */
const ticketCount = (connection: string) => (connection === 'answer dropped' ? 2 : 1);

testOnEveryConnection('a ticket for a scanned asset gets its photo and is self-assigned', tenant, async (connection) => {
  await fillPumpTicket();
  // The building comes from the scanned asset, so the user can't change it.
  expect(screen.getByRole('button', { name: 'Building *: Tower B, Central Plant' })).toBeDisabled();
  await attachPhoto('a1.jpeg');
  await attachPhoto('b2.jpeg');
  // Removes a1.jpeg. The photo that is left keeps the number it got when it was attached, so its
  // stored name has `_2` although it is now the sole one.
  await press('Remove Attachments 1');
  await press('Yes');
  await type('Enter Description', 'Dripping, badly');
  await submitTicket();
  // When an answer was dropped there are two tickets. The form went on with the later one, so the
  // photo and the assignment belong to that.
  const { id, record } = tickets().at(-1)!;
  // The photos are sent after the ticket has been saved, since they need its id as owner; hence
  // the wait.
  await waitFor(() => expect(media()).toMatchObject([{ owner: String(id), form: 290, name: 'RegisterCompalint_2b2.jpeg' }]));
  await selfAssign();
  await untilRoute('home');

  expect(tickets()).toHaveLength(ticketCount(connection));
  // The nature's priority is Medium; the contract's only row makes it High.
  expect(record).toMatchObject({ P8: 'Dripping badly', P51: 42, P53: 101, P56: 2, P57: 21, P58: 211, P60: 63, P65: '2', P69: 501 });
  expect(findWorkOrder(tenant.organisation(), id)?.analysis).toMatchObject({ employeeId: 1015, step: 'assigned' });
  // Binding the photos to the saved ticket also took them out of the form's list.
  expect(getState().SelectComplaintImages).toEqual([]);
});

testOnEveryConnection('a general ticket goes to its approvers', tenant, async (connection) => {
  await press('Complaints');
  await press('General Complaints');
  // The order matters: later lookups are narrowed by the earlier choices, as the spot request
  // checked at the end shows with its contract, location, building and floor.
  await choose('Select Contract *', 'St. Anne Hospital');
  await choose('Select Location *', 'Old Town');
  await choose('Select Building *', 'Main Block');
  await choose('Select Floor', 'Level 2');
  await choose('Select Spot', 'OT-4 Operating theatre 4');
  await classifyTicket('Power failure');
  await submitTicket();
  await type('Approval Remarks *', 'Theatre closed');
  const [first, , third] = screen.getAllByRole('checkbox');
  // The third approver is ticked before the first, and the requests are expected in that same
  // order: '33', then '31'.
  for (const box of [third!, first!]) await act(async () => fireEvent.press(box));
  // A bad connection may fail the first press, so it is repeated until the success message
  // appears.
  await retryUntil(
    () => press('Send Approval'),
    () => screen.queryByText('Complaint has raised successfully'),
  );
  await untilRoute('home');

  expect(tickets()).toHaveLength(ticketCount(connection));
  const { id, record } = tickets().at(-1)!;
  expect(record).toMatchObject({ P51: 108, P52: 11, P53: 201, P54: 20102, P55: 2010202, P57: 22, P65: '1', P69: null });
  expect(approvals(tenant.organisation()).requests).toMatchObject(
    ['33', '31'].map((approverId) => ({ form: 470, documentId: String(id), approverId, remarks: 'Theatre closed' })),
  );
  // A list in `toMatchObject` must also match in length, so a second spot lookup would fail here.
  expect(tenant.asked('SpotIDPK')).toMatchObject([{ p2: '1015', p3: 108, p4: 11, p5: 201, p6: '', p7: 20102, PageSize_int: 500 }]);
  expect(tenant.asked('PriorityIDPK')).toMatchObject([{ p1: 65, p2: 2, p3: 108, p4: 11, p7: 11, p8: 1, PageSize_int: 100 }]);
});

test('a code is validated once, a failure keeps the scanner reading, and an invalid code leads back', async () => {
  await press('Complaints');
  // Scanning needs a contract, because the code is validated against it.
  expect(screen.getByRole('button', { name: 'Scan' })).toBeDisabled();
  await choose('Select Contract', 'Northgate Business Park');
  await press('Scan');
  tenant.faults.set('TAVROASSETVALIDATION', 'silent');
  await showCode('NBP-CHWP-002');
  await screen.findByText(noAnswer);
  // The failed validation has to settle before the fault is lifted, so that the next code meets a
  // scanner that is ready again.
  await untilIdle();
  tenant.faults.clear();
  // With the answer held back, the three codes arrive during a single validation. The repeated
  // code and the different one are both ignored, which leaves two requests in all: the failed one
  // and this one.
  const release = tenant.hold('TAVROASSETVALIDATION');
  for (const code of ['RSC-FP-01', 'RSC-FP-01', 'NBP-CHWP-001']) await showCode(code);
  release();
  await screen.findByText('Invalid Asset');
  expect(tenant.asked('TAVROASSETVALIDATION').map(({ p6 }) => p6)).toEqual(['NBP-CHWP-002', 'RSC-FP-01']);
  await press('ok');
  await untilRoute('Selectcomplaint');
  // Scan is enabled at once, so the chosen contract has survived the way back.
  expect(screen.getByRole('button', { name: 'Scan' })).toBeEnabled();
});

test('an unanswered ticket is not repeated, and a failed approver list does not save it twice', async () => {
  setApprovalFlow(tenant.organisation(), 'final');
  await fillPumpTicket();
  // A silent service stores nothing here, which is why the second Submit doesn't lead to a
  // duplicate.
  tenant.faults.set('FP290S1/', 'silent');
  await press('Submit');
  await screen.findByText(/may have been saved/);
  await dismissMessages();
  tenant.faults.clear();
  // Now the save succeeds and the request for the approvers fails, so the form holds a saved
  // ticket without a route.
  tenant.faults.set('FPC2S3/', { refuse: 'Try later' });
  await press('Submit');
  await screen.findByText('Try later');
  tenant.faults.clear();
  await press('Submit');
  await untilRoute('home');
  expect(await dismissMessages()).toEqual(['No approval process', 'Complaint has raised successfully']);
  // Three presses of Submit make two save requests: one unanswered and one stored. The third press
  // goes on with the saved ticket, so there is one ticket.
  expect([tenant.asked('FP290S1/').length, tickets().length]).toEqual([2, 1]);
});

test('a ticket submitted before the contract’s priority has arrived is saved with it', async () => {
  await scanForTicket('Northgate Business Park', 'NBP-CHWP-002');
  await choose('Select Complaint Type *', 'Breakdown');
  await choose('Select Service Type *', 'Corrective');
  // Has to be held before the nature is picked, since that choice starts the priority request.
  const release = tenant.hold('PriorityIDPK');
  await press('Nature of Complaint *');
  fireEvent.press(await screen.findByRole('option', { name: 'Chilled water leak' }));
  // Medium is the nature's own priority, shown while the contract's is still on its way.
  await screen.findByRole('button', { name: 'Priority *: Medium' });
  await press('Submit');
  release();
  await screen.findByText('Complaint registered successfully.');
  // The submit waited for the contract's priority: 2 is stored, not the Medium that was on screen
  // when the button was pressed.
  expect(tickets()).toMatchObject([{ record: { P56: 2 } }]);
});

test('photos that were put off stay with their ticket, not with the next one', async () => {
  await fillPumpTicket();
  await attachPhoto('a1.jpeg');
  // Refuses the photos but not the ticket, so the ticket is registered and its photos are left
  // over.
  tenant.faults.set('FP10S1/', { refuse: 'The disk is full' });
  await press('Submit');
  await press('Later');
  await press('ok');
  await press('No');
  tenant.faults.clear();

  // This ticket gets no photo of its own. That `media()` is still empty after it shows that it
  // didn't take the first ticket's photo along.
  await fillPumpTicket();
  await submitTicket();
  await selfAssign();
  // The logout warns of them.
  expect([media(), hasUnsentWork()]).toEqual([[], true]);
  await press('Complaints');
  await press('Send photos');
  await screen.findByText('The photos have been sent');
  // The first ticket is the owner, although another was saved before the photo was sent.
  expect(media()).toMatchObject([{ owner: String(tickets()[0]?.id) }]);
  expect(hasUnsentWork()).toBe(false);
});

test('the approvers are asked for while the photos are being sent', async () => {
  setApprovalFlow(tenant.organisation(), 'approvers');
  await fillPumpTicket();
  await attachPhoto('a1.jpeg');
  // Keeps the upload running, so the approver dialog can appear only if the form doesn't wait for
  // the photos.
  const release = tenant.hold('FP10S1/');
  await press('Submit');
  await screen.findByText('Send approval to');
  // A first upload in progress has not failed, so no card may exist, not even hidden behind the
  // dialog.
  expect(screen.queryByText(/^Photos not sent yet/, { includeHiddenElements: true })).toBeNull();
  release();
  await waitFor(() => expect(media()).toHaveLength(1));
});

test('a ticket whose form was left during the save still gets its photo, and leads nobody away', async () => {
  await fillPumpTicket();
  await attachPhoto('a1.jpeg');
  // The ticket has no id yet when the form is left, so its photos must be bound to it after the
  // form is gone.
  const release = tenant.hold('FP290S1/');
  await press('Submit');
  await press('Back');
  release();
  await screen.findByText('Complaint Raised');
  // The photo arrives, and the late answer doesn't navigate: the user is still on the page that
  // Back led to.
  await waitFor(() => expect([media().length, isCurrentRoute('Selectcomplaint')]).toEqual([1, true]));
});

/** Sends a ticket for approval from the entry screen. */
async function continueToApproval() {
  await press('Continue');
  await screen.findByText('Send approval to');
  await type('Approval Remarks *', 'Urgent');
  fireEvent.press(screen.getAllByRole('checkbox')[0]!);
  await press('Send Approval');
  await screen.findByText('Complaint has raised successfully');
  // Clears the success message, so that later checks see just the messages that come after it.
  await dismissMessages();
}

// Both `disturb` functions return the one that undoes them: `hold` returns its release, and the
// comma expression sets the fault and returns the clearing.
test.each([
  ['during the save', () => tenant.hold('FP290S1/'), /approval request is not confirmed/],
  ['after a failed approver list', () => (tenant.faults.set('FPC2S3/', 'silent'), () => tenant.faults.clear()), undefined],
])('a ticket whose form was left %s is sent for approval from the entry screen', async (_when, disturb, warning) => {
  setApprovalFlow(tenant.organisation(), 'approvers');
  await fillPumpTicket();
  const restore = disturb();
  await press('Submit');
  // In this case the failure must show before the form is left. In the other the save is still
  // held, so there is no message to wait for.
  if (!warning) await screen.findByText(/The ticket is saved/);
  await press('Back');
  // The logout warns of it throughout.
  expect(hasUnsentWork()).toBe(true);
  restore();
  if (warning) await screen.findByText(warning);
  await dismissMessages();
  expect(hasUnsentWork()).toBe(true);

  await continueToApproval();
  expect(tickets()).toHaveLength(1);
  // One request for the one ticket: continuing from the entry screen used the stored id and didn't
  // save again.
  expect(approvals(tenant.organisation()).requests).toMatchObject([{ documentId: String(tickets()[0]?.id) }]);
  expect([screen.queryByText(/not confirmed/), hasUnsentWork()]).toEqual([null, false]);
});

test('a ticket that was sent for approval is not offered again when the answer to an earlier try comes late', async () => {
  setApprovalFlow(tenant.organisation(), 'approvers');
  await fillPumpTicket();
  tenant.faults.set('FPC2S3/', { refuse: 'Try later' });
  await press('Submit');
  await screen.findByText('Try later');
  tenant.faults.clear();
  await press('Back');
  // Holds the approval check of the first Continue, so that its answer can arrive after the ticket
  // has been dealt with.
  const release = tenant.hold('TAVRHDAPPROVALCHECKING');
  await press('Continue');
  // The first of the two checks came from Submit, the second from Continue; leaving before the
  // second was sent would test nothing.
  await waitFor(() => expect(tenant.asked('TAVRHDAPPROVALCHECKING')).toHaveLength(2));
  // Later checks are answered again, while the one already held keeps waiting for `release`.
  tenant.faults.clear();
  await press('Back');

  await press('Complaints');
  await continueToApproval();
  release();
  await untilIdle();
  // The late answer shows no message and doesn't put the ticket back among the unrouted ones.
  expect([await dismissMessages(), hasUnsentWork()]).toEqual([[], false]);
});

test('a corrective complaint takes its place from the preventive work order, accepts a typed nature and returns there', async () => {
  const workOrder = { ...assetColumns(assetOf('NBP-GEN-001')), DivisionID: 22, DisciplineID: 221, PPMCreationAssetIDPK: 8801 };
  // The details page is opened below the form, so that finishing the complaint has a page to
  // return to.
  await act(async () => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [workOrder] });
    openRoute('PPMDetails');
    openRoute('Request_PPM_Complaint');
  });
  await choose('Select Complaint Type *', 'Breakdown');
  await choose('Select Service Type *', 'Corrective');
  // A priority can't be picked before the nature, so this try gives a message and the choice is
  // repeated later.
  await choose('Priority *', 'Low');
  expect(await dismissMessages()).toEqual(['Please select the Nature of Complaints']);
  await press('Nature Of Complaint *');
  await type('Search...', 'Belt worn');
  await press('Use typed text');
  await choose('Priority *', 'Low');
  await submitTicket();
  await press('ok');
  await press('No');
  await untilRoute('PPMDetails');

  // A typed nature has no id: its text goes to P15 and P60 stays null. P3 carries the work order's
  // `PPMCreationAssetIDPK`.
  expect(tickets()).toMatchObject([{ record: { P3: 8801, P15: 'Belt worn', P51: 42, P56: 4, P57: 22, P60: null, P65: '2', P69: 521 } }]);
  expect(tenant.asked('ComplaintNatureIDPK').map(({ p6, p7, p8 }) => [p6, p7, p8])).toEqual([
    ['', null, null],
    ['', 22, null],
    ['%Belt worn%', 22, null],
  ]);
});
