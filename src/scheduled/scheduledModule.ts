import type { PhotoSpec } from '@/capture/photos/photoSpec';
import type { WorkOrderListParams } from '@/shell/navigation/routes';
import type { WorkOrderRow } from '@/shell/store/records';

import type { WorkRecordForm } from './workRecord';

/** What all pages of one scheduled module share. Each page takes a small record of its own beside it. */
export type ScheduledModule = {
  /** The module of the current work (`useWork`). */
  name: string;
  statusid: WorkOrderListParams['statusid'];
  /** The header of every page. */
  title(row: WorkOrderRow | undefined): string;
  routes: {
    list: 'PPMListitem' | 'HouseKeepingListitem' | 'ServiceBasedListitem';
    checklist: 'PpmAnalysis' | 'HouseKeepingAnalysis' | 'ServiceBasedAnalysis';
    details: 'PPMDetails' | 'HouseKeepingDetails' | 'ServiceBasedDetails';
    occupant: 'PPMOccupantDetails' | 'HouseKeepingOccupantDetails' | 'ServiceBasedOccupantDetails';
    upload: 'PPMUpload' | 'HouseKeepingUpload' | 'ServiceBasedUpload';
  };
  /** Columns of the work order's row. */
  columns: {
    key: string;
    /** The technician record of a work order that was started before; null in a new one. */
    recordId: string;
    /** Is 1 when the occupant is asked for feedback. */
    asksOccupant: string;
  };
  /** The store fields that hold what was entered. */
  fields: {
    remarks: 'PPMEmpFeedBack' | 'Service_Based_EmpFeedBack';
    occupantRemarks: 'CCMFeedBack' | 'Service_Based_Occupant_Remark';
    rating: 'CCMRatings' | 'Service_Based_Ratings';
  };
  /** The photos and signatures of the technician record. */
  media: PhotoSpec<'before' | 'after'>;
  record: WorkRecordForm;
};
