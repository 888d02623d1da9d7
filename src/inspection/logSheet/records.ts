/*
 * Turns store entries, a work order row and an author into the numbered slots of forms 1020 and
 * 1021. Both functions only compute, so the caller must supply the user and the time. The order of
 * the slots is the contract with the service, and user and time fill the last four as two pairs.
 * Fallbacks with || treat 0 as empty: a DSMRangeFrom of 0 is sent as '', whereas a typed '0' in
 * ClusterColumnNo passes unchanged.
 */
import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import type { MeterParameterRow } from '@/shell/store/rows/inspection';

import type { Author } from '../kind';

/**
 * Names just the fields that the record reads, so a caller can pass the whole state or a small
 * object.
 */
type Entries = Pick<State, 'LogSheetStartDateTime' | 'InspectionLSTechRemark' | 'SwitchLSCheckStatus'>;

/** Form 1020: the finished log sheet. Its readings, photos and signature are saved separately. */
export const logSheetWorkRecord = (entries: Entries, row: InspectionWorkOrderRow, { user, time }: Author): Slots => ({
  p1: 0,
  p2: null,
  p3: entries.LogSheetStartDateTime || null,
  p4: time,
  p5: 0,
  p6: entries.InspectionLSTechRemark || null,
  p7: 0,
  p8: 0,
  p9: false,
  p10: null,
  p11: entries.SwitchLSCheckStatus ? 1 : 2,
  p12: row.DSMCreationAssetIDPK || null,
  p13: true,
  p14: false,
  p15: user,
  p16: time,
  p17: user,
  p18: time,
});

/** Form 1021: the reading of one meter parameter. */
export const meterReadingRecord = (parameter: MeterParameterRow, row: InspectionWorkOrderRow, { user, time }: Author): Slots => ({
  p1: 0,
  p2: 0,
  p3: parameter.DSMRangeFrom || '',
  p4: parameter.DSMRangeTo || '',
  p5: parameter.LastReading || '',
  p6: parameter.ClusterColumnNo,
  p7: parameter.IsDSMMetReMandatory || false,
  p8: parameter.RptColumnNo,
  p9: 0,
  p10: 0,
  p11: false,
  p12: null,
  p13: row.DSMCreationAssetIDPK || null,
  p14: parameter.DSMMeterFormatIDPK || 0,
  p15: parameter.DSMMeasurableFactorID || 0,
  p16: parameter.DSMMeasurableFactorID1 || 0,
  p17: parameter.DSMMeasurableFactorID2 || 0,
  p18: parameter.DSMMeasurableFactorID3 || 0,
  p19: parameter.DSMMeasurableFactorID4 || 0,
  p20: true,
  p21: false,
  p22: user,
  p23: time,
  p24: user,
  p25: time,
});
