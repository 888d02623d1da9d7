/*
 * Runs the real scanner against the test tenant and checks the store, the page reached and the
 * requests sent. Each test opens the scanner through openScanner, then shows the camera a code or
 * types one. Many tests hold or delay an answer, because what matters is where the user is when it
 * arrives.
 */
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { reportBreakdowns } from '@tenant/modules/breakdown/data';
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CameraView } from 'expo-camera';

import { openRoute } from '@/shell/navigation';
import type { ScannerParams } from '@/shell/navigation/routes';
import { cdispatch, getState } from '@/shell/store';

import { Scanner } from './Scanner';

const tenant = useTenant();

/**
 * Only the scanner is the real page. The others exist so that a test can tell by the heading where
 * the scanner has led.
 */
const routes = [
  { name: 'home', getComponent: page('Home') },
  { name: 'Scanner', getComponent: () => Scanner },
  { name: 'BdmAnalysis', getComponent: page('Analysis') },
  { name: 'PpmAnalysis', getComponent: page('Checklist') },
  { name: 'LogSheetDetails', getComponent: page('Inspection') },
] as const;

/** Opens the scanner over home, for ravi's breakdown of chilled water pump 2. */
async function openScanner(params: ScannerParams) {
  await signIn(tenant, 'ravi');
  const [order] = reportBreakdowns(tenant.organisation(), 1015, 1);
  // The work order's own asset is pump 2, so code NBP-CHWP-002 is the expected one and
  // NBP-CHWP-001 asks for a replacement.
  Object.assign(order!.columns, assetColumns(assetOf('NBP-CHWP-002')));
  await openPhone([{ name: 'home' }, { name: 'Scanner', params }], routes);
  act(() => {
    // A copy, so that a change of the asset at the tenant doesn't reach the store by itself.
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ ...order!.columns }] });
    cdispatch({ type: 'CCMRootcausenames', payload: [{ name: 'Worn seal' }] });
    // Asset 501 and the root cause stand for findings made before the scan; the tests check
    // whether they survive it.
    cdispatch({ type: 'Complaint_AssetID', payload: 501 });
  });
  return order!;
}

const heading = async (name: string) => {
  await screen.findByRole('heading', { name });
  // Lets updates that are still queued finish before the test reads the store.
  await act(async () => {});
};
const show = async (code: string) => {
  // The camera may appear only after some renders, so it is waited for before the scan event is
  // fired.
  const camera = await waitFor(() => screen.UNSAFE_getByType(CameraView));
  await act(async () => void fireEvent(camera, 'barcodeScanned', { data: code }));
};

test("replacing the work order's asset clears the findings for the old one", async () => {
  await openScanner({ scanners: 'Bdmlist' });
  await show('NBP-CHWP-001');
  await press('Ok');
  await heading('Analysis');
  const { WOStatusType, Complaint_AssetID, ScannedAssetData, CCMRootcausenames } = getState();
  // The asset id moves from 501 to 510 and the root causes are emptied, as they described the old
  // asset.
  expect([WOStatusType, Complaint_AssetID, ScannedAssetData[0]?.AssetTagNo, CCMRootcausenames]).toEqual(['2', 510, 'NBP-CHWP-001', []]);
});

test('a refused replacement is reported, then work continues with the old asset', async () => {
  await openScanner({ scanners: 'Bdmlist' });
  await show('NBP-CHWP-004');
  await press('Ok');
  expect(await screen.findByText(/Chilled water pump 4 is scrapped/)).toBeVisible();
  await press('OK');
  await heading('Analysis');
  const { Complaint_AssetID, ScannedAssetData, CCMRootcausenames } = getState();
  // Nothing was replaced: id 501 and the root cause are kept, and no scanned asset is recorded.
  expect([Complaint_AssetID, ScannedAssetData, CCMRootcausenames]).toEqual([501, [], [{ name: 'Worn seal' }]]);
});

test('without a response the scanner reports it and stays open; a response after leaving opens nothing', async () => {
  await openScanner({ scanners: 'Bdmlist' });
  tenant.faults.set('ASSETVALIDATE', 'silent');
  await show('NBP-CHWP-002');
  expect(await screen.findByText(/No response from the server/)).toBeVisible();

  // From here the answer does come, but late enough for the user to leave first.
  tenant.faults.set('ASSETVALIDATE', { late: 300 });
  await press('Enter QR / Barcode');
  fireEvent.changeText(screen.getByLabelText('Enter QR / Barcode number'), 'NBP-CHWP-001');
  await press('Next');
  // Two Back buttons can be present; the last one closes the typing sheet, and the next press
  // leaves the scanner.
  fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  await press('Back');
  await heading('Home');
  // Waits 600 ms, longer than the delay of 300, so the late answer has come by the time the
  // absence of the question is checked.
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)));
  expect(screen.queryByText(/replace this Asset/)).toBeNull();
});

