import type { WorkOrderRow } from '../../shell/store/records';

/**
 * The number of the work order that must be finished or put on standby before `number` may be opened. With
 * several in progress it is the first of them, and that one alone may be opened.
 */
export function busyWith(number: unknown, rows: readonly WorkOrderRow[], numberColumn: string, test: (row: WorkOrderRow) => boolean) {
  const first = rows.find(test);
  if (!first || String(first[numberColumn]) === String(number)) return undefined;
  return String(first[numberColumn]);
}
