/*
 * Describes the log sheet to the pages that both kinds of inspection share: its queries, routes,
 * store fields and photo codes, and what happens on arrival and completion. The pages read these
 * values rather than asking which kind they show, so a wrong name here sends entries to another
 * field or page.
 */
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';

import type { InspectionKind } from '../kind';
import { photoLists } from '../photos';
import { areReadingsUnsent, discardReadings, hasReadings, LoadMeterParameters } from './parameters';

/**
 * Runs on arrival and again on completion, and writes the same field both times, so the later time
 * replaces the earlier one.
 */
const StartDateTime = () => cdispatch({ type: 'LogSheetStartDateTime', payload: formatDateTime() });

export const logSheet: InspectionKind = {
  name: 'Log Sheet',
  picture: 'log-sheet',
  countQuery: 'INSPECTIONLOGSHEETLISTOFWOCOUNT',
  listQuery: 'INSPECTIONLOGSHEETLISOFWORKORDERDEATILS',
  scanPurpose: 'InspectionLSWorkorder',
  routes: {
    list: 'LogSheetLogList',
    arrival: 'LogSheetDetails',
    readings: 'LogSheetParameterDetails',
    completion: 'LogSheetOccupantDetails',
    upload: 'LogSheetUpload',
    sampleDetails: 'LogSheetWODetails',
  },
  fields: {
    selected: 'SelectedIMLSComplaint',
    all: 'LogSheetALLWOList',
    open: 'LogSheetOPENWOList',
    closed: 'LogSheetCLOSEDWOList',
    remark: 'InspectionLSTechRemark',
    signature: 'InspectionLSTechSign',
    signed: 'InspectionLSTechSignDrag',
  },
  photos: {
    form: 1020,
    lists: photoLists({
      arrival: { field: 'LogSheetArrivedAtSiteImage', code: '45', prefix: 'LogSheet_ATS_' },
      before: { field: 'LogSheetBeforeImage', code: '36', prefix: 'LogSheet_Before_' },
      after: { field: 'LogSheetAfterImage', code: '37', prefix: 'LogSheet_After_' },
    }),
    signatures: { 38: '12' },
    emptyAnswerClears: true,
  },
  signature: { slot: '12', code: '38' },
  // The remark goes out exactly as typed, without any cleaning.
  sentRemark: (typed) => typed,
  // The load starts here, one page ahead of the readings, and isn't awaited. The readings page
  // shows its progress or failure.
  onArrival: (work) => {
    StartDateTime();
    void LoadMeterParameters(work);
  },
  onCompletion: StartDateTime,
  unsentEntries: ['InspectionLSTechRemark', 'SwitchLSCheckStatus'],
  discarded: [
    'LogSheetArrivedAtSiteImage',
    'LogSheetBeforeImage',
    'LogSheetAfterImage',
    'InspectionLSTechSign',
    'InspectionLSTechSignDrag',
    'InspectionLSCurrentReading',
    'InspectionLSRemark',
  ],
  readings: { hasAny: hasReadings, areUnsent: areReadingsUnsent, discard: discardReadings },
};
