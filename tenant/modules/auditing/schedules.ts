/*
 * Lists audits by due day and by who holds them, counts them for the home page, and assigns them.
 * Each list is a combination of small filters that an audit must all pass; the audits left become
 * rows, which are then searched and paged. Assignment writes to the same audit objects that the
 * lists and counts read, so its effect shows in the next query.
 */
import { refused, rows } from '../../answers';
import { dayFromToday } from '../../dates';
import { checkLayout, numbered, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Query, type Slot } from '../../module';
import { like, paged } from '../../select';
import { employeeOf } from '../employees';
import { audits, findAudit, type Audit } from './data';
import { auditRow, onAuditingPath, searchPattern } from './rows';

/**
 * Every filter is called with both arguments, so those that ignore the employee can be combined
 * with those that need one.
 */
type Filter = (audit: Audit, employeeId: number) => boolean;

const mine: Filter = (audit, employeeId) => audit.employeeId === employeeId;
const unassigned: Filter = (audit) => audit.employeeId === null;
/**
 * The null test keeps unassigned audits out, so `mine`, `unassigned` and `ofOthers` do not
 * overlap.
 */
const ofOthers: Filter = (audit, employeeId) => audit.employeeId !== null && audit.employeeId !== employeeId;

/**
 * The limit is worked out on each call, so the lists move on with the date while the process runs.
 */
const upcoming: Filter = ({ due }) => due >= dayFromToday(1, 0);
const earlier: Filter = ({ due }) => due < dayFromToday(0, 0);
/**
 * Defined as what the other two leave over, so an audit is in exactly one of the three. None of
 * them looks at the step, so closed audits are included.
 */
const today: Filter = (...found) => !upcoming(...found) && !earlier(...found);
/** Due by today and still to be done. */
const current: Filter = (audit, employeeId) => !upcoming(audit, employeeId) && audit.step !== 'closed';

/**
 * `mine` and `ofOthers` compare strictly with the numeric employeeId, hence the conversion.
 */
const employeeIn = (slot: Slot, { organisation }: Call) => Number(employeeOf(organisation, slot).EmployeeIDPK);

const searchedColumns = ['WorkOrder', 'CustomerName', 'ContractName', 'LocalityName', 'BuildingName', 'CategoryName', 'SubCategoryName'];

/**
 * The search runs on finished rows, not on audits, because columns such as CustomerName and
 * WorkOrder exist only there.
 */
const list = (...filters: Filter[]): Query =>
  onAuditingPath((slots, call) => {
    checkLayout(call, slots, numbered([slotTests.any, null, null, null, null, searchPattern, null, null, null, null]));
    if (slots.page !== 1 || slots.size !== 500) throw new BadRequest('A schedule list is one page of 500 rows');
    const employeeId = employeeIn(slots.p1, call);
    const found = audits(call.organisation).filter((audit) => filters.every((filter) => filter(audit, employeeId)));
    const listed = found.map((audit) => auditRow(audit, call));
    return paged(like(listed, slots.p6, searchedColumns), slots);
  });

/**
 * Standby and working audits count as open. An auditor with 15 audits, 3 of them closed, gets 15,
 * the text '12' and 3; with none closed, ClosedCount is null, not 0. AllSchduleCount covers all
 * employees and leaves out closed audits only if they are due by today.
 */
const counts: Query = ({ p1 }, call) => {
  const employeeId = employeeIn(p1, call);
  const all = audits(call.organisation);
  const own = all.filter((audit) => mine(audit, employeeId));
  const closed = own.filter(({ step }) => step === 'closed').length;
  return rows([
    {
      TotalCount: own.length,
      OpenCount: String(own.length - closed),
      ClosedCount: closed || null,
      AllSchduleCount: all.filter((audit) => current(audit, employeeId) || upcoming(audit, employeeId)).length,
      AssignedCount: own.length,
    },
  ]);
};

/** The auditing home's counts and occupant rule, the schedule lists, and the assignment of an audit. */
export const auditSchedules: Module = {
  writes: ['AUTOSTAFFASSIGNMENTFA'],
  queries: {
    RMCOUNTDEATILS: onAuditingPath(counts),
    // Only Tomasz must collect the occupant's feedback.
    FAOccupantDetailsCheck: onAuditingPath((_slots, { person }) => rows([{ FAOccupantDetails: person?.login === 'tomasz' ? '1' : 0 }])),
    ALLSCHDULERMWORKORDERDETAILS: list(current),
    NOTASSIGNEDCUURENT: list(current, unassigned),
    ALLSCHASSIGNEDTOMECUURENT: list(current, mine),
    ALLSCHNOTASSIGNEDTOMECUURENT: list(current, ofOthers),
    ALLSCHDULEUPCOMINGWORKORDERDEATILS: list(upcoming),
    UPCOMINGALLSCHDULENOTASSIGNED: list(upcoming, unassigned),
    UPCOMINGALLSCHDULECHASSIGNEDTOME: list(upcoming, mine),
    UPCOMINGALLSCHDULENOTASSIGNEDTOME: list(upcoming, ofOthers),
    CURRENTALLSCHDULEASSIGNEDTOME: list(today, mine),
    PENDINGALLSCHDULEASSIGNEDTOME: list(earlier, mine),
    UPCOMINGALLSCHDULEASSIGNEDTOME: list(upcoming, mine),
    AUTOSTAFFASSIGNMENTFA: onAuditingPath(({ p1, p2 }, call) => {
      // An unknown audit gets the same refusal as a closed one. An audit that already has an
      // auditor can be given to another; its step, record and answers stay as they are.
      const audit = findAudit(call.organisation, p1);
      if (!audit || audit.step === 'closed') return refused('This audit can not be assigned any more');
      audit.employeeId = employeeIn(p2, call);
      return rows([]);
    }),
  },
};
