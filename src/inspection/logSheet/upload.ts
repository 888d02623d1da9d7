/*
 * Describes to the shared upload how a log sheet is saved, approved and summarised.
 */
import { summaryLine } from '@/steps/upload/UploadSummary';

import { inspectionApproval, type UploadSpec } from '../uploadSpec';
import { logSheetWorkRecord } from './records';

export const logSheetUpload: UploadSpec = {
  savePath: 'FP1020S1/',
  record: logSheetWorkRecord,
  entries: ['InspectionLSTechRemark', 'SwitchLSCheckStatus'],
  // Every save of form 1020 counts as a new record, so saveRecord asks before it sends a changed
  // log sheet again.
  addsRecord: () => true,
  approval: inspectionApproval(1020, 22, 'LSINSPECTIONAPPROVALCHECKING'),
  documentColumn: 'DSMWoID',
  titles: { barcode: 'Barcode / RFID', after: 'Attend Picture', signature: 'Tech.Signature' },
  // The line is marked by whether any parameters are loaded, not by whether they have readings.
  readings: ({ InspectionLSParameterDetails: { length } }) => ({
    title: 'Parameter List',
    lines: [summaryLine(length > 0, `1. Total Parameter List (${length})`)],
  }),
};
