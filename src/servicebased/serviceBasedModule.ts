/*
 * Describes service-based work orders to the shared scheduled pages: routes, key columns, form
 * field names, photo lists and the builder of the technician record. The screens of this folder
 * pass the same object on, so a change here reaches them all.
 */
import { afterPhotos, beforePhotos } from '@/scheduled/photoLists';
import type { ScheduledModule } from '@/scheduled/scheduledModule';

import { serviceBasedRecord } from './serviceBasedRecord';

/**
 * The signatures map 16 to '7' and 17 to '8', the pairs that the details and occupant screens pass
 * as ImgCode and value. The photo lists spread their defaults first, so the keys below them win.
 */
export const serviceBasedModule: ScheduledModule = {
  name: 'serviceBased',
  statusid: 'ServiceBasedworkorder',
  // A missing row or number gives '' and not the text 'undefined'.
  title: (row) => String(row?.SBCreWorkOrder ?? ''),
  routes: {
    list: 'ServiceBasedListitem',
    checklist: 'ServiceBasedAnalysis',
    details: 'ServiceBasedDetails',
    occupant: 'ServiceBasedOccupantDetails',
    upload: 'ServiceBasedUpload',
  },
  columns: { key: 'PPMSBCreationWorkOrderIDPK', recordId: 'PPMSBTechAddOnIDPK', asksOccupant: 'SBOccupant' },
  fields: { remarks: 'Service_Based_EmpFeedBack', occupantRemarks: 'Service_Based_Occupant_Remark', rating: 'Service_Based_Ratings' },
  media: {
    form: 910,
    lists: {
      before: {
        ...beforePhotos,
        field: 'servicebasedcardnumvalue',
        code: '18',
        prefix: 'Servicebased_Before_',
        title: 'SB Before Images',
        toAlbum: true,
      },
      after: {
        ...afterPhotos,
        field: 'servicebasedcardnumvalueafter',
        code: '19',
        prefix: 'Servicebased_After_',
        title: 'SB After Images',
        removeTitle: 'Remove Asset Image',
      },
    },
    signatures: { 16: '7', 17: '8' },
  },
  record: serviceBasedRecord,
};
