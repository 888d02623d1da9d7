/*
 * Checks the truncation to whole minutes, also over midnight, backwards and from an unreadable
 * start.
 */
import { wholeMinutes } from './wholeMinutes';

// The 900 ms are floored away first; otherwise 59.1 seconds would give 0.
test.each([
  ['2026-12-26 08:00:00', '2026-12-26 08:00:59', 0],
  ['2026-12-26 23:00:00', '2026-12-27 00:30:59', 90],
  ['2026-12-26 08:02:30', '2026-12-26 08:00:00', -2],
  [new Date(2026, 11, 26, 8, 0, 0, 900), '2026-12-26 08:01:00', 1],
  ['', '2026-12-26 08:00:00', 0],
])('from "%s" to "%s": %d minutes', (start, end, minutes) => expect(wholeMinutes(start, end)).toBe(minutes));
