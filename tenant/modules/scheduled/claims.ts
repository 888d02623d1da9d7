/*
 * Starts scheduled work orders and puts them on standby, for all three plans. Both kinds of query
 * check the slots first, then find the order, refuse a closed one and change its `step` in place.
 * A claim also creates the technician record id, which standby leaves alone, so a later claim
 * resumes the same record.
 */
import { refused, rows } from '../../answers';
import { isDateTime } from '../../dates';
import { BadRequest, type Module, type Query, type Slots } from '../../module';
import { claimAnswer } from '../claimAnswers';
import { recordIdOf, type MaintenancePlan } from './data';
import { findOrder } from './findOrder';

/**
 * Only names such as p3 are looked at, so `size` passes. With p1 and p9 in use, a filled p3 is
 * rejected.
 */
function checkUnused(slots: Slots, used: readonly string[]) {
  const filled = Object.keys(slots).find((name) => /^p\d+$/.test(name) && !used.includes(name) && slots[name] !== null);
  if (filled) throw new BadRequest(`${filled} must be null`);
  if (!isDateTime(slots.p9)) throw new BadRequest(`p9 is not a time: ${slots.p9}`);
}

/** Answers the id of the technician record, or 0 when another technician holds the work order. */
const claim =
  (plan: MaintenancePlan, column: string): Query =>
  (slots, { organisation, person }) => {
    // Only a preventive work order is scanned, so only its claim can carry a barcode status.
    checkUnused(slots, plan === 'preventive' ? ['p1', 'p2', 'p9'] : ['p1', 'p9']);
    const order = findOrder(organisation, plan, slots.p1);
    if (!order) throw new BadRequest(`No work order ${slots.p1}`);
    if (order.step === 'closed') return refused('This work order is closed');
    // Zero goes out as a number for even order ids and as text for odd ones: 30004 gives 0, 30005
    // gives '0'. The order itself stays unchanged.
    if (order.trait === 'held' || order.employeeId !== person?.employeeId) return rows([{ [column]: order.id % 2 === 0 ? 0 : '0' }]);
    order.step = 'working';
    // Must be read before the next line, which fills an empty `recordId`. Order 30001 gets record
    // 530001 and keeps it on later claims.
    const isRepeated = order.recordId !== null;
    order.recordId ??= recordIdOf(order.id);
    return claimAnswer(organisation, column, order.recordId, isRepeated);
  };

const standBy =
  (plan: MaintenancePlan): Query =>
  (slots, { organisation }) => {
    checkUnused(slots, ['p1', 'p6', 'p9']);
    // Remarks need at least one character, and only ASCII letters, digits and spaces pass.
    if (typeof slots.p6 !== 'string' || !/^[A-Za-z0-9 ]+$/.test(slots.p6)) throw new BadRequest(`Standby remarks: ${slots.p6}`);
    const order = findOrder(organisation, plan, slots.p1);
    if (!order) throw new BadRequest(`No work order ${slots.p1}`);
    if (order.step === 'closed') return refused('This work order is closed');
    order.step = 'standby';
    return rows([]);
  };

/** Starting a scheduled work order, and putting it on standby. */
export const plannedClaims: Module = {
  writes: ['WorkInProcess', 'SSWORKINPROCESS', 'SBWORKINPROCESS', 'PPMSTANDBY', 'PPMSSSTANDBY', 'PPMSBSTANDBY'],
  queries: {
    WorkInProcess: claim('preventive', 'PPMWORKINPROCESS'),
    SSWORKINPROCESS: claim('houseKeeping', 'PPMSSWORKINPROCESS'),
    SBWORKINPROCESS: claim('serviceBased', 'PPMSBWORKINPROCESS'),
    PPMSTANDBY: standBy('preventive'),
    PPMSSSTANDBY: standBy('houseKeeping'),
    PPMSBSTANDBY: standBy('serviceBased'),
  },
};
