/*
 * Compares the record that lineRecord builds for one checkpoint row with the expected slots: 21
 * values taken from the row, followed by the audit values. The order is the contract, since the
 * slots carry no column names.
 */
import { positional } from '@/shell/service';

import { lineRecord } from './lineRecords';

const stamp = { userId: '15', time: '2026-03-04 10:20:30' };
/**
 * User and time appear twice and close the expected record in each case.
 */
const audit = ['15', stamp.time, '15', stamp.time];

const full = {
  PPMCreationAssetDetIDPK: 91,
  PpmCreationAssetDetailCode: 'PD91',
  CheckPointsValue: '0',
  ChkPointsOrderKey: 3,
  Remarks: 'From the office',
  ChkPointsTechRemarks: 'Typed, on site!',
  ChkPointsSupRemarks: 'Seen',
  ChkStatusKey: 6,
  ChkpointsAccessType: 'Technician',
  ChkPointsDuration: 5,
  ChkPointsMin: 10,
  ChkPointsPPMMax: 20,
  IsMandatory: true,
  IsDraft: 1,
  FreqDisciplineDetailsID: 310,
  PPMCreationAssetID: 30,
  PPMCheckPointID: 70,
  PPMCheckStatusID: 3,
  IsActive: true,
  DeleStat: false,
};

// prettier-ignore
test.each([
  ['a full row', full, 0, [91, 'PD91', '0', 3, 'Typed, on site!', 'Seen', 6, 'Technician', 5, 10, 20, true, 1, 'From the office', 310, 30, 70, 3, 0, true, 0]],
  ['an unanswered row', { PPMCheckStatusID: 0 }, 0, [null, '', '', null, '', '', null, '', '0', '0', '0', 0, 0, '', 0, null, null, null, 0, 0, 0]],
  ['no typed remarks', { Remarks: 'Office' }, 0, [null, '', '', null, 'Office', '', null, '', '0', '0', '0', 0, 0, 'Office', 0, null, null, null, 0, 0, 0]],
  ['typed remarks after Set All', { ChkPointsTechRemarks: 'Worn, noisy!', PPMCheckStatusID: 3 }, 2, [null, '', '', null, 'Worn, noisy!', '', null, '', '0', 0, 0, 0, 0, '', 0, null, null, 2, 0, 0, 0]],
] as const)('%s', (_, row, bulk, values) => {
  // With bulk 0 the row's own status is sent, and status 0 becomes null. Bulk 2 replaces the row's
  // status 3 in slot 18. Slot 5 prefers the typed remarks and falls back to the office remarks,
  // while slot 14 keeps the office text.
  expect(lineRecord(row, { bulk, ...stamp })).toEqual(positional([...values, ...audit]));
});
