import { rows } from '../answers';
import { dayFromToday } from '../dates';
import type { Module, Query } from '../module';
import type { Organisation } from '../organisation';
import { audits } from './auditing/data';
import { openSteps, workOf } from './breakdown/data';
import { plannedOrders, type MaintenancePlan } from './scheduled/data';

type Order = { employeeId: number | null; step: string; due: Date };

/** What is still to be done of a module's work orders, by when it is due. */
const dueCounts =
  (ordersOf: (organisation: Organisation) => readonly Order[]): Query =>
  ({ p1 }, { organisation }) => {
    const due = ordersOf(organisation)
      .filter((order) => String(order.employeeId) === String(p1) && order.step !== 'closed')
      .map((order) => order.due);
    const today = dayFromToday(0, 0);
    const tomorrow = dayFromToday(1, 0);
    const TechPendingCount = due.filter((moment) => moment < today).length;
    const TechUpComingCount = due.filter((moment) => moment >= tomorrow).length;
    // Counts come as numbers, as texts, and as null for none.
    return rows([
      {
        TechTodayCount: due.length - TechPendingCount - TechUpComingCount,
        TechPendingCount: TechPendingCount || null,
        TechUpComingCount: String(TechUpComingCount),
      },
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
