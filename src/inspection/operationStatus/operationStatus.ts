/*
 * Configures the shared inspection pages for operation statuses: queries, routes, store fields,
 * photos and signature. The pages take this object as their kind and look up names in it instead
 * of knowing the store fields themselves. Several values occur twice and must change together: the
 * three photo fields in photos and discarded, and signature code 35 with slot 11 in photos and
 * signature.
 */
import { cleanText } from '@/shell/service/cleanText';

import type { InspectionKind } from '../kind';
import { photoLists } from '../photos';

/**
 * The route names must equal the keys of operationStatusPages. The remark is cleaned with
 * cleanText here just as the record of form 1022 cleans it, so both send the same text.
 */
export const operationStatus: InspectionKind = {
  name: 'Operation Status',
  picture: 'operation-status',
  countQuery: 'INSPECTIONOPERATIONSTATUSLISTOFWOCOUNT',
  listQuery: 'INSPECTIONOPERATIONSTATUSLISOFWORKORDERDEATILS',
  scanPurpose: 'InspectionOSWorkorder',
  routes: {
    list: 'OperationStatusLogList',
    arrival: 'OperationStatusDetails',
    readings: 'OperationStatusParameterDetails',
    completion: 'OperationStatusOccupantDetails',
    upload: 'OperationStatusUpload',
    sampleDetails: 'OperationStatusWODetails',
  },
  fields: {
    selected: 'SelectedIMOSComplaint',
    all: 'OperationalStatusALLWOList',
    open: 'OperationalStatusOPENWOList',
    closed: 'OperationalStatusCLOSEDWOList',
    remark: 'InspectionOSTechRemark',
    signature: 'InspectionOSTechSign',
    signed: 'InspectionOSTechSignDrag',
  },
  photos: {
    form: 1022,
    lists: photoLists({
      arrival: { field: 'OperationalStatusArrivedAtSiteImage', code: '46', prefix: 'OperationStatus_ATS_' },
      before: { field: 'OperationalStatusBeforeImage', code: '33', prefix: 'OperationStatus_Before_' },
      after: { field: 'OperationalStatusAfterImage', code: '34', prefix: 'OperationStatus_After_' },
    }),
    signatures: { 35: '11' },
    emptyAnswerClears: true,
  },
  signature: { slot: '11', code: '35' },
  sentRemark: cleanText,
  discarded: ['OperationalStatusArrivedAtSiteImage', 'OperationalStatusBeforeImage', 'OperationalStatusAfterImage'],
  unsentEntries: [
    'InspectionOSTechRemark',
    'InspectionOSStartValue',
    'InspectionOSEndValue',
    'InspectionOSRemark',
    'InspectionOSActionTaken',
    'SwitchOSCheckStatus',
  ],
};
