/*
 * Describes to the shared upload how an operation status is saved, approved and summarised.
 */
import { isPositive } from '@/shell/store/compare';
import { summaryLine } from '@/steps/upload/UploadSummary';

import { inspectionApproval, type UploadSpec } from '../uploadSpec';
import { operationStatusRecord } from './record';

/**
 * A change to one of these fields after a save counts as a correction. The remarks of the readings
 * page are left out, as the record doesn't carry them.
 */
const entries = [
  'InspectionOSTechRemark',
  'InspectionOSStartValue',
  'InspectionOSEndValue',
  'InspectionOSActionTaken',
  'SwitchOSCheckStatus',
] as const;

export const operationStatusUpload: UploadSpec = {
  savePath: 'FP1022S1/',
  record: operationStatusRecord,
  entries,
  // A row with a detail ID, such as 91, already has its record, and p1 sends that ID along. Saving
  // then needs no question about a second record.
  addsRecord: (row) => !isPositive(row.DSMCreationStatusDetailIDPK),
  approval: inspectionApproval(1022, 21, 'OSINSPECTIONAPPROVALCHECKING'),
  documentColumn: 'DSMWoIDPK',
  titles: { barcode: 'Barcode / RFID :', after: 'Attend Picture : ', signature: 'Tech.Signature : ' },
  readings: ({ SwitchOSCheckStatus }) => ({ title: 'Status List :', lines: [summaryLine(SwitchOSCheckStatus, 'OK', 'Not OK')] }),
};
