import { sameId } from '@/shell/store/compare';
import { summaryLine } from '@/steps/upload/UploadSummary';

import { loadInspections } from '../requests';
import { inspectionApproval, type UploadSpec } from '../uploadSpec';
import { logSheet } from './logSheet';
import { logSheetWorkRecord } from './records';

export const logSheetUpload: UploadSpec = {
  savePath: 'FP1020S1/',
  record: logSheetWorkRecord,
  entries: ['InspectionLSTechRemark', 'SwitchLSCheckStatus'],
  // The form has no seek, but a stored record closes its work order in the list.
  findStored: async ({ DSMCreationAssetIDPK: id }) => {
    const list = await loadInspections(logSheet);
    return { ...list, rows: list.rows.filter((row) => sameId(row.DSMCreationAssetIDPK, id) && row.WOStatus === 'CLOSED') };
  },
  approval: inspectionApproval(1020, 22, 'LSINSPECTIONAPPROVALCHECKING'),
  documentColumn: 'DSMWoID',
  titles: { barcode: 'Barcode / RFID', after: 'Attend Picture', signature: 'Tech.Signature' },
  readings: ({ InspectionLSParameterDetails: { length } }) => ({
    title: 'Parameter List',
    lines: [summaryLine(length > 0, `1. Total Parameter List (${length})`)],
  }),
  cleared: [
    'LogSheetBeforeImage',
    'LogSheetAfterImage',
    'InspectionLSTechSign',
    'InspectionLSTechSignDrag',
    'InspectionLSTechRemark',
    'SwitchLSCheckStatus',
    'InspectionLSCurrentReading',
    'InspectionLSRemark',
  ],
};
