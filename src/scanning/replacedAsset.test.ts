/*
 * Drives the app through its screens and checks that the asset on the analysis page and the one
 * stored by the tenant agree after a change was accepted, refused or left unanswered. A test opens
 * a work order, scans or types a code, and sets a fault on `ASSETCHANGE` before the step that
 * sends the change. Clearing the fault and calling `sendQueued` then shows what the queue still
 * delivers. In most scenarios NBP-CHWP-002 is the work order's own asset and NBP-CHWP-001 the
 * replacement.
 */
import type { Slots } from '@tenant/module';
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { reportBreakdowns, type WorkOrder } from '@tenant/modules/breakdown/data';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { openBreakdown, pumpBreakdown } from '@test/roads/breakdown';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CameraView } from 'expo-camera';

import { currentWork } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();

/** Opens the list and taps the work order. */
async function openList(order: WorkOrder) {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await press('Work Orders');
  await openBreakdown('analysis', order);
}

/**
 * `columns` override those of the generated work order; null asset columns make it a general
 * complaint. 'Start' goes to the analysis without the scanner.
 */
async function start(button: 'Scan & Start' | 'Start', columns?: Slots) {
  const order = pumpBreakdown(tenant.organisation(), 'analysis', columns);
  await openList(order);
  await press(button);
  return order;
}
const openScanner = () => start('Scan & Start');

/**
 * The camera is not mounted while a code is being typed, so this waits for it.
 */
async function scan(code: string) {
  const camera = await waitFor(() => screen.UNSAFE_getByType(CameraView));
  await act(async () => void fireEvent(camera, 'barcodeScanned', { data: code }));
}

async function type(code: string) {
  await press('Enter QR / Barcode');
  fireEvent.changeText(screen.getByLabelText('Enter QR / Barcode number'), code);
  await press('Next');
}

/** From the analysis: scans another asset, whose assignment gets no answer. */
async function scanWithoutAnswer(fault: 'silent' | 'answerDropped' = 'answerDropped') {
  // The first Ok leaves the analysis for the scanner, the second confirms the replacement. The
  // fault is set between them, so it hits the assignment of the new asset.
  await tap('radio', 'Asset Related');
  await press('Ok');
  tenant.faults.set('ASSETCHANGE', fault);
  await scan('NBP-CHWP-001');
  await press('Ok');
  await untilIdle();
}

/**
 * Repeats the changes that are still pending; without current work it does nothing.
 */
const sendQueued = () => act(async () => currentWork()?.pending.repeat());

/**
 * The button tells that the analysis is open. The tag is checked on the page and the id in the
 * store, since either could lag behind the other.
 */
async function expectAnalysisOf(tag: string) {
  await screen.findByRole('button', { name: 'Back to standby' });
  await untilIdle();
  expect(screen.getAllByText(tag)[0]).toBeVisible();
  // The asset trees are loaded for this id.
  expect(getState().Complaint_AssetID).toBe(assetOf(tag).AssetIDPK);
}

test('the analysis continues with the asset that replaced the old one', async () => {
  await openScanner();
  await scan('NBP-CHWP-001');
  await press('Ok');
  await expectAnalysisOf('NBP-CHWP-001');
  await act(async () => openRoute('BdmAnalysisUpload'));
  expect(await screen.findByText('1. Tag No. : NBP-CHWP-001')).toBeVisible();
});

// The tenant already holds the new asset at the second try, so validation accepts the code without
// a question. `validateCode` must still send the change again, because only its response brings
// the details of the asset.
test.each(['answerDropped', { errorPage: 502, stored: true }] as const)(
  'a replacement that was stored without a response (%j) reaches the analysis on the next try',
  async (fault) => {
    await openScanner();
    tenant.faults.set('ASSETCHANGE', fault);
    await scan('NBP-CHWP-001');
    await press('Ok');
    await untilIdle();
    await dismissMessages();
    tenant.faults.clear();
    await type('NBP-CHWP-001');
    await expectAnalysisOf('NBP-CHWP-001');
  },
);

