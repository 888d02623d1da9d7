import type { Work } from '@/capture/currentWork/work';
import { accepted } from '@/capture/media/mediaStore';
import { readStored } from '@/platform/storage';
import { formSelect, isInconclusive, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import { isPositive, sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { Id } from '@/shell/store/records';
import type { AuditRow, FAOccupantRecord } from '@/shell/store/rows/auditing';

import { auditKey, selectedAudit } from '../auditWork';
import { answerFields, occupantRecord, withAnswers, type Answers } from './occupantRecord';

/** The stored occupant record of each audit, as far as it is known. A save without it would create a second record. */
type Cache = {
  /** Undefined while unknown: before the first load, and after a new record's save went unanswered. */
  rows?: readonly FAOccupantRecord[];
  /** Counts loads and saves, so that an older load never replaces a newer result. */
  version: number;
};

const caches = new Map<string, Cache>();
onLogout(() => caches.clear());

function cacheOf(audit: AuditRow): Cache {
  const key = String(auditKey(audit));
  const cache = caches.get(key) ?? { version: 0 };
  caches.set(key, cache);
  return cache;
}

function remember(audit: AuditRow, rows: Cache['rows']) {
  const cache = cacheOf(audit);
  cache.rows = rows;
  cache.version += 1;
  if (rows && sameId(auditKey(selectedAudit()), auditKey(audit))) cdispatch({ type: 'OccupantDetailsData', payload: rows });
}

const filterOf = (audit: AuditRow) => Number(audit.RMComplaintNo) || null;

/** Loads an audit's occupant record into `OccupantDetailsData`. */
export async function LoadOccupantDetails(audit: AuditRow): Promise<Answer<FAOccupantRecord>> {
  const cache = cacheOf(audit);
  const version = (cache.version += 1);
  const p15 = filterOf(audit);
  // Without a filter the service would answer with the records of other audits.
  const answer = p15 ? await formSelect<FAOccupantRecord>(1908, 'RMCCMOCCUPANTDETID', { p15 }) : accepted([...(cache.rows ?? [])]);
  if (answer.ok && cache.version === version) remember(audit, answer.rows);
  return answer;
}

async function send(audit: AuditRow, answers: Answers): Promise<Answer<unknown>> {
  const known = cacheOf(audit).rows;
  const stored = known ? accepted([...known]) : await LoadOccupantDetails(audit);
  if (!stored.ok) return stored;

  const occupant = withAnswers(stored.rows[0], answers);
  const context = { auditNumber: audit.RMComplaintNo, userId: await readStored('UserID'), time: formatDateTime() };
  const answer = await post<{ IDPK?: Id }>('FP1908S1/', { data: [occupantRecord(occupant, context)] });
  const id = occupant.RMCCMOccupantDetIDPK || answer.rows[0]?.IDPK;
  if (answer.ok && id !== undefined && isPositive(id)) remember(audit, [{ ...occupant, RMCCMOccupantDetIDPK: id }]);
  else if (answer.outcome !== 'refused' && !isPositive(id)) remember(audit, undefined);

  const isUncertain = isInconclusive(answer) && !isPositive(id) && !filterOf(audit);
  return isUncertain ? { ...answer, error: mayBeSaved } : answer;
}

const saveName = 'occupant details';
const mayBeSaved = 'No response from the server. The feedback may have been saved.';

/** Saves the occupant's answers for a page that waits for the result and lets the user try again. */
export async function SaveOccupantDetails(work: Work, audit: AuditRow, answers: Answers): Promise<Answer<unknown>> {
  const answer = await work.pending.save(saveName, () => send(audit, answers));
  work.pending.forget(saveName);
  return answer;
}

/** Saves them after the audit's pages have closed. Entered answers stay in the retry queue until they are accepted. */
export async function saveOccupantInBackground(work: Work, audit: AuditRow, answers: Answers): Promise<Answer<unknown>> {
  const hasEntries = answerFields.some((field) => answers[field]);
  // Without a filter nothing can tell whether an unanswered save was stored, so it is never repeated automatically.
  return hasEntries && filterOf(audit)
    ? work.pending.save(saveName, () => send(audit, answers))
    : SaveOccupantDetails(work, audit, answers);
}

/** When an audit opens: sends the answers that its last standby could not save, then loads the record. */
export async function restoreOccupantDetails(work: Work, audit: AuditRow): Promise<void> {
  if (filterOf(audit)) remember(audit, undefined);
  await work.pending.again(saveName);
  await LoadOccupantDetails(audit);
}
