/** A date, or local time as "yyyy-MM-dd HH:mm:ss". */
type Moment = Date | string;

const toSeconds = (moment: Moment) =>
  Math.floor((typeof moment === 'string' ? new Date(moment.replace(' ', 'T')) : moment).getTime() / 1000);

/** Whole minutes between two moments, truncated. 0 when one of them can't be read. */
export const wholeMinutes = (start: Moment, end: Moment): number => Math.trunc((toSeconds(end) - toSeconds(start)) / 60) || 0;

/** The duration that a record carries is never below one minute. */
export const atLeastOne = (minutes: number): number => Math.max(1, minutes);
