import { readStored } from '../platform/storage';
import { commonSelect, searched, type Answer, type Slots } from '../shell/service';
import type { WorkOrderRow } from '../shell/store/records';
import type { WorkOrderList } from './lists/definition';

export type CountRow = Record<string, string | number | boolean | null | undefined>;

/** What waits for the signed-in employee in one module. */
export const countWorkOrders = async (kind: string): Promise<Answer<CountRow>> =>
  commonSelect<CountRow>(kind, { p1: await readStored('EmployeeID') });

/** One page of the signed-in employee's work orders, with a search text those alone that it finds. */
export async function selectWorkOrders(
  { kind, pageSize }: WorkOrderList,
  slotsFor: (employee: string | null) => Slots,
  search: string,
  page: number,
): Promise<Answer<WorkOrderRow>> {
  const employee = await readStored('EmployeeID');
  return commonSelect<WorkOrderRow>(kind, { ...slotsFor(employee), p6: searched(search) }, { page, size: pageSize });
}