// The code typed second belongs to the work order's own asset, so no replacement has to be
// confirmed. The fault stays set to the end.
test("the analysis can go on with the work order's asset while every change gets a server error", async () => {
  await openScanner();
  tenant.faults.set('ASSETCHANGE', { errorPage: 500 });
  await scan('NBP-CHWP-001');
  await press('Ok');
  await untilIdle();
  await dismissMessages();
  await type('NBP-CHWP-002');
  await untilIdle();
  await dismissMessages();
  await expectAnalysisOf('NBP-CHWP-002');
});

// Each pair holds the fault for the replacement and the one for sending the old asset again when
// the user leaves.
test.each([
  ['silent', 'silent'],
  ['answerDropped', 'silent'],
  ['answerDropped', { refuse: 'Locked' }],
] as const)(
  'leaving the scanner after an unanswered replacement (%s) keeps the old asset, which is sent again (first try: %j)',
  async (fault, firstTry) => {
    const order = await openScanner();
    await scan('NBP-CHWP-002');
    await expectAnalysisOf('NBP-CHWP-002');
    await scanWithoutAnswer(fault);
    tenant.faults.set('ASSETCHANGE', firstTry);
    // `leave` finds the change to 001 still queued and puts the assignment of 002 in its place.
    // That first try fails too, yet the analysis opens with 002.
    await press('Back');
    await expectAnalysisOf('NBP-CHWP-002');
    tenant.faults.clear();
    await sendQueued();
    expect(order.columns.AssetTagNo).toBe('NBP-CHWP-002');
  },
);

// Here `shownAsset` gives undefined, so leaving queues a general complaint in place of the scanned
// asset. The typed cause shows that the findings survive.
test('leaving the scanner after an unanswered scan keeps a general complaint general', async () => {
  const order = await start('Start', { AssetID: null, AssetBarcode: null, AssetTagNo: null });
  await scanWithoutAnswer();
  tenant.faults.clear();
  await press('Back');
  act(() => cdispatch({ type: 'TypedRootCause', payload: 'Dry run' }));
  await tap('radio', 'General Complaint');
  await sendQueued();
  expect([order.columns.AssetTagNo, getState().TypedRootCause]).toEqual([null, 'Dry run']);
});

// `takeAsset` notes the unanswered change before it sends the next one. When 004 is refused, it
// therefore assigns 002 again, as the tenant may be holding 001.
test('a refused scan after an unanswered one keeps the old asset', async () => {
  const order = await openScanner();
  await scan('NBP-CHWP-002');
  await expectAnalysisOf('NBP-CHWP-002');
  await scanWithoutAnswer();
  tenant.faults.clear();
  // It is scrapped.
  await type('NBP-CHWP-004');
  await press('Ok');
  await untilIdle();
  await dismissMessages();
  await expectAnalysisOf('NBP-CHWP-002');
  expect(order.columns.AssetTagNo).toBe('NBP-CHWP-002');
});

/** From the scanner of the work order's asset: switches to a general complaint and, with a barcode status, back again. */
async function switchToGeneralAndBack(fault?: 'silent') {
  await scan('NBP-CHWP-001');
  await press('Ok');
  await expectAnalysisOf('NBP-CHWP-001');
  await tap('radio', 'General Complaint');
  await press('Ok');
  await untilIdle();
  // Set only after the switch to a general complaint is stored, so the tenant has no asset and
  // just the way back goes unanswered.
  if (fault) tenant.faults.set('ASSETCHANGE', fault);
  await tap('radio', 'Asset Related');
  await press('Ok');
  await press('Enter QR / Barcode');
  await press('Select Status');
  await tap('option', 'Label missing');
  await press('Next');
  // The result is 002 although 001 was assigned last: with no scanned asset in the store,
  // `shownAsset` falls back to the asset in the work order's row.
  await expectAnalysisOf('NBP-CHWP-002');
}

test('a barcode status brings the asset back after a switch to a general complaint', async () => {
  const order = await openScanner();
  await switchToGeneralAndBack();
  expect(order.columns.AssetTagNo).toBe('NBP-CHWP-002');
});

// The assignment of 002 is still unanswered when the user leaves the work order. Starting it again
// as a general complaint must keep that change from being sent later.
test('a work order that is opened again as a general complaint gets no asset from an earlier, unanswered change', async () => {
  const order = await openScanner();
  await switchToGeneralAndBack('silent');
  await press('Back to standby');
  fireEvent.changeText(await screen.findByLabelText('Standby Remarks'), 'No connection');
  await press('Ok');
  await untilIdle();
  await press('Back to standby');
  await press('Leave without standby');
  await press('Leave');
  tenant.faults.clear();
  await openBreakdown('analysis', order);
  await press('Start');
  await screen.findByRole('radio', { name: 'General Complaint', checked: true });
  await sendQueued();
  expect(order.columns.AssetTagNo).toBeNull();
});

