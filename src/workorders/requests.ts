import { readStored } from '@/platform/storage';
import { commonSelect, likePattern, type Answer } from '@/shell/service';
import type { Value, WorkOrderRow } from '@/shell/store/records';

import type { WorkOrderList, WorkOrderListDefinition } from './lists/definition';

export type CountRow = Record<string, Value>;

/** The signed-in employee's open counts for one module. */
export const countWorkOrders = async (kind: string): Promise<Answer<CountRow>> =>
  commonSelect<CountRow>(kind, { p1: await readStored('EmployeeID') });

/** One page of the signed-in employee's work orders, optionally filtered by a search text. */
export async function selectWorkOrders(
  { slotsFor, path }: Pick<WorkOrderListDefinition, 'slotsFor' | 'path'>,
  { kind, searchKind = kind, pageSize }: WorkOrderList,
  search: string,
  page: number,
): Promise<Answer<WorkOrderRow>> {
  const employee = await readStored('EmployeeID');
  return commonSelect<WorkOrderRow>(
    search === '' ? kind : searchKind,
    { ...slotsFor(employee), p6: likePattern(search) },
    { path, page, size: pageSize },
  );
}
