/*
 * Checks serviceBasedLineRecord slot by slot: each case lists the values of p1 to p24, and the
 * test appends the four audit values. The second and third case use the same row and differ only
 * in bulk, which shows what a status set for all lines changes.
 */
import { positional } from '@/shell/service';

import { serviceBasedLineRecord } from './serviceBasedLineRecord';

const stamp = { userId: '15', time: '2026-03-04 10:20:30' };
/**
 * User and time stand here twice, for p25 and p26 and again for p27 and p28.
 */
const audit = ['15', stamp.time, '15', stamp.time];

const full = {
  PPMSBWorkOrderDetIDPK: 91,
  PPMSBWorkOrderDetailCode: 'SD91',
  SBValue: '0.4',
  SBOrderKey: 3,
  SBStartTime: '09:00',
  SBEndTime: '09:05',
  SBDuration: 5,
  SBDurationTime: '00:05',
  SBTechRemarks: 'Typed, on site!',
  SBStatusKey: 6,
  SBAccessType: 'Technician',
  SBMin: 10,
  SBMax: 20,
  IsSBMandatory: true,
  IsDraft: false,
  PPMSBCreationWorkOrderID: 30,
  PPMCheckPointID: 70,
  PPMCheckStatusID: 3,
  PPMSBFreqDisciplineDetailsID: 420,
  IsActive: true,
  DeleStat: false,
};
/**
 * Zero and false show where || and ?? differ: work order 0 stays 0 in p18 without bulk but becomes
 * null with it, and a mandatory flag of false becomes null in p15.
 */
const bare = { PPMCheckStatusID: '0', PPMSBCreationWorkOrderID: 0, IsSBMandatory: false, SBDurationTime: '00:05' };

// prettier-ignore
test.each([
  ['a full row', full, 0, [91, 'SD91', '0.4', 3, '09:00', '09:05', 5, 'Typed, on site!', 6, 'Technician', 5, 10, 20, 'Typed, on site!', true, false, null, 30, 70, 3, 0, 420, true, false]],
  ['an unanswered row', bare, 0, [null, null, '', null, '', '', '', '', null, null, 0, 0, 0, null, null, null, null, 0, null, 4, 0, null, null, null]],
  ['the same row after Set All', bare, 2, [null, null, '', null, '', '', '00:05', '', null, null, 0, 0, 0, '', null, null, null, null, null, 2, 0, null, null, null]],
] as const)('%s', (_, row, bulk, values) => {
  expect(serviceBasedLineRecord(row, { bulk, ...stamp })).toEqual(positional([...values, ...audit]));
});
