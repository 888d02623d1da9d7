import type { CaptureEntryParams, ScannerParams } from '@/shell/navigation/routes';
import { hasValue, isPositive } from '@/shell/store/compare';
import type { InspectionWorkOrderRow, ScannedAsset, WorkOrderRow } from '@/shell/store/records';

export type ScanPurpose = ScannerParams['scanners'];

type NextScreen =
  | 'SelectedAsset'
  | 'BdmAnalysis'
  | 'BdmExecution'
  | 'PpmAnalysis'
  | 'FAAnalysis'
  | 'LogSheetDetails'
  | 'OperationStatusDetails'
  | 'HK_Scan_WO';

type Purpose = {
  /** Where the right code leads. Without it, back to the screen that asked for the scan. */
  next?: NextScreen;
  /** Every code leads on, so there is nothing to type. */
  anyCode?: true;
  /** The tenant's service judges the code, and can give the work order another asset. */
  judgedByService?: true;
  /** The code stands on the building; the asset's own leads back. */
  ofBuilding?: true;
  /** The asset can be reported as missing. */
  canBeMissing?: true;
  /** Where the row with the expected code is, if not with the selected work order. */
  inspection?: 'SelectedIMLSComplaint' | 'SelectedIMOSComplaint';
};

/** What a scan can be for. A purpose that isn't listed compares the code with the asset's, and leads back. */
const purposes: Readonly<Record<string, Purpose>> = {
  home: { next: 'SelectedAsset', anyCode: true },
  Bdmlist: { next: 'BdmAnalysis', judgedByService: true },
  Bdmlistexec: { next: 'BdmExecution' },
  Ppmworkorder: { next: 'PpmAnalysis', canBeMissing: true },
  FAworkorder: { next: 'FAAnalysis', ofBuilding: true },
  InspectionLSWorkorder: { next: 'LogSheetDetails', inspection: 'SelectedIMLSComplaint' },
  InspectionOSWorkorder: { next: 'OperationStatusDetails', inspection: 'SelectedIMOSComplaint' },
  House_Keeping: { next: 'HK_Scan_WO', anyCode: true },
} satisfies Record<ScanPurpose, Purpose>;

export const purposeOf = (name: string): Purpose => purposes[name] ?? {};

export type Decision =
  | { step: 'open'; route: NextScreen; params?: CaptureEntryParams; WOStatusType?: '1' | '2' }
  | { step: 'back'; message?: string }
  /** Ask the service whether the code may be taken. */
  | { step: 'validate' }
  /** Make the code's asset the one of the work order. */
  | { step: 'change' }
  | { step: 'refuse'; message: string; byService?: true };

type Rows = {
  /** The row whose asset is expected. */
  expected: WorkOrderRow | InspectionWorkOrderRow | undefined;
  workOrder: WorkOrderRow | undefined;
};

const lead = (route: NextScreen | undefined): Decision =>
  route ? { step: 'open', route, params: { IsAssetdata: true } } : { step: 'back' };
const refuse = (message: string): Decision => ({ step: 'refuse', message });

/** Codes are the same when their texts are: the service sends some as numbers. Blanks and case count. */
const isCode = (code: string, expected: unknown) => hasValue(expected) && String(expected) === code;

const messages = {
  nothingRead: 'No Data available, Please contact your application administrator',
  nothingTyped: 'Please enter the QR / Barcode number',
  otherRead: 'The scanned QR Code does not match the expected asset for this maintenance task',
  otherCode: 'The scanned QR code does not match the expected asset for this maintenance task',
};

/** Where a code leads that was read by the camera or typed. */
export function decideCode(purpose: string, source: 'camera' | 'typed', code: string, { expected, workOrder }: Rows): Decision {
  const { next, anyCode, judgedByService, ofBuilding } = purposeOf(purpose);
  const typed = source === 'typed';
  if (code === '') return typed ? refuse(messages.nothingTyped) : { step: 'back', message: messages.nothingRead };
  if (anyCode) return next === 'SelectedAsset' ? { step: 'open', route: next } : lead(next);

  const matches = isCode(code, expected?.AssetBarcode);
  if (judgedByService) {
    if (matches) return { step: typed ? 'change' : 'validate' };
    return hasValue(workOrder?.CCMComplaintsAnaAddOnID) ? refuse(messages.otherCode) : { step: 'validate' };
  }
  if (matches) return lead(ofBuilding ? undefined : next);
  if (isCode(code, workOrder?.BuildingCode)) {
    if (ofBuilding) return lead(next);
    if (typed) return { step: 'back' };
  }
  return refuse(typed ? messages.otherCode : messages.otherRead);
}

/** Where a barcode status leads that was chosen in place of a code. */
export function decideStatus(purpose: string, workOrder: WorkOrderRow | undefined, scanned: ScannedAsset | undefined): Decision {
  const { next, judgedByService } = purposeOf(purpose);
  if (!next || !judgedByService) return lead(next);
  const begun = hasValue(workOrder?.CCMComplaintsAnaAddOnID);
  const hasAsset = isPositive(workOrder?.AssetID) || (!begun && isPositive(scanned?.AssetBarcode));
  if (hasAsset) return { step: 'open', route: next, params: { IsAssetdata: true }, WOStatusType: '2' };
  return { step: 'open', route: next, params: begun ? { IsAssetdata: false } : undefined, WOStatusType: '1' };
}

/** How the service judged a code for a breakdown work order. */
export type AssetValidationRow = { AssetCorrect?: unknown; PopUp?: unknown; message?: string | null };

export function decideValidation(row: AssetValidationRow | undefined): 'accepted' | 'replaces' | 'refused' {
  if (String(row?.AssetCorrect) !== '1') return 'refused';
  if (String(row?.PopUp) === '0') return 'accepted';
  return String(row?.PopUp) === '2' ? 'replaces' : 'refused';
}
