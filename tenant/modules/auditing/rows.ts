/*
 * Turns an audit into the flat row that the list queries send, and holds the path check and the
 * search test that the auditing modules share. auditRow combines the columns of the place with the
 * audit's state, its saved record, its occupant and a few lookup tables. It only reads the audit,
 * so a row is a snapshot and has to be built again after a change.
 */
import { formatDateTime } from '../../dates';
import { orNull } from '../../layout';
import { BadRequest, type Call, type Query } from '../../module';
import { employeeOf } from '../employees';
import type { Audit } from './data';

/** A query that exists only on the auditing select path. */
export const onAuditingPath =
  (query: Query): Query =>
  (slots, call) => {
    // The comparison is exact, including the slash at the end, and comes before the query runs.
    if (call.path !== 'TavroCommonSelectFacilityAuditing_API/') throw new BadRequest('Audits have a path of their own');
    return query(slots, call);
  };

/** A search slot: "%text%", or null without a text. */
export const searchPattern = orNull((value) => /^%.+%$/s.test(String(value)));

/**
 * Each step of an audit needs an entry, because auditRow destructures the pair without a fallback.
 */
const stages = { open: [11, 'OPEN'], working: [5, 'IN PROGRESS'], standby: [13, 'STANDBY'], closed: [19, 'CLOSED'] } as const;

/**
 * A contract code that is not listed falls back to the contract's own name.
 */
const customers: Record<string, string> = {
  'KFM-0042-ADM': 'Northgate Holdings',
  'KFM-0108': 'St. Anne Health Trust',
  'KFM-0231-RET': 'Riverside Retail Partners',
};

/**
 * High gives "8 hours"; a priority without an entry, such as an empty text, gives "2 hours".
 */
const hoursByPriority: Record<string, number> = { High: 8, Medium: 24, Low: 72 };

/**
 * The unassigned case is settled first, so employeeOf is asked only for a real id. trim removes
 * the space that is left when there is no last name.
 */
function assignmentText({ employeeId }: Audit, { organisation, person }: Pick<Call, 'organisation' | 'person'>) {
  if (employeeId === null) return 'Not assigned';
  if (employeeId === person?.employeeId) return 'Me';
  const { FirstName, LastName } = employeeOf(organisation, employeeId);
  return `${FirstName} ${LastName ?? ''}`.trim();
}

/** An audit as a row of the audit lists. */
export function auditRow(audit: Audit, call: Pick<Call, 'organisation' | 'person' | 'base'>) {
  const { place, saved, occupant, subCategory } = audit;
  const [stage, RMStatus] = stages[audit.step];
  // A place without a spot has no picture, nor has one whose building code starts with SML.
  const hasPicture = place.SpotID !== null && !place.BuildingCode.startsWith('SML');
  // The place is spread first, so an audit column of the same name wins. RMCCMStageID depends on
  // the parity of the id: open audit 60001 sends '11', and 60002 sends 11.
  return {
    ...place,
    RMCCMComplaintIDPK: audit.id,
    RMComplaintNo: audit.number,
    WorkOrder: String(audit.number),
    RMComplainedDateTime: formatDateTime(audit.due),
    WoDateTime: formatDateTime(audit.due),
    // The service sends ids as numbers or as texts.
    RMCCMStageID: audit.id % 2 === 0 ? stage : String(stage),
    RMStatus,
    EmployeeIDPK: audit.employeeId,
    AssignedToMe: assignmentText(audit, call),
    // A row names the record only after a standby.
    RMBDMTechAddonIDPK: audit.step === 'working' ? null : audit.recordId,
    RMTechStartDateTime: saved.start ?? null,
    RMTechRemarks: saved.remarks ?? null,
    RMCCMOccupantName: occupant?.name ?? null,
    RMCCMOccupantRemarks: occupant?.remarks ?? null,
    CustomerName: customers[place.ContractCode] ?? place.ContractName,
    DivisionName: audit.division,
    CategoryName: subCategory.category.name,
    SubCategoryName: subCategory.name,
    PriorityName: audit.priority,
    SLA: `${hoursByPriority[audit.priority] ?? 2} hours`,
    FrequencyName: audit.frequency,
    FilePath: hasPicture ? `${call.base}pictures/spot-${place.SpotID}.svg` : null,
    MediaOption: audit.mediaOption,
    AssetBarcode: null,
  };
}
