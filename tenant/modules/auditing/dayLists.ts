import { BadRequest, type Module } from '../../module';
import { like, paged } from '../../select';
import { dayFilters } from '../scheduled/lists';
import { audits } from './data';
import { auditRow, onAuditingPath } from './rows';

/** `searched` is set for a kind that exists only with a search text, or only without one. */
const list = (name: keyof typeof dayFilters, searched?: boolean) =>
  onAuditingPath((slots, call) => {
    if (!slots.p1 || slots.size !== 10) throw new BadRequest('This list takes the employee in p1 and 10 rows a page');
    if (searched === (slots.p6 === null)) throw new BadRequest(`This list ${searched ? 'needs a' : 'takes no'} search text`);
    const found = audits(call.organisation)
      .filter((audit) => String(audit.employeeId) === String(slots.p1) && dayFilters[name](audit))
      .map((audit) => auditRow(audit, call));
    return paged(like(found, slots.p6, ['RMComplaintNo', 'ContractName', 'BuildingName', 'DivisionName']), slots);
  });

/** An auditor's work orders, by the day on which they are due. */
export const auditDayLists: Module = {
  queries: {
    RMCOMPLAINTSTODAYDETAILS: list('open', false),
    RMCOMPLAINTSTECHTODAYDETAILS: list('open', true),
    RMCOMPLAINTSTECHTODAYSTANDBYDETAILS: list('standby'),
    RMCOMPLAINTTECHTODAYCLOSEDETAILS: list('closed', false),
    RMCOMPLAINTSTECHTODAYCLOSEDETAILS: list('closed', true),
    RMCOMPLAINTSTECHTODAYALLDETAILS: list('all'),
    RMCOMPLAINTPENDINGDETAILS: list('pending'),
    RMCOMPLAINTSUPDETAILS: list('upcoming'),
  },
};
