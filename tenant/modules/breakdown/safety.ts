import { BadRequest, type Module, type Query } from '../../module';
import { paged } from '../../select';
import { procedures, safetyRules } from '../scheduled/checkpoints';
import { findWorkOrder, isEveryNth } from './data';

/** Every seventh work order has no documents. */
const listOf =
  (all: readonly Record<string, string>[]): Query =>
  ({ p1, p2, page, size }, { organisation }) => {
    const order = findWorkOrder(organisation, p1);
    if (!order || p2 !== '') throw new BadRequest('Documents are asked for with a work order and an empty p2');
    return paged(isEveryNth(order, 7) ? [] : all, { page, size });
  };

/** The safety instructions and operating procedures of a breakdown. */
export const breakdownSafety: Module = {
  queries: { CCMSAFTEY: listOf(safetyRules.map((PPMHealthSafetyName) => ({ PPMHealthSafetyName }))), CCMSOP: listOf(procedures) },
};
