import type { WorkOrderRow } from '@/shell/store/records';

import type { WorkOrderListDefinition } from './definition';

/**
 * The number of the work order that must be finished or put on standby before `row` may be opened. With several
 * in progress it is the first of them, and that one alone may be opened.
 */
export function blockingWorkOrder(
  row: WorkOrderRow,
  rows: readonly WorkOrderRow[],
  { test, numberColumn }: NonNullable<WorkOrderListDefinition['inProgress']>,
) {
  const first = rows.find(test);
  if (!first || String(first[numberColumn]) === String(row[numberColumn])) return undefined;
  return String(first[numberColumn]);
}
