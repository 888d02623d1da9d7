/*
 * Checks the builders of three records, which turn audit data into the numbered slots that the
 * service takes, without making a request. Expected records are written as plain lists, and
 * `positional` gives each value its slot, so a value's place in the list is part of what is
 * tested. The user id and one fixed time are passed in, which keeps the expected stamps and minute
 * counts the same on any day.
 */
import { positional } from '@/shell/service';

import { BuildChecklistRows } from './checklistRecord';
import { occupantRecord, withAnswers, type Answers } from './occupantRecord';
import { workDoneRecord } from './workDoneRecord';

const time = '2026-12-26 10:30:20';
/**
 * User id and time, twice over: the last four slots of each record tested here.
 */
const stamps = ['15', time, '15', time];

describe('checklist rows', () => {
  // The values 10 to 15, 20 and 21 equal the slots they belong in, so a swapped column shows at
  // once.
  const full = {
    RMBDMCheckPointsDetIDPK: 7001,
    BDMCheckPoint: 'Doors close',
    RMTechValue: '4,5',
    RMTechStatus: 'tech status',
    RMTechRemarks: "It's stiff",
    RMSupValue: 'sup value',
    RMSupStatus: 'sup status',
    RMSupRemarks: 'sup remarks',
    IsTypeofCheckpoints: true,
    SupStatusKey: 10,
    TechStatusKey: 11,
    RMCategoryKey: 12,
    RMCategorySubKey: 13,
    RMCategoryCheckPointKey: 14,
    RMCategoryCheckPointDetKey: 15,
    RMBDMAmount: '16.5',
    Remarks: 'remarks',
    IsActive: true,
    RMBDMCheckPointID: 20,
    RMCCMComplaintID: 21,
    RMCCMCheckStatusID: 3,
  };

  test('each column has its slot, and a missing column keeps its slot', () => {
    const entries = [7001, 'Doors close', '4,5', 'tech status', "It's stiff", 'sup value', 'sup status', 'sup remarks'];
    const nulls = (count: number) => Array<null>(count).fill(null);
    // The amount comes in as the text '16.5' and leaves as a number. In the row with only an id,
    // slots 9 and 16 become 0 and the other missing columns null.
    expect(BuildChecklistRows([full, { RMBDMCheckPointsDetIDPK: 7002 }], { bulk: 0, userId: '15', time })).toEqual([
      positional([...entries, true, 10, 11, 12, 13, 14, 15, 16.5, 0, 'remarks', true, 20, 21, 3, '0', ...stamps]),
      positional([7002, ...nulls(7), 0, ...nulls(6), 0, 0, ...nulls(5), '0', ...stamps]),
    ]);
  });

  // Under a set-all status of 0 the row's own status counts: 0 or '0' goes out as 2, while 1 and
  // null stay as they are. A set-all status of 1 or 2 replaces it, so 3 under 1 is sent as 1.
  test.each([
    [0, 0, 2],
    ['0', 0, 2],
    [1, 0, 1],
    [null, 0, null],
    [3, 1, 1],
    [1, 2, 2],
    [1, '', 2],
  ])('status %p under the set-all status %p is sent as %p', (RMCCMCheckStatusID, bulk, sent) => {
    expect(BuildChecklistRows([{ RMCCMCheckStatusID }], { bulk, userId: '15', time })[0]?.p22).toBe(sent);
  });
});

describe('auditor record', () => {
  const ids = { recordId: 88, userId: '15', employeeId: '1015', endTime: time };
  const resumed = { RMCCMComplaintIDPK: 61, RMTechStartDateTime: '24-12-2026 08:00:00' };

  // Only whole minutes of this visit count: 10:00:21 to 10:30:20 is 29 minutes and 59 seconds,
  // sent as 29. The resumed audit sends its stored start but counts from 10:20:20, which gives 10.
  // A start after the end gives 1.
  test.each([
    ['a new audit', { RMCCMComplaintIDPK: 61 }, '2026-12-26 10:00:21', 'Café: ok!\n2', '2026-12-26 10:00:21', 29, 'Caf ok2', 61],
    ['a resumed audit', resumed, '2026-12-26 10:20:20', 'Done', '24-12-2026 08:00:00', 10, 'Done', 61],
    ['a start after the end, without a key', {}, '2026-12-26 11:00:00', '', '2026-12-26 11:00:00', 1, '', '0'],
  ])('%s', (_, audit, startTime, remarks, start, minutes, cleaned, key) => {
    const values = [88, '1', start, time, minutes, cleaned, null, null, null, null, null, '0', null, '1015', key, '1', '0', ...stamps];
    const input = { ...ids, audit, startTime, remarks };
    expect(workDoneRecord(input, 'save')).toEqual(positional(values));
    expect(workDoneRecord(input, 'seek')).toEqual(Object.fromEntries(values.map((value, index) => [`P${index + 1}`, value])));
  });
});

describe('occupant record', () => {
  const none: Answers = { OccupantNameAdd: '', OccupantContactAdd: '', OccupantEmailAdd: '', CCMFeedBack: '', CCMRatings: 0 };
  const typed = { OccupantNameAdd: 'Omar', OccupantContactAdd: '+971 50', OccupantEmailAdd: 'o @x.ae', CCMFeedBack: 'Fine', CCMRatings: 9 };
  // The rating is text here and a number in `typed`, so the expected rows also show that neither
  // is converted.
  const stored = {
    RMCCMOccupantDetIDPK: 44,
    RMCCMOccupantName: 'Farah',
    RMCCMOccupContactNo: '0501234567',
    RMCCMOccupEmail: 'f@x.ae',
    RMCCMOccupantRemarks: 'Later',
    RMCCMOccupantRating: '4',
  };

  test.each([
    ['nothing at all', undefined, none, [0, null, null, null, null, null]],
    ['new answers, as typed', undefined, typed, [0, 'Omar', '+971 50', 'o @x.ae', 'Fine', 9]],
    ['stored answers alone', stored, none, [44, 'Farah', '0501234567', 'f@x.ae', 'Later', '4']],
    ['typed over stored answers', stored, typed, [44, 'Omar', '+971 50', 'o @x.ae', 'Fine', 9]],
    ['a mix', stored, { ...none, CCMFeedBack: 'Fine' }, [44, 'Farah', '0501234567', 'f@x.ae', 'Fine', '4']],
  ])('%s', (_, record, answers, [id, name, mobile, email, remarks, rating]) => {
    expect(occupantRecord(withAnswers(record, answers), { auditNumber: '00123', userId: '15', time })).toEqual(
      positional([id, null, name, mobile, email, null, null, remarks, rating, 0, 0, null, '00123', 1, 0, ...stamps]),
    );
  });
});
