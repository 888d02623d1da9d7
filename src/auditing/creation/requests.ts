/*
 * Holds the service calls around creating an audit, from the duplicate check and the check point
 * lists to the saves, the work order and the assignment. The three saves share one helper that
 * stamps their records with user and time. The facility, the check points and the work order take
 * a configuration id, so the caller must have one before calling them. Answers are returned as
 * they come, which leaves failures to the caller.
 */
import { readStored } from '@/platform/storage';
import { commonSelect, formSelect, likePattern, post, type Answer, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { sameId } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import type { AuditCheckPointRow, AuditRow, GeneratedAudit, SavedAuditConfig } from '@/shell/store/rows/auditing';

import { selectAudits } from '../selectAudits';
import type { AuditDraft } from './draft';
import { auditCheckPointRecord, auditConfigRecord, auditFacilityRecord, type Stamp } from './records';

const onePage = { size: 500 };

type DuplicateRow = { NameChecking?: Id | null };

/** This query takes the floor and the spot in place of the user group and the user. */
export const checkAuditDuplicate = ({ category, subCategory, contract, location, building, name, floor, spot }: AuditDraft) =>
  commonSelect<DuplicateRow>(
    'FACONFIGALREADYCHECK',
    { p1: category, p2: subCategory, p3: contract, p4: location, p5: building, p6: name || null },
    { ...onePage, keys: { group: floor, user: spot } },
  );

/**
 * Only an id of 1 in the first row means that there is no duplicate. The answer's success is not
 * looked at here, so a caller has to check that first.
 */
export const isDuplicate = ({ rows }: Answer<DuplicateRow>): boolean => !sameId(rows[0]?.NameChecking, 1);

export const loadDefaultCheckPoints = ({ category, subCategory }: AuditDraft) =>
  selectAudits<AuditCheckPointRow>('TAVROFASTORECHECKPONITSDETAILS', { p1: category, p2: subCategory }, onePage);

export async function loadCheckPointChoices(text: string) {
  // One pattern fills both p16 and p17, the same slots that the category pickers search on this
  // form.
  const search = likePattern(text);
  const slots = { p4: 0, p9: 1, p10: 0, p11: await readStored('UserID'), p16: search, p17: search };
  return formSelect<AuditCheckPointRow>(898, 'RMBDMCheckPointIDPK', slots, { ...onePage, headers: 'none', path: 'FP898S3' });
}

/**
 * Takes a function instead of finished records, because the stamp is complete only once the user
 * id has been read. All records of one call share that stamp.
 */
async function save<Row>(path: string, records: (stamp: Stamp) => Slots[]) {
  const stamp = { time: formatDateTime(), user: await readStored('UserID') };
  return post<Row>(path, { data: records(stamp) }, { headers: 'none' });
}

export const saveAuditConfig = (draft: AuditDraft) => save<SavedAuditConfig>('FP900S1', (stamp) => [auditConfigRecord(draft, stamp)]);

export const saveAuditFacility = (configId: Id, draft: AuditDraft) =>
  save('FP899S1', (stamp) => [auditFacilityRecord(configId, draft, stamp)]);

/**
 * Three rows become three records in a single request, all with the same configuration id. An
 * empty list would still send a request.
 */
export const saveAuditCheckPoints = (configId: Id, rows: readonly AuditCheckPointRow[]) =>
  save('FP898S19/', (stamp) => rows.map((row) => auditCheckPointRecord(configId, row, stamp)));

/**
 * An empty date is sent as null.
 */
export const generateAuditWorkOrder = (configId: Id, date: string) =>
  selectAudits<GeneratedAudit>('TAVROGENERATIONFA', { p1: configId, p9: date || null }, onePage);

export const loadUnassignedAudits = async (when: 'current' | 'upcoming') =>
  selectAudits<AuditRow>(
    when === 'current' ? 'NOTASSIGNEDCUURENT' : 'UPCOMINGALLSCHDULENOTASSIGNED',
    { p1: await readStored('EmployeeID') },
    onePage,
  );

/**
 * Without an audit the request is still sent, with null in p1.
 */
export const assignAuditToMe = async (audit: GeneratedAudit | undefined) =>
  selectAudits('AUTOSTAFFASSIGNMENTFA', { p1: audit?.CCMCompliaintIDPK ?? null, p2: await readStored('EmployeeID') }, onePage);
