/*
 * Checks `isOfToday` just inside and just outside both ends of the complaint's day, and with
 * incomplete dates.
 */
import { isOfToday } from './breakdownList';

// Dates are day first: 05-03 is 5 March.
test.each([
  ['05-03-2026 09:15:00', '2026-03-05T00:01:00', true],
  ['05-03-2026 09:15:00', '2026-03-05T23:59:00', true],
  ['05-03-2026 09:15:00', '2026-03-04T23:59:00', false],
  ['05-03-2026 09:15:00', '2026-03-06T00:00:00', false],
  ['05-03-2026', '2026-03-05T12:00:00', false],
  [null, '2026-03-05T12:00:00', false],
])('a complaint dated %s counts as today at %s: %s', (ComplainedDateTime, now, ofToday) => {
  expect(isOfToday({ ComplainedDateTime }, new Date(now))).toBe(ofToday);
});
