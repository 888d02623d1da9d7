/*
 * Pins down slot by slot what the technician record of each scheduled form sends, and what a
 * house-keeping checklist line sends. Expected values are plain lists that `positional` turns into
 * slots, so the first value stands for p1, the second for p2 and so on. The forms are fed from the
 * same two inputs, one full and one blank, which makes the lists comparable: where they differ,
 * the forms differ.
 */
import { defectRecord, preventiveRecord } from '@/preventive/preventiveRecord';
import { serviceBasedRecord } from '@/servicebased/serviceBasedRecord';
import { positional } from '@/shell/service';

import { houseKeepingLineRecord, houseKeepingRecord } from './houseKeepingRecords';
import type { WorkRecordInput } from './workRecord';

/**
 * The first visit's start is written day first, unlike the other two. The preventive record has to
 * pass it on as it stands, and takes `start` where there is none.
 */
const [start, end, firstStart] = ['2026-12-26 09:00:00', '2026-12-26 09:47:30', '24-12-2026 14:10:00'];
/**
 * The name and the remarks contain characters that cleaning removes. Preventive sends "Zo ONeil"
 * and "Quick clean", the other forms send both as typed; contact and e-mail go unchanged
 * everywhere.
 */
const [name, contact, email, said] = ['Zoë O’Neil', '+971 50 123', 'zoe @north.com', 'Quick, clean!'];

const full: WorkRecordInput = {
  recordId: 9001,
  key: 31,
  startTime: start,
  storedStartTime: firstStart,
  endTime: end,
  minutes: 47,
  remarks: 'Belt & pulley,\nchanged.',
  occupant: { name, contact, email, remarks: said, rating: 4 },
  conditionId: 3,
  userId: '17',
};
/**
 * Removed characters leave nothing in their place: two blanks remain around the "&", and "pulley"
 * and "changed" run together where the comma and the line break were.
 */
const cleaned = 'Belt  pulleychanged';

/**
 * Minus three minutes must be sent as 1. The missing key becomes "0" in the preventive record and
 * null in the others.
 */
const blank: WorkRecordInput = {
  ...full,
  key: undefined,
  storedStartTime: null,
  minutes: -3,
  remarks: '',
  occupant: { name: '', contact: '', email: '', remarks: '', rating: '' },
  conditionId: 0,
};

/** The active and deleted flags, then who created and changed the record, and when. */
const tail = (time = end) => ['1', '0', '17', time, '17', time];

// Seek and save of the preventive record differ in p16 alone, the condition, which is null in a
// seek. The defect record has "2" in p2 and the start time wherever the others have the end time.
test.each([
  [
    'preventive save',
    preventiveRecord.build(full, 'save'),
    [9001, '1', firstStart, end, 47, cleaned, '0', 'Zo ONeil', contact, email, null, end, 'Quick clean', 4, '0', 3, 31, ...tail()],
  ],
  [
    'preventive seek',
    preventiveRecord.build(full, 'seek'),
    [9001, '1', firstStart, end, 47, cleaned, '0', 'Zo ONeil', contact, email, null, end, 'Quick clean', 4, '0', null, 31, ...tail()],
  ],
  [
    'preventive, nothing entered',
    preventiveRecord.build(blank, 'save'),
    [9001, '1', start, end, 1, '', '0', '', '', '', null, end, '', 0, '0', null, '0', ...tail()],
  ],
  [
    'preventive defect',
    defectRecord(full),
    [9001, '2', start, start, 47, cleaned, '0', null, null, null, null, null, null, 0, '0', null, 31, ...tail(start)],
  ],
  [
    'house keeping',
    houseKeepingRecord.build(full, 'save'),
    [9001, '1', start, end, 47, cleaned, '0', null, '0', name, contact, email, '', '', said, 4, '0', null, 31, ...tail()],
  ],
  [
    'house keeping without remarks and occupant pages',
    houseKeepingRecord.build({ ...blank, remarks: null, occupant: null }, 'seek'),
    [9001, '1', start, end, 1, null, '0', null, '0', null, null, null, '', '', null, null, '0', null, null, ...tail()],
  ],
  [
    'service based',
    serviceBasedRecord.build(full, 'save'),
    [9001, '1', start, end, 47, cleaned, '0', null, null, null, '0', name, contact, email, '', '', said, 4, '', null, 31, ...tail()],
  ],
  [
    'service based, nothing entered',
    serviceBasedRecord.build(blank, 'seek'),
    [9001, '1', start, end, 1, '', '0', null, null, null, '0', '', '', '', '', '', '', '', '', null, null, ...tail()],
  ],
])('technician record: %s', (_, record, values) => {
  // toEqual takes a slot with undefined for a missing one but tells it from null, so the nulls in
  // the lists are really checked.
  expect(record).toEqual(positional(values));
});

describe('house-keeping checklist line', () => {
  const context = { isBulk: false, userId: '17', time: end };
  const line = {
    PPMSSWorkOrderDetIDPK: 501,
    PPMSSWorkOrderDetailCode: 'SS-501',
    SSCreDetValue: '12',
    SSCreDetOrderKey: 2,
    SSCreDetEmpRemarks: 'Refilled, twice',
    Remarks: 'Planned',
    SSCreDetStatusKey: 7,
    SSCreDetDuration: 5,
    SSCreDetMin: 10,
    SSCreDetMax: 20,
    IsSSCreDetMandatory: true,
    PPMSSCreationWorkOrderID: 31,
    PPMCheckPointID: 88,
    PPMCheckStatusID: 1,
  };
  // These are p16 to p21, the same for every line.
  const audit = [true, false, '17', end, '17', end];

  // "Set All" changes p5 alone, which then takes `Remarks`; p12 keeps the employee's own text. In
  // the untouched line status "0" goes out as 4, the order key 0 stays 0, and the missing remarks
  // are an empty text in p5 but null in p12.
  test.each([
    ['answered', line, false, [501, 'SS-501', 12, 2, 'Refilled, twice', 7, 5, 10, 20, true, false, 'Refilled, twice', 31, 88, 1]],
    ['after Set All', line, true, [501, 'SS-501', 12, 2, 'Planned', 7, 5, 10, 20, true, false, 'Refilled, twice', 31, 88, 1]],
    [
      'untouched',
      { PPMSSWorkOrderDetIDPK: 502, SSCreDetOrderKey: 0, PPMCheckStatusID: '0' },
      false,
      [502, '', '', 0, '', 0, 0, 0, 0, false, false, null, null, null, 4],
    ],
  ])('%s', (_, row, isBulk, values) => {
    expect(houseKeepingLineRecord(row, { ...context, isBulk })).toEqual(positional([...values, ...audit]));
  });

  // "1.50" becomes 1.5 because zeros at the end don't count as digits. The twenty-digit values
  // stay text, since a number would lose their last digits.
  test.each([
    ['0', 0],
    ['007', 7],
    ['12.', 12],
    ['-.5', -0.5],
    ['1.50', 1.5],
    ['12345678901234567890', '12345678901234567890'],
    ['0.12345678901234567890', '0.12345678901234567890'],
    ['1,5', '1,5'],
    ['0x10', '0x10'],
    [' ', ''],
  ])('the typed value "%s" is sent as %p', (typed, sent) => {
    // toBe tells 7 from "7", so the type that is sent is checked as well.
    expect(houseKeepingLineRecord({ ...line, SSCreDetValue: typed }, context).p3).toBe(sent);
  });
});
