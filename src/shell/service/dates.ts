import { format } from 'date-fns/format';

/** A moment as the service takes it: the device's local time, "2026-12-26 16:30:05". */
export const formatDateTime = (moment = new Date()): string => format(moment, 'yyyy-MM-dd HH:mm:ss');

/** How the service writes a day, and the app shows one: "26-12-2026". */
export const dayPattern = 'dd-MM-yyyy';
