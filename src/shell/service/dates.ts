import { format } from 'date-fns/format';

/** Formats a date for the service in local time: "2026-12-26 16:30:05". */
export const formatDateTime = (moment = new Date()): string => format(moment, 'yyyy-MM-dd HH:mm:ss');

/** The date format of the service and the UI: "26-12-2026". */
export const dayPattern = 'dd-MM-yyyy';
