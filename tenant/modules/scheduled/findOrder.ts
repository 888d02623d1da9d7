/*
 * Finds a plan's work order among scheduled orders and washroom jobs, comparing ids as text so
 * that 30001 matches '30001'.
 */
import type { Organisation } from '../../organisation';
import { washroomJobs } from '../washroom/data';
import { plannedOrders, type MaintenancePlan, type PlannedOrder } from './data';

export const findOrder = (organisation: Organisation, plan: MaintenancePlan, id: unknown): PlannedOrder | undefined =>
  [...plannedOrders(organisation), ...washroomJobs(organisation)].find((order) => order.plan === plan && String(order.id) === String(id));
