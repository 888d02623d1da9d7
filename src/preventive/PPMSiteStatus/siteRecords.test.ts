/*
 * Checks the slots of the site and declaration records, and which declaration item blocks the
 * start. The cases concentrate on empty values and on the difference between the number 1 and the
 * text "1".
 */
import { positional } from '@/shell/service';

import { BuildDeclarationRecords, BuildSiteStatusRecord, firstUndeclared, type DeclarationItem } from './siteRecords';

const time = '2026-12-26 09:00:00';
const context = { key: 31, userId: '17', time };
const item = (id: number, IsEmpStatusType: DeclarationItem['IsEmpStatusType'], Checked: 0 | 1, IsStatus = true): DeclarationItem => ({
  EmpTechSiteStatusIDPK: id,
  EmpTechSiteStatusName: `Item ${id}`,
  IsStatus,
  IsEmpStatusType,
  Checked,
});

// Each case lists the expected p3 to p6, then p12. An id of 0 stays 0 in a site status but becomes
// null in a declaration item, and a false IsStatus splits the same way.
test.each([
  ['a site status', BuildSiteStatusRecord(item(5, 1, 1), context), ['Site', true, null, null], 5],
  ['a site status without values', BuildSiteStatusRecord(item(0, 1, 1, false), context), ['Site', 0, null, null], 0],
  ['a declared item', BuildDeclarationRecords([item(7, 1, 1)], context)[0], ['HS', true, 1, 1], 7],
  ['an item without values', BuildDeclarationRecords([item(0, null, 0, false)], context)[0], ['HS', null, 0, 0], null],
])('the record of %s', (_, record, values, id) => {
  expect(record).toEqual(positional([0, null, ...values, null, null, null, null, 31, id, 1, null, '17', time, '17', time]));
});

// The last case expects no blocking item: '1' is text, and the comparison is strict.
test.each([
  [[item(1, 0, 0), item(2, 1, 0), item(3, 1, 0)], 2],
  [[item(2, 1, 1), item(3, 1, 0)], 3],
  [[item(2, 1, 1), item(4, '1', 0)], undefined],
])('the first mandatory item that is off blocks the start: case %#', (items, id) => {
  expect(firstUndeclared(items)?.EmpTechSiteStatusIDPK).toBe(id);
});
