import type { Slots } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';
import { firstWorkOrders, workOrder } from './samples';
import type { Stage, StageWork, Step, WorkOrder } from './workOrder';

export type { Stage, StageWork, Step, WorkOrder };

/** Selects every nth work order for an odd case, leaving out the ordinary ones. */
export const isEveryNth = ({ id, ordinary }: WorkOrder, nth: number): boolean => !ordinary && id % nth === 0;

/** The stage codes as the app knows them. A work order on standby can be started again at once. */
const codes: Record<Stage, Record<Step, number>> = {
  analysis: { assigned: 28, accepted: 30, working: 29, standby: 30, closed: 6 },
  execution: { assigned: 11, accepted: 13, working: 12, standby: 13, closed: 14 },
};

const statusTexts: Record<Step, string> = {
  assigned: 'Open',
  accepted: 'Open',
  working: 'In Progress',
  standby: 'Stand By',
  closed: 'Closed',
};

/** An organisation's work orders, oldest first. */
export const workOrders = perOrganisation(firstWorkOrders);

export const findWorkOrder = (organisation: Organisation, id: unknown): WorkOrder | undefined =>
  workOrders(organisation).find((order) => String(order.id) === String(id));

/** Creates new breakdowns for a technician, as the help desk would. */
export function reportBreakdowns(organisation: Organisation, employeeId: number, count: number): WorkOrder[] {
  const all = workOrders(organisation);
  const last = Math.max(0, ...all.map(({ id }) => id));
  const added = Array.from({ length: count }, (_, turn) =>
    workOrder(last + 1 + turn, { employeeId, reported: new Date(), analysis: 'assigned' }),
  );
  all.push(...added);
  return added;
}

/** A work order's row in the lists of a stage. */
export function rowOf({ id, columns, analysis, execution }: WorkOrder, stage: Stage): Slots {
  const step = (stage === 'analysis' ? analysis : (execution ?? analysis)).step;
  const code = codes[stage][step];
  return {
    ...columns,
    CCMStageID: id % 2 === 0 ? code : String(code),
    WOStatus: statusTexts[step],
    CCMComplaintsAnaAddOnID: analysis.recordId,
    CCMComplaintsExecuAddOnIDPK: execution?.recordId ?? null,
  };
}

/** The work orders that a technician has in a stage, the newest first, at one of the steps. */
export const workOf = (organisation: Organisation, employeeId: unknown, stage: Stage, steps: readonly Step[]): WorkOrder[] =>
  workOrders(organisation)
    .filter((order) => {
      const work = order[stage];
      return work && String(work.employeeId) === String(employeeId) && steps.includes(work.step);
    })
    .reverse();

export const openSteps: readonly Step[] = ['assigned', 'accepted', 'working'];
