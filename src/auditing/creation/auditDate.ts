import { format } from 'date-fns/format';

/** The audit date as it is shown, stored and sent. */
export const formatAuditDate = (day = new Date()): string => format(day, 'yyyy-MM-dd');
