/*
 * Checks the job time functions with fixed times, written day first. The present is passed in
 * where it matters, so the results do not depend on when the tests run.
 */
import { convertTimeToNextWo, RemainingTimingFn, startTimeText, timeSince } from './jobTimes';

// Seconds count before the minutes are cut off: from 10:20:30 to 12:25:00 is 2:04:30, hence 2:4.
// Padding applies only to a job later on the same day, so 23:58 to 00:03 gives 0:5 either way.
test.each([
  ['later today', '2026-03-10T10:20:30', '10-03-2026 12:25:00', '2:4', '02:04'],
  ['within the hour', '2026-03-10T10:20:30', '10-03-2026 10:25:10', '0:4', '00:04'],
  ['tomorrow', '2026-03-10T10:20:30', '11-03-2026 09:00:00', '22:39', '22:39'],
  ['in two days', '2026-03-10T10:20:30', '12-03-2026 10:20:30', '48:0', '48:0'],
  ['past midnight', '2026-03-10T23:58:00', '11-03-2026 00:03:00', '0:5', '0:5'],
  ['past the end of the month', '2026-02-28T23:00:00', '01-03-2026 01:00:00', '2:0', '2:0'],
  ['past the end of the year', '2026-12-31T23:00:00', '01-01-2027 01:00:00', '2:0', '2:0'],
  ['passed', '2026-03-10T10:20:30', '10-03-2026 10:00:00', '0:00', '0:00'],
  ['without a time', '2026-03-10T10:20:30', null, '0:00', '0:00'],
])('time left until a job: %s', (_, now, time, plain, padded) => {
  const left = (padToday: boolean) => Object.values(RemainingTimingFn(time, new Date(now), { padToday })).join(':');
  expect([left(false), left(true)]).toEqual([plain, padded]);
});

// From 09:30:00 to 10:05:59 is 35 full minutes, and a start still ahead counts as zero.
test.each([
  ['2026-03-10T10:05:59', '10-03-2026 09:30:00', [0, 35]],
  ['2026-04-01T00:10:00', '31-03-2026 22:00:00', [2, 10]],
  ['2026-03-10T09:00:00', '10-03-2026 09:30:00', [0, 0]],
])('at %s the time since %s is %j', (now, time, elapsed) => {
  expect(timeSince(time, new Date(now))).toEqual(elapsed);
});

// The home form pads the hour, as in 07 05 PM, where the lists show 7:05 PM.
test.each([
  ['00:10:00', '00 10 AM', '00:10 AM'],
  ['09:15:00', '09 15 AM', '09:15 AM'],
  ['12:30:00', '12 30 PM', '12:30 PM'],
  ['19:05:00', '07 05 PM', '7:05 PM'],
  ['23:45:00', '11 45 PM', '11:45 PM'],
  ['', '00 00 ', ''],
])('"%s" on the 12-hour clock', (clock, onHome, inLists) => {
  const time = `10-03-2026 ${clock}`;
  expect([Object.values(convertTimeToNextWo(time)).join(' '), startTimeText(time)]).toEqual([onHome, inLists]);
});
