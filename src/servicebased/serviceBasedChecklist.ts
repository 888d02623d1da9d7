/*
 * Configures the shared checklist page for service-based work orders: the columns a line is read
 * from, the photo it takes, and the path and record it is saved with. The record itself comes from
 * serviceBasedLineRecord.
 */
import { linePhoto, type ChecklistSpec } from '@/scheduled/ChecklistPage/checklistSpec';
import { getState } from '@/shell/store';
import { longEntries } from '@/steps/checklist/CheckpointDialog';

import { serviceBasedLineRecord } from './serviceBasedLineRecord';

/**
 * Inside linePhoto the shared defaults are spread first, so the keys written after them win.
 * standby.time is a function because WOStartTime has to be read from the store when it is needed;
 * a plain value would keep what the store held at load.
 */
export const serviceBasedChecklist: ChecklistSpec = {
  cardRows: [{ icon: { name: 'bookmark-outline' }, title: 'Service Type', column: 'ServiceTypeName' }],
  claim: () => ({ kind: 'SBWORKINPROCESS', column: 'PPMSBWORKINPROCESS' }),
  initialFields: () => ({}),
  resumeColumns: {
    remarks: 'PPMSBTechRemarks',
    name: 'PPMSBOccupantName',
    email: 'PPMSBOccupEmail',
    contact: 'PPMSBOccupContactNo',
    occupantRemarks: 'PPMSBOccupantRemarks',
    rating: 'PPMSBOccupantRating',
  },
  kind: 'PPMSBWorkOrderDetailID',
  columns: {
    id: 'PPMSBWorkOrderDetIDPK',
    name: 'CheckPointName',
    status: 'PPMCheckStatusID',
    value: 'SBValue',
    remarks: 'SBTechRemarks',
    mandatory: 'IsSBMandatory',
    range: { min: 'SBMin', max: 'SBMax' },
  },
  dialog: longEntries,
  linePhoto: {
    form: 495,
    lists: {
      line: {
        ...linePhoto,
        field: 'checklistimage',
        code: '20',
        prefix: 'Servicebased_Checklist_',
        full: { camera: { alert: 'maximum 1 images allowed' }, library: { alert: 'only one images allowed' } },
        detailed: ['camera'],
        toAlbum: true,
      },
    },
  },
  savePath: 'FP495S1/',
  lineRecord: serviceBasedLineRecord,
  countField: 'SBCheckListDataCount',
  standby: { kind: 'PPMSBSTANDBY', time: () => getState().WOStartTime },
};
