/*
 * Checks the pure rules of `assetChange`: which changes are refused, what the update request
 * contains, how a typed serial number is reduced and how the pick lists are filtered. The cases
 * start from one registered asset and derive their changes with `pick` and `clear`, as the form
 * does.
 */
import type { AssetDetailRow } from '@/shell/store/records';

import { changeRefusal, clear, pick, pickSlots, registered, serialNoOf, updateSlots, type AssetChange } from './assetChange';

const asset = {
  AssetIDPK: 501,
  LocalityID: 7,
  BuildingID: 101,
  FloorID: 10101,
  FloorName: 'Basement 2',
  SpotID: 1010101,
  SpotName: 'Plant room',
  MakeID: 2,
  MakeName: 'Brackwater Pumps',
  ModelID: 203,
  ModelName: 'BW 100-315',
  SerialNo: 'BR-39/67',
  MFDate: '05-03-2020',
  HydrantDate: null,
} as AssetDetailRow;
const untouched = registered(asset);
const other = { id: 99, name: 'Other' };

/**
 * The request of an untouched form. The serial number keeps its punctuation because only typed
 * text is reduced; '05-03-2020' is read day first, and a missing date becomes an empty text.
 */
const same = { p1: 501, p2: 10101, p3: 1010101, p4: 2, p5: 203, p6: 'BR-39/67', p9: '2020-03-05 00:00:00', p10: '' };

test.each<[string, AssetChange, object]>([
  ['nothing', untouched, same],
  ['the model alone', pick(untouched, 'model', other), { ...same, p5: 99 }],
  ['another floor with its spot', pick(pick(untouched, 'floor', other), 'spot', { id: 8, name: 'Roof' }), { ...same, p2: 99, p3: 8 }],
  [
    'an emptied serial number, which stays, and an emptied date',
    { ...untouched, serialNo: '', manufactured: undefined },
    { ...same, p9: '' },
  ],
])('the update request for %s', (_, change, slots) => {
  expect(changeRefusal(change)).toBeUndefined();
  expect(updateSlots(asset, change)).toEqual(slots);
});

test.each([
  ['another floor without its spot', pick(untouched, 'floor', other), 'spot'],
  ['another make without its model', pick(untouched, 'make', other), 'model'],
  ['no spot', clear(untouched, 'spot'), 'spot'],
  ['no make, though there was a model', clear(pick(untouched, 'model', other), 'make'), 'make'],
])('validation rejects %s', (_, change, field) => {
  // The field name comes first so that the form can point to it. In the last case the model is
  // empty too, but the make is reported because it is checked earlier.
  expect(changeRefusal(change)).toEqual([field, 'Select Mandatory fields to Update']);
});

// Sent as an empty text, the date would be erased from the register without the user having
// cleared it.
test('an unreadable date is not sent as empty', () => {
  expect(changeRefusal(untouched)).toBeUndefined();
  expect(changeRefusal(registered({ ...asset, HydrantDate: '2020' }))).toEqual(['hydrant', expect.stringMatching(/dates/)]);
});

// The second case has 16 characters once its hyphens are gone, so the final F is cut off.
test.each([
  ['AB-12 cd', 'AB12cd'],
  ['0123-4567-89AB-CDEF', '0123456789ABCDE'],
])('the typed serial number %s becomes %s', (typed, kept) => {
  expect(serialNoOf(typed)).toBe(kept);
});

/**
 * The chosen floor is now 99, while `listFloor` is still the registered 10101.
 */
const moved = pick(untouched, 'floor', other);
// The floor list uses 10101 until the user searches, then 99. An empty search text still counts as
// a search: it gives '%%' and turns the unused slots from null into empty texts.
test.each([
  ['floor', moved, undefined, { p1: 7, p2: 101, p3: 10101, p6: null }],
  ['floor', moved, 'b', { p1: 7, p2: 101, p3: 99, p6: '%b%' }],
  ['spot', moved, undefined, { p1: 7, p2: 101, p3: 99, p6: null }],
  ['spot', clear(untouched, 'floor'), undefined, { p1: 7, p2: 101, p3: '', p6: null }],
  ['make', untouched, undefined, { p1: null, p2: null, p3: 10101, p6: null }],
  ['make', untouched, '', { p1: '', p2: '', p3: 10101, p6: '%%' }],
  ['model', pick(untouched, 'make', other), 'x', { p1: 99, p2: '', p3: 10101, p6: '%x%' }],
] as const)('filters of the %s list (%#)', (name, change, search, slots) => {
  expect(pickSlots(asset, change, name, search)).toEqual(slots);
});
