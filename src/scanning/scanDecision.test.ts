/*
 * Checks the decisions of scanDecision without a screen or a service: what follows a code, a
 * chosen barcode status or the service's validation row. The first table runs each row twice, once
 * as a camera read and once as typed input, with one work order serving both as the expected row
 * and as the selected one. The later tests separate those two rows and cover empty codes.
 */
import type { WorkOrderRow } from '@/shell/store/records';

import { decideCode, decideStatus, decideValidation } from './scanDecision';

/**
 * AssetBarcode is a number while codes arrive as strings, so a match with own depends on the
 * string comparison in isCode.
 */
const order = { ComplaintIDPK: 7, AssetBarcode: 2007781200306, BuildingCode: 'NBP-A', CCMComplaintsAnaAddOnID: null };
const begun = { ...order, CCMComplaintsAnaAddOnID: 70_007 };
const own = '2007781200306';
/**
 * The two refusals differ only in "Code" and "code". Typed input gets the second, and so does a
 * camera read for Bdmlist.
 */
const wrongRead = 'The scanned QR Code does not match the expected asset for this maintenance task';
const wrongCode = 'The scanned QR code does not match the expected asset for this maintenance task';

/** Reduces a decision to its route, message or step. */
const told = (decision: ReturnType<typeof decideCode>) =>
  decision.step === 'open' ? decision.route : decision.step === 'refuse' ? decision.message : decision.step;

// The row with a null barcode and the code 'null' guards the hasValue check: String(null) alone
// would equal that code and open the page.
test.each<[purpose: string, WorkOrderRow | undefined, code: string, read: string, typed: string]>([
  ['home', undefined, 'ANY', 'SelectedAsset', 'SelectedAsset'],
  ['House_Keeping', undefined, 'ANY', 'HK_Scan_WO', 'HK_Scan_WO'],
  ['Bdmlist', order, own, 'validate', 'change'],
  ['Bdmlist', order, 'OTHER', 'validate', 'validate'],
  ['Bdmlist', begun, own, 'validate', 'change'],
  ['Bdmlist', begun, 'OTHER', wrongCode, wrongCode],
  ['Bdmlistexec', order, own, 'BdmExecution', 'BdmExecution'],
  ['Bdmlistexec', order, ` ${own}`, wrongRead, wrongCode],
  ['Ppmworkorder', order, own, 'PpmAnalysis', 'PpmAnalysis'],
  ['Ppmworkorder', order, 'NBP-A', wrongRead, 'back'],
  ['Ppmworkorder', { ...order, AssetBarcode: null }, 'null', wrongRead, wrongCode],
  ['FAworkorder', order, 'NBP-A', 'FAAnalysis', 'FAAnalysis'],
  ['FAworkorder', order, own, 'back', 'back'],
  ['FAworkorder', order, 'nbp-a', wrongRead, wrongCode],
  ['InspectionLSWorkorder', undefined, own, wrongRead, wrongCode],
  ['any other purpose', order, own, 'back', 'back'],
  ['any other purpose', order, 'OTHER', wrongRead, wrongCode],
])('%s with %j: %s', (purpose, workOrder, code, read, typed) => {
  const rows = { expected: workOrder, workOrder };
  expect([told(decideCode(purpose, 'camera', code, rows)), told(decideCode(purpose, 'typed', code, rows))]).toEqual([read, typed]);
});

test('an inspection expects its own asset, whatever work order was selected before', () => {
  // The two barcodes differ, so comparing with workOrder instead of expected would swap the two
  // results below.
  const rows = { expected: { AssetBarcode: 'METER-9' }, workOrder: order };
  expect(told(decideCode('InspectionOSWorkorder', 'camera', 'METER-9', rows))).toBe('OperationStatusDetails');
  expect(told(decideCode('InspectionOSWorkorder', 'camera', own, rows))).toBe(wrongRead);
});

test('an empty scan goes back; an empty typed code shows a prompt', () => {
  const rows = { expected: order, workOrder: order };
  // The empty code is handled before the purpose's own rules, so even home, which accepts any
  // code, goes back.
  expect(decideCode('home', 'camera', '', rows)).toMatchObject({ step: 'back', message: expect.stringContaining('No Data available') });
  expect(told(decideCode('Bdmlist', 'typed', '', rows))).toBe('Please enter the QR / Barcode number');
});

// WOStatusType is '2' with an asset and '1' without. A scanned barcode counts as the asset until
// the order has begun; afterwards AssetID must be positive, so 0 gives '1' despite the scan.
test.each([
  ['Ppmworkorder', order, undefined, { route: 'PpmAnalysis', params: { IsAssetdata: true } }],
  ['Bdmlist', order, undefined, { route: 'BdmAnalysis', params: undefined, WOStatusType: '1' }],
  ['Bdmlist', order, { AssetBarcode: '7781300102' }, { params: { IsAssetdata: true }, WOStatusType: '2' }],
  ['Bdmlist', order, { AssetBarcode: 'NBP-CHWP-001' }, { params: { IsAssetdata: true }, WOStatusType: '2' }],
  ['Bdmlist', { ...order, AssetID: '503' }, undefined, { params: { IsAssetdata: true }, WOStatusType: '2' }],
  ['Bdmlist', { ...begun, AssetID: 0 }, { AssetBarcode: '7781300102' }, { params: { IsAssetdata: false }, WOStatusType: '1' }],
  ['Bdmlist', { ...begun, AssetID: 503 }, undefined, { params: { IsAssetdata: true }, WOStatusType: '2' }],
] as const)('a barcode status for %s with %j and scanned %j', (purpose, workOrder, scanned, expected) => {
  expect(decideStatus(purpose, workOrder, scanned)).toMatchObject(expected);
});

// Numbers and text are equally valid, because both fields are compared as strings. A null PopUp
// becomes 'null', which is neither '0' nor '2'.
test.each([
  [{ AssetCorrect: 1, PopUp: 0 }, 'accepted'],
  [{ AssetCorrect: '1', PopUp: '2' }, 'replaces'],
  [{ AssetCorrect: 1, PopUp: null }, 'refused'],
  [{ AssetCorrect: 0, PopUp: 0 }, 'refused'],
  [undefined, 'refused'],
])('the service answers %j: %s', (row, verdict) => {
  expect(decideValidation(row)).toBe(verdict);
});
