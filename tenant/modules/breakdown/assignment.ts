/*
 * Lets a technician accept, decline or hand on one stage of a breakdown. The queries and
 * `forwardWorkOrder` find the order, pick its stage from a code in the request and leave the
 * change of step and employee to `life`, which alters the stage in place, so the lists read later
 * show it. Announcing a forward changes nothing yet; the stage moves when `forwardWorkOrder` gets
 * the new employee. Some orders change hands or close at the moment they are asked about.
 */
import { notSaved, refused, rows, saved } from '../../answers';
import { isDateTime } from '../../dates';
import { BadRequest, type Call, type Module, type Slot } from '../../module';
import { colleaguesOf, employeeOf } from '../employees';
import { findWorkOrder, isEveryNth, type Stage, type WorkOrder } from './data';
import { life } from './life';

/** Some work orders are reassigned or finished between being listed and being tapped. */
export const isTakenElsewhere = (order: WorkOrder) => isEveryNth(order, 23);
/**
 * Order 38 counts as finished elsewhere, since 38 is 2 × 19, unless it is marked ordinary.
 */
export const isFinishedElsewhere = (order: WorkOrder) => isEveryNth(order, 19);
/**
 * The employee id that gets an order taken elsewhere.
 */
const theFaster = 1101;
/**
 * Shared by all organisations, so no two assignments get the same number while the program runs;
 * the first is 50001.
 */
let lastAssignment = 50_000;

/**
 * The comparison is strict and callers pass their own codes: EMPACCPT wants the numbers 1 and 2,
 * the other callers the strings '1' and '2'.
 */
const stageOf = (slot: Slot, one: Slot, two: Slot): Stage => {
  if (slot !== one && slot !== two) throw new BadRequest(`The stage is ${one} or ${two}, not ${JSON.stringify(slot)}`);
  return slot === one ? 'analysis' : 'execution';
};

/** A technician's response to a work order: 1 accepts, 2 declines, 3 announces a forward. */
function answerWorkOrder(order: WorkOrder, stage: Stage, action: Slot, employeeId: number | undefined) {
  // The execution has no entry until the analysis is closed, so a response to it fails until then.
  const work = order[stage];
  if (!work) return false;
  // This must come before the next check: forwarding changes `employeeId`, and that makes the
  // answer below false. Order 46 slips away this way while its step is 'assigned'; once accepted,
  // it stays.
  if (isTakenElsewhere(order) && work.employeeId === employeeId && work.step === 'assigned') life.forward(work, theFaster);
  if (work.employeeId !== employeeId) return false;
  if (action === 1) life.accept(work);
  // Refused work goes back to the help desk.
  if (action === 2) life.forward(work, 0);
  return true;
}

/** Assigns a stage to an employee. */
export function forwardWorkOrder({ organisation, slots }: Call) {
  const { p1, p3, p6, p14, p15, p16, p17, p18, p19, p21, p23 } = slots;
  if (p1 !== '0' || p3 !== '1' || p14 !== '0' || p18 !== '1' || p19 !== '0')
    throw new BadRequest('This is no new, active, primary employee');
  if (![p21, p23].every(isDateTime)) throw new BadRequest('An assignment has its time');
  const order = findWorkOrder(organisation, p17);
  // For an unknown order the optional chaining skips `stageOf` as well, so the answer is "not
  // saved" even when the stage code is wrong.
  const work = order?.[stageOf(p6, '1', '2')];
  if (!order || !work || work.step === 'closed') return notSaved('The work order is closed');
  order.columns.ReAssignRemarks = p15;
  life.forward(work, Number(employeeOf(organisation, p16).EmployeeIDPK));
  return saved((lastAssignment += 1));
}

/** The technicians to whom a stage can be handed on. */
export function forwardCandidates({ organisation, person, slots: { p10, p13, p14, p21, p22 } }: Call) {
  if (p13 !== '0' || p14 !== '0' || p22 !== '1') throw new BadRequest('Candidates are active and not yet allocated');
  // Called for its check alone; the result isn't needed.
  stageOf(p10, '1', '2');
  return findWorkOrder(organisation, p21) ? colleaguesOf(organisation, person?.employeeId) : rows([]);
}

/** Accepting, declining and forwarding breakdowns. */
export const breakdownAssignment: Module = {
  writes: ['EMPACCPT', 'CCMStatusUpdate'],
  queries: {
    EMPACCPT: ({ p1, p2, p6, group }, { organisation, person }) => {
      // The second half ties remarks to the action: 1 must come with null in p6, and 2 or 3 with
      // something else.
      if (![1, 2, 3].includes(p2 as number) || (p2 === 1) !== (p6 === null))
        throw new BadRequest('EMPACCPT wants 1, or 2 or 3 with remarks');
      const stage = stageOf(group, 1, 2);
      const order = findWorkOrder(organisation, p1);
      if (!order) return refused('There is no such work order');
      return rows([{ EMPACCPT: answerWorkOrder(order, stage, p2, person?.employeeId) ? 1 : '0' }]);
    },
    ANALYSISSTAGECHECKING: ({ p1 }, { organisation }) => {
      const order = findWorkOrder(organisation, p1);
      if (!order) return rows([]);
      // Closing also creates the execution stage. Without the test of the step, a second check
      // would replace a repair already under way with a new one.
      if (isFinishedElsewhere(order) && order.analysis.step !== 'closed') life.close(order, 'analysis');
      return rows([{ AlreadyInserted: order.analysis.step === 'closed' ? '1' : 0 }]);
    },
    CCMStatusUpdate: ({ p1, p2, p6 }, { organisation }) => {
      const order = findWorkOrder(organisation, p1);
      if (p2 !== '' || !/^[a-z\d ]+$/i.test(String(p6))) throw new BadRequest('A status has letters, digits and blanks');
      if (order) order.columns.StatusRemarks = p6;
      return order ? rows([]) : refused('There is no such work order');
    },
  },
};
