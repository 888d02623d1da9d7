const two = (value: number) => String(value).padStart(2, '0');

/** Formats a date as the service does: "26-12-2026 08:12:00", in local time. */
export const formatDateTime = (moment: Date): string =>
  `${two(moment.getDate())}-${two(moment.getMonth() + 1)}-${moment.getFullYear()} ` +
  `${two(moment.getHours())}:${two(moment.getMinutes())}:${two(moment.getSeconds())}`;

/** Whether a value has the app's date format: "2026-12-26 08:12:00". */
export const isDateTime = (value: unknown): boolean => /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(String(value));

/** A time of day `days` from today; negative for the past. */
export function dayFromToday(days: number, hour: number, minute = 0): Date {
  const moment = new Date();
  moment.setDate(moment.getDate() + days);
  moment.setHours(hour, minute, 0, 0);
  return moment;
}

/** Reads a date and time in the service's format or in the app's. */
export const parseDateTime = (text: unknown): Date =>
  new Date(
    String(text)
      .replace(/^(\d\d)-(\d\d)-(\d{4})/, '$3-$2-$1')
      .replace(' ', 'T'),
  );
