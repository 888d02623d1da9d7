import { twoDigits } from '@/shell/twoDigits';

/** A job time, "dd-MM-yyyy HH:mm:ss". */
type JobTime = string | null | undefined;

const day = 24 * 3600;

/** Wall-clock times are compared as if they were UTC, so that every day has 24 hours. */
function secondsOfJob(time: JobTime): number {
  const [date = NaN, month = NaN, year = NaN, hours = NaN, minutes = NaN, seconds = 0] = (time ?? '').split(/[- :]/).map(Number);
  return Date.UTC(year, month - 1, date, hours, minutes, seconds) / 1000;
}
const secondsOfClock = (now: Date) => Math.floor(now.getTime() / 1000) - now.getTimezoneOffset() * 60;

function hoursAndMinutes(seconds: number): [hours: number, minutes: number] {
  const minutes = seconds > 0 ? Math.floor(seconds / 60) : 0;
  return [Math.floor(minutes / 60), minutes % 60];
}

export const timeUntil = (time: JobTime, now: Date) => hoursAndMinutes(secondsOfJob(time) - secondsOfClock(now));
export const timeSince = (time: JobTime, now: Date) => hoursAndMinutes(secondsOfClock(now) - secondsOfJob(time));

/** The time left until a job, as texts. `padToday` writes two digits each for a job of today. */
export function RemainingTimingFn(time: JobTime, now: Date, { padToday = false } = {}): { hours: string; minutes: string } {
  const [job, clock] = [secondsOfJob(time), secondsOfClock(now)];
  if (!(job >= clock)) return { hours: '0', minutes: '00' };
  const format = padToday && Math.floor(job / day) === Math.floor(clock / day) ? twoDigits : String;
  const [hours, minutes] = timeUntil(time, now);
  return { hours: format(hours), minutes: format(minutes) };
}

/** A job time on the 12-hour clock, with a two-digit hour. Midnight stays "00". */
export function convertTimeToNextWo(time: JobTime): { hour: string; minute: string; meridiem: '' | 'AM' | 'PM' } {
  const [, hour, minute] = / (\d+):(\d+)/.exec(time ?? '') ?? [];
  if (hour === undefined || minute === undefined) return { hour: '00', minute: '00', meridiem: '' };
  return { hour: Number(hour) > 12 ? twoDigits(Number(hour) - 12) : hour, minute, meridiem: Number(hour) >= 12 ? 'PM' : 'AM' };
}

/** A job's start time in the lists: "09:15 AM", but "1:05 PM". */
export function startTimeText(time: JobTime): string {
  const { hour, minute, meridiem } = convertTimeToNextWo(time);
  return meridiem && `${meridiem === 'PM' ? Number(hour) : hour}:${minute} ${meridiem}`;
}
