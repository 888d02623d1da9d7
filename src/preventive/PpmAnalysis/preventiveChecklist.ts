/*
 * Describes the preventive checklist as data and small callbacks for the shared checklist page:
 * which columns to read, how work is claimed, how photos are stored and where lines are saved. The
 * page calls lineRecord to turn a line into the record sent to savePath, so the column names here
 * and there must agree.
 */
import { linePhoto, type ChecklistSpec } from '@/scheduled/ChecklistPage/checklistSpec';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { shortEntries } from '@/steps/checklist/CheckpointDialog';

import { lineRecord } from './lineRecords';

/**
 * Shared by camera and library, so both refuse a further photo with the same message.
 */
const full = { alert: 'maximum 1 images allowed' };

export const preventiveChecklist: ChecklistSpec = {
  cardRows: [
    { icon: { name: 'tag-outline' }, title: 'Tag NO ', column: 'AssetTagNo' },
    { icon: { name: 'barcode' }, title: 'Barcode / QR ', column: 'AssetBarcode' },
    { icon: { font: 'material', name: 'tab-unselected' }, title: 'Division ', column: 'DivisionName' },
  ],
  // p2 is the barcode status picked in the scanner instead of a code. When a code was scanned the
  // list is empty and p2 is undefined.
  claim: () => ({ kind: 'WorkInProcess', column: 'PPMWORKINPROCESS', p2: getState().BarCodeStatusID[0]?.PPMStatusIDPK }),
  // The rating starts at '0', and a row without an asset gives an empty id instead of undefined.
  initialFields: (row) => ({ CCMRatings: '0', Complaint_AssetID: (row.AssetID ?? '') as Id }),
  resumeColumns: {
    remarks: 'TechRemarks',
    name: 'PPMOccupantName',
    email: 'PPMOccupEmail',
    contact: 'PPMOccupContactNo',
    occupantRemarks: 'PPMOccupantRemarks',
    rating: 'PPMOccupantRating',
  },
  kind: 'PPMCREATIONASSETDETAILID',
  columns: {
    id: 'PPMCreationAssetDetIDPK',
    name: 'CheckPointName',
    status: 'PPMCheckStatusID',
    value: 'CheckPointsValue',
    remarks: 'ChkPointsTechRemarks',
    mandatory: 'IsMandatory',
    range: { min: 'ChkPointsLow', max: 'ChkPointsPPMHigh' },
    remarksCountAsAdded: true,
  },
  dialog: shortEntries,
  linePhoto: {
    form: 470,
    lists: {
      line: {
        ...linePhoto,
        field: 'checklistimage',
        code: '10',
        prefix: 'CheckListImage_',
        full: { camera: full, library: full },
        detailed: ['camera'],
      },
    },
    emptyAnswerClears: true,
  },
  savePath: 'FP470S1/',
  lineRecord,
  countField: 'CheckListDataCount',
  acceptedField: 'PPMCheckpoints',
  standby: { kind: 'PPMSTANDBY', time: () => formatDateTime() },
};
