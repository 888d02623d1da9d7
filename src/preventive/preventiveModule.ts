/*
 * Describes preventive work orders to the shared scheduled pages: route names, the columns that
 * hold the keys, the store fields, the media lists and the record builder.
 */
import { afterPhotos, beforePhotos } from '@/scheduled/photoLists';
import type { ScheduledModule } from '@/scheduled/scheduledModule';

import { preventiveRecord } from './preventiveRecord';

/**
 * Form 784 and signature 11 with value '3' also stand in technicianSignature, and the form in
 * preventiveRecord; change them together.
 */
export const preventiveModule: ScheduledModule = {
  name: 'preventive',
  statusid: 'Ppmworkorder',
  // Without a row or a work order number the title reads PPM-0.
  title: (row) => `PPM-${row?.WorkOrder ?? 0}`,
  routes: { list: 'PPMListitem', checklist: 'PpmAnalysis', details: 'PPMDetails', occupant: 'PPMOccupantDetails', upload: 'PPMUpload' },
  columns: { key: 'PPMCreationAssetIDPK', recordId: 'PPMCreationTechAddOnIDPK', asksOccupant: 'PPMOccupantDetails' },
  fields: { remarks: 'PPMEmpFeedBack', occupantRemarks: 'CCMFeedBack', rating: 'CCMRatings' },
  media: {
    form: 784,
    lists: {
      before: { ...beforePhotos, field: 'ppmcardnumvalue', code: '8', prefix: 'Before_', title: 'PPM Before Images' },
      after: { ...afterPhotos, field: 'ppmcardnumvalueafter', code: '9', prefix: 'After_', title: 'PPM After Images' },
    },
    signatures: { 11: '3', 12: '4', 26: '13' },
    video: 'GetPPMVideo',
  },
  record: preventiveRecord,
};
