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
  /** The screen that a matching code opens. Default: back to the caller. */
  next?: NextScreen;
  /** Any code is accepted, so there is no manual entry. */
  anyCode?: true;
  /** The service validates the code and may assign another asset to the work order. */
  validatedByService?: true;
  /** The building's code is expected; the asset's code goes back. */
  ofBuilding?: true;
  /** The asset can be reported as missing. */
  canBeMissing?: true;
  /** The store field with the expected row, if it is not the selected work order. */
  inspection?: 'SelectedIMLSComplaint' | 'SelectedIMOSComplaint';
};

/** The scan purposes. Any other purpose compares the code with the asset's and goes back. */
const purposes: Readonly<Record<string, Purpose>> = {
  home: { next: 'SelectedAsset', anyCode: true },
  Bdmlist: { next: 'BdmAnalysis', validatedByService: true },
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
  /** Validate the code with the service. */
  | { step: 'validate' }
  /** Assign the scanned asset to the work order. */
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

/** Compares as strings, because the service sends some codes as numbers. Whitespace and case matter. */
const isCode = (code: string, expected: unknown) => hasValue(expected) && String(expected) === code;

const messages = {
  nothingRead: 'No Data available, Please contact your application administrator',
  nothingTyped: 'Please enter the QR / Barcode number',
  otherRead: 'The scanned QR Code does not match the expected asset for this maintenance task',
  otherCode: 'The scanned QR code does not match the expected asset for this maintenance task',
};

/** Decides the next step for a scanned or typed code. */
export function decideCode(purpose: string, source: 'camera' | 'typed', code: string, { expected, workOrder }: Rows): Decision {
  const { next, anyCode, validatedByService, ofBuilding } = purposeOf(purpose);
  const typed = source === 'typed';
  if (code === '') return typed ? refuse(messages.nothingTyped) : { step: 'back', message: messages.nothingRead };
  if (anyCode) return next === 'SelectedAsset' ? { step: 'open', route: next } : lead(next);

  const matches = isCode(code, expected?.AssetBarcode);
  if (validatedByService) {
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

/** Decides the next step for a barcode status chosen instead of a code. */
export function decideStatus(purpose: string, workOrder: WorkOrderRow | undefined, scanned: ScannedAsset | undefined): Decision {
  const { next, validatedByService } = purposeOf(purpose);
  if (!next || !validatedByService) return lead(next);
  const begun = hasValue(workOrder?.CCMComplaintsAnaAddOnID);
  const hasAsset = isPositive(workOrder?.AssetID) || (!begun && hasValue(scanned?.AssetBarcode));
  if (hasAsset) return { step: 'open', route: next, params: { IsAssetdata: true }, WOStatusType: '2' };
  return { step: 'open', route: next, params: begun ? { IsAssetdata: false } : undefined, WOStatusType: '1' };
}

/** The service's validation result for a scanned code. */
export type AssetValidationRow = { AssetCorrect?: unknown; PopUp?: unknown; message?: string | null };

export function decideValidation(row: AssetValidationRow | undefined): 'accepted' | 'replaces' | 'refused' {
  if (String(row?.AssetCorrect) !== '1') return 'refused';
  if (String(row?.PopUp) === '0') return 'accepted';
  return String(row?.PopUp) === '2' ? 'replaces' : 'refused';
}
