/*
 * Describes housekeeping to the shared scheduled-work pages: its routes, columns, form fields,
 * photo lists and record builder. The housekeeping screens pass this one object on, so a name
 * changed here reaches them together.
 */
import { houseKeepingRecord } from '@/scheduled/houseKeepingRecords';
import { afterPhotos, beforePhotos } from '@/scheduled/photoLists';
import type { ScheduledModule } from '@/scheduled/scheduledModule';

/**
 * In the photo lists the shared defaults are spread first, so the values written after them win.
 * Before and after photos need different fields and codes to stay apart.
 */
export const houseKeepingModule: ScheduledModule = {
  name: 'houseKeeping',
  statusid: 'HouseKeepingworkorder',
  // Without a row, or without a number in it, the title is empty.
  title: (row) => String(row?.SSCreWorkOrder ?? ''),
  routes: {
    list: 'HouseKeepingListitem',
    checklist: 'HouseKeepingAnalysis',
    details: 'HouseKeepingDetails',
    occupant: 'HouseKeepingOccupantDetails',
    upload: 'HouseKeepingUpload',
  },
  columns: { key: 'PPMSSCreationWorkOrderIDPK', recordId: 'PPMSSTechAddOnIDPK', asksOccupant: 'HKOccupant' },
  fields: { remarks: 'PPMEmpFeedBack', occupantRemarks: 'CCMFeedBack', rating: 'CCMRatings' },
  media: {
    form: 914,
    lists: {
      before: {
        ...beforePhotos,
        field: 'housekeepingcardnumvalue',
        code: '13',
        prefix: 'Housekeeping_Before_',
        title: 'SS Before Images',
        toAlbum: true,
      },
      after: {
        ...afterPhotos,
        field: 'housekeepingcardnumvalueafter',
        code: '14',
        prefix: 'Housekeeping_After_',
        title: 'SS After Images',
        removeTitle: 'Remove Asset Image',
      },
    },
    signatures: { 21: '5', 22: '6' },
  },
  record: houseKeepingRecord,
};
