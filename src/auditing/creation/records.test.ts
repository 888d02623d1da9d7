/*
 * Compares each record builder's result with a complete set of slots, in which a slot that the
 * case does not name must be null. The ids in the shared draft all differ, so two swapped slots
 * would show.
 */
import { auditCheckPointRecord, auditConfigRecord, auditFacilityRecord } from './records';

const time = '2026-12-26 09:30:00';
const stamp = { user: '17', time };
const draft = {
  name: ' Stairs, east ',
  priority: 2,
  contract: 42,
  division: 23,
  category: 51,
  subCategory: 511,
  location: 7,
  building: 102,
  floor: 10204,
  spot: 1020412,
};
/**
 * The spot's slot, p25, is left out here, so the same object serves the case without a spot.
 */
const facility = { p1: 0, p21: 908, p22: 7, p23: 102, p24: 10204, p26: 23, p28: 2, p31: '17', p32: time, p33: '17', p34: time };
const ending = { p9: 1, p10: 0, p11: '17', p12: time, p13: '17', p14: time };
const checkPoint = { p1: 0, p3: 6, p4: 0, p5: 0, p7: 908, ...ending };

test.each([
  ['a configuration', auditConfigRecord(draft, stamp), 14, { p1: 0, p3: ' Stairs, east ', p4: false, p6: 42, p7: 51, p8: 511, ...ending }],
  ['a facility', auditFacilityRecord(908, draft, stamp), 34, { ...facility, p25: 1020412 }],
  ['a facility without a spot', auditFacilityRecord(908, { ...draft, spot: null }, stamp), 34, facility],
  ['a check point', auditCheckPointRecord(908, { RMBDMCheckPointIDPK: '8003' }, stamp), 14, { ...checkPoint, p8: '8003' }],
  ['a check point without an id', auditCheckPointRecord(908, {}, stamp), 14, checkPoint],
])('the record of %s', (_name, record, length, filled) => {
  // A length of 14 gives p1 to p14, all null, before the filled slots are laid over them; an
  // absent or extra slot fails the comparison.
  const empty = Object.fromEntries(Array.from({ length }, (_, index) => [`p${index + 1}`, null]));
  expect(record).toStrictEqual({ ...empty, ...filled });
});
