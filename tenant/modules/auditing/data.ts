import { dayFromToday, formatDateTime } from '../../dates';
import type { Slot } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';
import { placeOf, type Place } from '../places/data';
import { auditSubCategories, type AuditCheckpoint, type AuditSubCategory } from './categories';

/** A check point of one audit, with what the auditor has entered. Status 0 means unanswered. */
export type AuditLine = { id: number; checkpointId: number; name: string; mandatory: boolean; status: Slot; value: Slot; remarks: Slot };

export type AuditOccupant = { id: number; name: Slot; mobile: Slot; email: Slot; remarks: Slot; rating: Slot };

export type Audit = {
  id: number;
  /** The work-order number that users see. The occupant record is stored under it. */
  number: number;
  due: Date;
  step: 'open' | 'working' | 'standby' | 'closed';
  /** The auditor; null until the audit is assigned. */
  employeeId: number | null;
  place: Place;
  subCategory: AuditSubCategory;
  division: string;
  priority: string;
  frequency: string;
  mediaOption: 'Both' | 'Camera' | 'Gallery';
  /** The auditor record. The first claim creates it. */
  recordId: number | null;
  /** What the auditor record holds. It comes back in the list row when the audit is resumed. */
  saved: { start?: Slot; remarks?: Slot };
  occupant: AuditOccupant | null;
  lines: AuditLine[];
};

export const auditRecordIdOf = (auditId: number): number => 500_000 + auditId;

type Details = Pick<Audit, 'due' | 'place' | 'subCategory' | 'division' | 'priority' | 'frequency'>;

/** Appends an open, unassigned audit. */
export function addAudit(all: Audit[], details: Details, checkpoints: readonly AuditCheckpoint[]): Audit {
  const id = 60_001 + all.length;
  const audit: Audit = {
    ...details,
    id,
    number: 260_401 + all.length,
    step: 'open',
    employeeId: null,
    mediaOption: 'Both',
    recordId: null,
    saved: {},
    occupant: null,
    lines: checkpoints.map(({ id: checkpointId, name, mandatory }, index) => ({
      id: id * 1000 + index,
      checkpointId,
      name,
      mandatory,
      status: 0,
      value: null,
      remarks: null,
    })),
  };
  all.push(audit);
  return audit;
}

/** Where the regular audits take place, and of which sub category. */
export const regularAudits = (
  [
    ['Escape Routes', 'NBP-A', 'L3-ST-A'],
    ['Plant Rooms', 'NBP-B', 'B2-PR-08'],
    ['Washrooms', 'NBP-A', 'L5-WR-L'],
    ['Fire Fighting Equipment', 'SAH-01', 'ER-1'],
    ['Electrical Rooms', 'NBP-B', 'B1-LV-01'],
    ['Water Tanks', 'RSC-P2', 'FP-01'],
    ['Escape Routes', 'SAH-02', 'MR-1'],
  ] as const
).map(([name, building, spot]) => ({
  subCategory: auditSubCategories.find((one) => one.name === name) as AuditSubCategory,
  place: placeOf(building, spot),
}));

type Schedule = readonly [daysFromToday: number, step?: Audit['step'], rest?: Partial<Audit>][];

/** What each auditor has. The first two are ordinary; the odd ones come further down. */
const auditorSchedule: Schedule = [
  [0],
  [0],
  [0, 'standby'],
  [0, 'closed'],
  [0, 'open', { mediaOption: 'Gallery' }],
  [0, 'open', { lines: [] }],
  [-1],
  [-2, 'standby'],
  [-4, 'open', { mediaOption: 'Camera' }],
  [-6, 'closed'],
  [-9, 'closed'],
  [1],
  [3],
  [7],
  [14],
];
const unassignedSchedule: Schedule = [[0], [0], [0], [-1], [2], [5], [10]];

function begin(audit: Audit) {
  audit.recordId = auditRecordIdOf(audit.id);
  const isClosed = audit.step === 'closed';
  audit.saved = { start: formatDateTime(audit.due), remarks: isClosed ? 'All points checked' : 'Waiting for the key to the room' };
  for (const line of isClosed ? audit.lines : audit.lines.slice(0, 2)) line.status = 1;
  const contact = { name: 'Farah Haddad', mobile: '0501234567', email: 'farah.haddad@example.com' };
  audit.occupant = { id: 700_000 + audit.id, ...contact, remarks: 'Please come back after four', rating: '4' };
}

function firstAudits({ people }: Organisation): Audit[] {
  const all: Audit[] = [];
  const plan = (schedule: Schedule, employeeId: number | null, offset = 0) =>
    schedule.forEach(([day, step = 'open', rest], turn) => {
      const { subCategory, place } = regularAudits[(turn + offset) % regularAudits.length] as (typeof regularAudits)[number];
      const details = {
        due: dayFromToday(day, 8 + (turn % 9)),
        place,
        subCategory,
        division: subCategory.division,
        priority: turn % 3 === 0 ? 'High' : 'Medium',
        frequency: turn % 2 === 0 ? 'Monthly' : 'Quarterly',
      };
      const audit = Object.assign(addAudit(all, details, subCategory.checkpoints), { employeeId, step }, structuredClone(rest));
      if (step !== 'open') begin(audit);
    });
  for (const { employeeId } of people.filter(({ menus, locked }) => menus.includes(2) && !locked)) plan(auditorSchedule, employeeId);
  plan(unassignedSchedule, null, 2);
  return all;
}

/** The audit work orders of an organisation. They keep what is done to them. */
export const audits = perOrganisation(firstAudits);

export const findAudit = (organisation: Organisation, id: unknown): Audit | undefined =>
  audits(organisation).find((audit) => String(audit.id) === String(id));
