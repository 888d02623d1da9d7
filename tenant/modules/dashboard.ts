import { rows } from '../answers';
import type { Module, Query } from '../module';
import type { Organisation } from '../organisation';
import { audits } from './auditing/data';
import { openSteps, workOf } from './breakdown/data';
import { plannedOrders, type MaintenancePlan, type PlannedOrder } from './scheduled/data';
import { dayFilters } from './scheduled/lists';

type Order = Pick<PlannedOrder, 'due' | 'step'> & { employeeId: number | null };

/** Each count is the length of the list that it opens. */
const dueCounts =
  (ordersOf: (organisation: Organisation) => readonly Order[]): Query =>
  ({ p1 }, { organisation }) => {
    const own = ordersOf(organisation).filter(({ employeeId }) => String(employeeId) === String(p1));
    const count = (list: keyof typeof dayFilters) => own.filter(dayFilters[list]).length;
    // Counts come as numbers, as texts, and as null for none.
    return rows([
      { TechTodayCount: count('open'), TechPendingCount: count('pending') || null, TechUpComingCount: String(count('upcoming')) },
    ]);
  };

const planned = (plan: MaintenancePlan) => dueCounts((organisation) => plannedOrders(organisation).filter((order) => order.plan === plan));

/** How many work orders of each module wait for a technician. */
export const dashboard: Module = {
  queries: {
    PPMCREATIONTECHCOUNT: planned('preventive'),
    RMTECHCOUNT: dueCounts(audits),
    PPMSSCREATIONTECHCOUNT: planned('houseKeeping'),
    PPMSBCREATIONTECHCOUNT: planned('serviceBased'),
    CCMEMPLOYEECount: ({ p1 }, { organisation }) => {
      const waiting = (stage: 'analysis' | 'execution') => workOf(organisation, p1, stage, openSteps).length;
      return rows([{ ANACount: waiting('analysis'), ExecuCount: String(waiting('execution')) }]);
    },
  },
};
