import { dayFromToday } from '../../dates';
import { perOrganisation, type Organisation } from '../../organisation';

/** The modules whose work orders are planned for a day. */
export type Plan = 'preventive' | 'auditing' | 'houseKeeping' | 'serviceBased';

export type PlannedOrder = {
  id: number;
  plan: Plan;
  employeeId: number;
  due: Date;
  step: 'open' | 'working' | 'standby' | 'closed';
};

/** Per plan, how many work orders a technician has for today, from earlier days, for later days, and done. */
const loads: Record<Plan, [today: number, pending: number, upcoming: number, closed: number]> = {
  preventive: [24, 37, 18, 40],
  auditing: [2, 5, 9, 12],
  houseKeeping: [12, 3, 31, 20],
  serviceBased: [4, 0, 6, 8],
};

function firstOrders({ people }: Organisation): PlannedOrder[] {
  let id = 30_000;
  return people.flatMap(({ employeeId }, person) =>
    Object.entries(loads).flatMap(([plan, [today, pending, upcoming, closed]]) => {
      const several = (count: number, day: (turn: number) => number, step?: PlannedOrder['step']) =>
        Array.from({ length: Math.ceil(count / (person + 1)) }, (_, turn) => ({
          id: (id += 1),
          plan: plan as Plan,
          employeeId,
          due: dayFromToday(day(turn), 8 + (turn % 9)),
          step: step ?? (turn % 8 === 7 ? ('standby' as const) : ('open' as const)),
        }));
      return [
        ...several(today, () => 0),
        ...several(pending, (turn) => -1 - (turn % 12)),
        ...several(upcoming, (turn) => 1 + (turn % 28)),
        ...several(closed, (turn) => -(turn % 30), 'closed'),
      ];
    }),
  );
}

/** The planned work orders of an organisation. They keep what is done to them. */
export const plannedOrders = perOrganisation(firstOrders);
