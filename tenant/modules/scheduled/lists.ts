/*
 * Lists a technician's scheduled work orders by due day and step. Each query is built from a plan
 * and one of the day filters; it selects the orders, turns them into rows, searches those and cuts
 * out a page. The filters read the clock on each call, so an order moves from upcoming to today to
 * pending without being changed.
 */
import { dayFromToday } from '../../dates';
import { BadRequest, type Module, type Query } from '../../module';
import { like, paged } from '../../select';
import { plannedOrders, type MaintenancePlan, type PlannedOrder } from './data';
import { listRows } from './rows';

/**
 * Needs only the due time and the step, so objects other than planned orders can be filtered too.
 */
type Filter = (order: Pick<PlannedOrder, 'due' | 'step'>) => boolean;

/**
 * Today runs from midnight up to, but not including, the next midnight.
 */
const all: Filter = ({ due }) => due >= dayFromToday(0, 0) && due < dayFromToday(1, 0);
/**
 * A claimed order stays in this list, since 'working' counts as open.
 */
const open: Filter = (order) => all(order) && (order.step === 'open' || order.step === 'working');
const standby: Filter = (order) => all(order) && order.step === 'standby';
/**
 * Orders closed on earlier days appear in no list. Of the 40 closed orders that the first
 * technician starts with, only turns 0 and 30 are due today.
 */
const closed: Filter = (order) => all(order) && order.step === 'closed';
/**
 * Orders on standby or in work count as pending too once their day has passed.
 */
const pending: Filter = ({ due, step }) => due < dayFromToday(0, 0) && step !== 'closed';
const upcoming: Filter = ({ due, step }) => due >= dayFromToday(1, 0) && step !== 'closed';

export const dayFilters = { all, open, standby, closed, pending, upcoming };

/**
 * These are columns of the finished rows, not fields of the order.
 */
const searchedColumns = [
  'WorkOrder',
  'SBCreWorkOrder',
  'ContractName',
  'LocalityName',
  'BuildingName',
  'SpotName',
  'DivisionName',
  'ServiceTypeName',
  'AssetTagNo',
];

const list =
  (plan: MaintenancePlan, filter: Filter): Query =>
  (slots, { organisation, base }) => {
    // A missing, empty or zero employee is rejected rather than answered with an empty list.
    if (!slots.p1 || slots.size !== 10) throw new BadRequest('This list takes the employee in p1 and 10 rows a page');
    const found = plannedOrders(organisation)
      .filter((order) => order.plan === plan && String(order.employeeId) === String(slots.p1) && filter(order))
      .map((order) => listRows[plan](order, base));
    // The search comes before the paging, so it covers all the technician's matching orders and
    // not just one page.
    return paged(like(found, slots.p6, searchedColumns), slots);
  };

/** A technician's preventive, house-keeping and service-based work orders, by the day on which they are due. */
export const plannedLists: Module = {
  queries: {
    PPMCREATIONTECHTODAYDETAILS: list('preventive', open),
    PPMCREATIONTECHTODAYSTANDBYDETAILS: list('preventive', standby),
    PPMCREATIONTECHTODAYCLOSEDETAILS: list('preventive', closed),
    PPMCREATIONTECHTODAYALLDETAILS: list('preventive', all),
    PPMCREATIONPENDINGDETAILS: list('preventive', pending),
    PPMCREATIONUPDETAILS: list('preventive', upcoming),
    PPMSSCREATIONTECHTODAYDETAILS: list('houseKeeping', open),
    PPMSSCREATIONTECHTODAYSTANDBYDETAILS: list('houseKeeping', standby),
    PPMSSCREATIONTECHTODAYCLOSEDETAILS: list('houseKeeping', closed),
    PPMSSCREATIONTECHTODAYALLDETAILS: list('houseKeeping', all),
    PPMSSCREATIONPENDINGDETAILS: list('houseKeeping', pending),
    PPMSSCREATIONUPDETAILS: list('houseKeeping', upcoming),
    PPMSBCREATIONTECHTODAYDETAILS: list('serviceBased', open),
    PPMSBCREATIONTECHTODAYSTANDBYDETAILS: list('serviceBased', standby),
    PPMSBCREATIONTECHTODAYCLOSEDETAILS: list('serviceBased', closed),
    PPMSBCREATIONTECHTODAYALLDETAILS: list('serviceBased', all),
    PPMSBCREATIONPENDINGDETAILS: list('serviceBased', pending),
    PPMSBCREATIONUPDETAILS: list('serviceBased', upcoming),
  },
};
