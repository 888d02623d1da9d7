import { elapsedSince } from './elapsedSince';

test.each([
  ['2026-12-26 13:02:11', '00:24:37'],
  ['2026-12-22 13:26:48', '96:00:00'],
  ['2026-12-26 13:30:00', '00:00:00'],
  ['yesterday', '00:00:00'],
])('a break from %s has run for %s', (start, elapsed) => {
  expect(elapsedSince(start, new Date(2026, 11, 26, 13, 26, 48))).toBe(elapsed);
});
