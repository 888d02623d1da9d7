/*
 * Derives the closed work orders from the breakdown and preventive data on each call and stores
 * nothing itself. Both kinds end up in the same shape: `ended` is a Date that callers can compare
 * and sort by, and `row` holds the columns with times in the service's format. A record saved in
 * the app supplies the real times and remarks; without one, the sample data or computed values
 * fill in.
 */
import { formatDateTime, parseDateTime } from '../../dates';
import type { Slots } from '../../module';
import type { Organisation } from '../../organisation';
import { workOrders, type WorkOrder } from '../breakdown/data';
import { analysisRow, executionRow } from '../breakdown/recordViews';
import { employeeOf } from '../employees';
import { plannedOrders, type PlannedOrder } from '../scheduled/data';
import { listRows } from '../scheduled/rows';
import { workRecords } from '../scheduled/workRecords';

/** A closed work order with its row of the acknowledgement lists. `isSample` is false for one that was closed in the app. */
export type ClosedWork = { id: number; ended: Date; isSample: boolean; row: Slots };

const hour = 3_600_000;

function nameOf(organisation: Organisation, employeeId: number) {
  // People with a user account are looked up first; other employees get their name from the
  // employee data, where the last name may be absent.
  const user = organisation.people.find((person) => person.employeeId === employeeId);
  if (user) return user.name;
  const { FirstName, LastName } = employeeOf(organisation, employeeId);
  return `${FirstName} ${LastName ?? ''}`.trim();
}

/** A breakdown is closed by its execution, or by an analysis that solved it. */
function closedBreakdown(organisation: Organisation, order: WorkOrder): ClosedWork[] {
  // An execution, once there is one, decides alone: a closed analysis followed by an open
  // execution does not count as closed. The empty list returned then lets flatMap drop the order.
  const last = order.execution ?? order.analysis;
  if (last.step !== 'closed') return [];
  const analysis = analysisRow(order);
  const ended = parseDateTime(order.execution ? executionRow(order).BDMEndDateTime : analysis.CCMEndDateTime);
  const row = {
    ...order.columns,
    TransactionID: last.recordId,
    ModFormID: order.execution ? 701 : 700,
    AttendByTime: order.columns.SLACCMStartDateTime,
    IsAnaliyseClosed: analysis.IsAnaliyseClosed,
    CCMStartTime: formatDateTime(parseDateTime(analysis.CCMStartDateTime)),
    CCMEndTime: formatDateTime(ended),
    AnalyzeTechnicianName: nameOf(organisation, order.analysis.employeeId),
    Observation: analysis.Observation,
    RootCause: analysis.CCMRootCauseame,
    CCMEmpRemarks: analysis.CCMEmpRemarks,
  };
  return [{ id: order.id, ended, isSample: !last.record, row }];
}

function closedPreventive(organisation: Organisation, order: PlannedOrder, base: string): ClosedWork {
  const record = workRecords(organisation).get(order.id);
  // A sample that is due later today was done the day before.
  const sampleStart = new Date(order.due.getTime() - (order.due.getTime() + 2 * hour > Date.now() ? 24 * hour : 0));
  // The length of a sample visit depends on the id, so it is the same on each call: id 4310 gives
  // 40 + 10 = 50 minutes. The longest is 89 minutes, which is why two hours are added to the due
  // time above: a visit that keeps its day has already ended. One due at 15:00 is still moved back
  // a day at 16:30, as 17:00 lies ahead.
  const ended = record ? parseDateTime(record.p4) : new Date(sampleStart.getTime() + (40 + (order.id % 50)) * 60_000);
  const row = {
    ...listRows.preventive(order, base),
    TransactionID: order.recordId,
    ModFormID: 784,
    StartDate: formatDateTime(record ? parseDateTime(record.p3) : sampleStart),
    EndDate: formatDateTime(ended),
    PMTechName: nameOf(organisation, order.employeeId),
    TechRemarks: record ? record.p6 : 'Serviced as per the checklist and left running',
  };
  return { id: order.id, ended, isSample: !record, row };
}

/** The closed work orders of all technicians, by module. */
export const closedWork = {
  CCM: (organisation: Organisation) => workOrders(organisation).flatMap((order) => closedBreakdown(organisation, order)),
  PPM: (organisation: Organisation, base: string) =>
    plannedOrders(organisation)
      .filter(({ plan, step }) => plan === 'preventive' && step === 'closed')
      .map((order) => closedPreventive(organisation, order, base)),
};