test('switching to typing drops the confirmation for the previously scanned code', async () => {
  await openScanner({ scanners: 'Bdmlist' });
  tenant.faults.set('ASSETVALIDATE', { late: 300 });
  await show('NBP-CHWP-001');
  expect(screen.getByLabelText('Checking the code')).toBeVisible();
  // Pressed while the code is still being checked, so its answer comes when the user is already
  // typing.
  await press('Enter QR / Barcode');
  await act(() => new Promise((resolve) => setTimeout(resolve, 600)));
  expect(screen.queryByText(/replace this Asset/)).toBeNull();
  // The abandoned check must not leave the typing sheet locked.
  expect(screen.getByRole('button', { name: 'Next' })).toBeEnabled();
});

test('an empty code is marked; a barcode status instead of it continues, and is kept for the checklist', async () => {
  await openScanner({ scanners: 'Ppmworkorder' });
  await press('Enter QR / Barcode');
  await press('Next');
  await press('OK');
  // After the message is closed the field itself still tells what is missing.
  expect(screen.getByLabelText('Enter QR / Barcode number')).toHaveProp('accessibilityHint', 'Please enter the QR / Barcode number');
  await press('Select Status');
  fireEvent.press(await screen.findByRole('option', { name: 'Asset out of reach' }));
  await press('Next');
  await heading('Checklist');
  // The chosen status takes the place of a code, and the checklist reads its PPMStatusIDPK when it
  // claims the work.
  expect(getState().BarCodeStatusID).toEqual([{ PPMStatusIDPK: 3, StatusName: 'Asset out of reach' }]);
});

test('a status chosen earlier is forgotten when the scanner is opened again', async () => {
  await openScanner({ scanners: 'Bdmlist' });
  act(() => cdispatch({ type: 'BarCodeStatusID', payload: [{ PPMStatusIDPK: 3, StatusName: 'Asset out of reach' }] }));
  act(() => openRoute('BdmAnalysis'));
  act(() => openRoute('Scanner', { scanners: 'Bdmlist', nav: 'bdm' }));
  // A status left over from the earlier visit would otherwise be sent with work whose code was
  // scanned.
  expect(getState().BarCodeStatusID).toEqual([]);
});

test('a replacement answered after Back is taken back', async () => {
  const order = await openScanner({ scanners: 'Bdmlist' });
  // Keeps the replacement unanswered, so that Back is pressed while its outcome is unknown.
  const release = tenant.hold('ASSETCHANGE');
  await show('NBP-CHWP-001');
  await press('Ok');
  await press('Back');
  release();
  // The first request made the replacement; the second one puts the old asset back.
  await waitFor(() => expect(tenant.asked('ASSETCHANGE')).toHaveLength(2));
  await heading('Home');
  // A value here means the work order has been reloaded, so the comparison below doesn't read the
  // store too early.
  await waitFor(() => expect(getState().WorkOrderReloaded).not.toBe(''));
  // Tenant and phone must agree on the old asset; checking one side alone would miss a
  // half-finished return.
  expect([order.columns.AssetTagNo, getState().ScannedAssetData[0]?.AssetTagNo]).toEqual(['NBP-CHWP-002', 'NBP-CHWP-002']);
});

test('a replacement answered after the switch to typing is shown', async () => {
  const order = await openScanner({ scanners: 'Bdmlist', nav: 'bdm' });
  const release = tenant.hold('ASSETCHANGE');
  await show('NBP-CHWP-001');
  await press('Ok');
  await press('Enter QR / Barcode');
  release();
  // Switching to typing stays within the scanner, so the answer still counts and reaches the
  // store.
  await waitFor(() => expect(getState().ScannedAssetData).toMatchObject([{ AssetTagNo: 'NBP-CHWP-001' }]));
  fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  await press('Back');
  await heading('Analysis');
  // A single request shows that, unlike after Back, the replacement was not taken back.
  expect([order.columns.AssetTagNo, tenant.asked('ASSETCHANGE').length]).toEqual(['NBP-CHWP-001', 1]);
});

test("an inspection expects its own asset's code, not the selected work order's", async () => {
  await openScanner({ scanners: 'InspectionLSWorkorder' });
  // Inspections keep their row in a separate store field. The breakdown selected by openScanner
  // stays in place, so reading the wrong field would accept pump 2.
  act(() => cdispatch({ type: 'SelectedIMLSComplaint', payload: [{ AssetBarcode: 'METER-7' }] }));
  await show('NBP-CHWP-002');
  expect(screen.getByText(/does not match the expected asset/)).toBeVisible();
  await press('Enter QR / Barcode');
  // The same expected code applies to typing as to the camera.
  fireEvent.changeText(screen.getByLabelText('Enter QR / Barcode number'), 'METER-7');
  await press('Next');
  await heading('Inspection');
});