test("a late answer does not show the scanned asset in another work order's analysis", async () => {
  const [order, other] = reportBreakdowns(tenant.organisation(), 1015, 2) as [WorkOrder, WorkOrder];
  // Both work orders have the same asset, so the page of the second would visibly change if the
  // answer for 001 reached it.
  for (const { columns, analysis } of [order, other]) {
    Object.assign(columns, assetColumns(assetOf('NBP-CHWP-002')));
    analysis.step = 'accepted';
  }
  order.columns.AssetBarcode = null;
  await openList(order);
  await press('Scan & Start');
  // Held before the scan, so that the request is under way when the user leaves.
  const release = tenant.hold('ASSETCHANGE');
  await scan('NBP-CHWP-001');
  await press('Ok');
  await waitFor(() => expect(tenant.asked('ASSETCHANGE')).toHaveLength(1));
  await press('Back');
  // The old asset has no code, so it can't be sent again.
  await press('OK');
  await tap('button', new RegExp(`^Work order ${other.columns.ComplaintNo}`));
  await press('Scan & Start');
  await scan('NBP-CHWP-002');
  await screen.findByRole('button', { name: 'Back to standby' });
  // The answer for 001 arrives while the other work order is selected, and `takeAsset` discards
  // it.
  release();
  await expectAnalysisOf('NBP-CHWP-002');
});

// A refusal returns to the analysis without `showAsset`, which would set the type to '2'. Nothing
// was unanswered before, so no asset is sent again either.
test('a general complaint stays general when a scan is refused', async () => {
  const order = await openScanner();
  await scan('NBP-CHWP-002');
  await expectAnalysisOf('NBP-CHWP-002');
  await tap('radio', 'General Complaint');
  await press('Ok');
  await untilIdle();
  await tap('radio', 'Asset Related');
  await press('Ok');
  await scan('NBP-CHWP-004');
  await press('Ok');
  await untilIdle();
  await dismissMessages();
  await screen.findByRole('radio', { name: 'General Complaint', checked: true });
  expect(order.columns.AssetTagNo).toBeNull();
});

// A replacement clears the findings chosen for the old asset, but the remarks are not among them.
test('changing the asset during the analysis keeps the remarks', async () => {
  await openScanner();
  await scan('NBP-CHWP-002');
  await expectAnalysisOf('NBP-CHWP-002');
  act(() => cdispatch({ type: 'CCMEmpFeedBack', payload: 'Seal worn' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Asset Related' }));
  await press('Ok');
  await scan('NBP-CHWP-001');
  await press('Ok');
  await expectAnalysisOf('NBP-CHWP-001');
  expect(getState().CCMEmpFeedBack).toBe('Seal worn');
});

// The tenant still has 002, so its code is accepted at once. Opening the analysis alone would
// leave the complaint general, which is why `validateCode` goes through `takeAsset` here.
test.each([[{ refuse: 'Locked' }], ['silent']] as const)(
  'a scan brings the asset back after a switch to a general complaint that failed (%j)',
  async (fault) => {
    const order = await openScanner();
    await scan('NBP-CHWP-002');
    await expectAnalysisOf('NBP-CHWP-002');
    tenant.faults.set('ASSETCHANGE', fault);
    fireEvent.press(screen.getByRole('radio', { name: 'General Complaint' }));
    await press('Ok');
    await untilIdle();
    await dismissMessages();
    tenant.faults.clear();
    fireEvent.press(screen.getByRole('radio', { name: 'Asset Related' }));
    await press('Ok');
    await scan('NBP-CHWP-002');
    await screen.findByRole('radio', { name: 'Asset Related', checked: true });
    await expectAnalysisOf('NBP-CHWP-002');
    // A switch to general that was left in the queue would take the asset away again at this
    // point.
    await sendQueued();
    expect(order.columns.AssetTagNo).toBe('NBP-CHWP-002');
  },
);
