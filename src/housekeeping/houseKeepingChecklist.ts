/*
 * Describes the housekeeping checklist to the shared page: which columns hold a line's values, how
 * its photo is taken and where the lines are saved. The functions in it run when the page calls
 * them, so the standby time is read from the store at that moment and not at load.
 */
import { linePhoto, type ChecklistSpec } from '@/scheduled/ChecklistPage/checklistSpec';
import { houseKeepingLineRecord } from '@/scheduled/houseKeepingRecords';
import { getState } from '@/shell/store';
import { longEntries } from '@/steps/checklist/CheckpointDialog';

export const houseKeepingChecklist: ChecklistSpec = {
  cardRows: [{ icon: { name: 'bookmark-outline' }, title: 'Spot Code', column: 'SpotCode' }],
  claim: () => ({ kind: 'SSWORKINPROCESS', column: 'PPMSSWORKINPROCESS' }),
  // The rating starts as the text '0', in the same field that the module names as `rating`.
  initialFields: () => ({ CCMRatings: '0' }),
  resumeColumns: {
    remarks: 'PPMSSTechRemarks',
    name: 'PPMSSOccupantName',
    email: 'PPMSSOccupEmail',
    contact: 'PPMSSOccupContactNo',
    occupantRemarks: 'PPMSSOccupantRemarks',
    rating: 'PPMSSOccupantRating',
  },
  kind: 'PPMSSWorkOrderDetailID',
  columns: {
    id: 'PPMSSWorkOrderDetIDPK',
    name: 'CheckPointName',
    status: 'PPMCheckStatusID',
    value: 'SSCreDetValue',
    remarks: 'SSCreDetEmpRemarks',
    mandatory: 'IsSSCreDetMandatory',
    range: { min: 'SSCreDetMin', max: 'SSCreDetMax' },
    blankValueIsEmpty: true,
  },
  dialog: longEntries,
  linePhoto: {
    form: 522,
    lists: {
      line: {
        ...linePhoto,
        field: 'checklistimagehousekeeping',
        code: '15',
        prefix: 'Housekeeping_Checklist_',
        full: { camera: { alert: 'maximum 1 images allowed' }, library: { alert: 'only one images allowed' } },
        detailed: ['camera'],
        toAlbum: true,
      },
    },
  },
  savePath: 'FP522S1/',
  // `bulk` becomes a boolean: 0 gives false, other values give true. The rest of the stamp is
  // passed on as it is.
  lineRecord: (row, { bulk, ...stamp }) => houseKeepingLineRecord(row, { isBulk: bulk !== 0, ...stamp }),
  countField: 'HKCheckListDataCount',
  standby: { kind: 'PPMSSSTANDBY', time: () => getState().WOStartTime },
};
