import { readStored } from '@/platform/storage';
import { wait } from '@/platform/wait';
import { commonSelect, formSelect, isInconclusive, post, type Answer, type SelectPath } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import { dropAfterLogout, onLogout } from '@/shell/store/logout';
import type { Id, MediaListRow } from '@/shell/store/records';

import { attemptFor, attempts, isResultOf, listingDelay, markDeleted, markSaved, placeOf, reconcile, type Place } from './mediaCache';
import { namedRecord, positionalRecord, type Medium } from './mediaRecord';

export type { Medium } from './mediaRecord';

/** The first row carries the record's id. */
export type SaveAnswer = Answer<{ IDPK: Id }>;

export const accepted = <Row>(rows: Row[] = []): Answer<Row> => ({
  ok: true,
  outcome: 'accepted',
  code: 200,
  message: '',
  error: '',
  rows,
});

const pageSize = 30;

const requestPage = ({ owner, form }: Place, page = 1) =>
  formSelect<MediaListRow>(10, 'AdminImageID', { p14: owner, p15: form }, { page, size: pageSize, keys: { group: null, user: null } });

/** Three full photo lists and a signature don't fit one page, so a full page is followed by the second. */
async function requestList(place: Place): Promise<Answer<MediaListRow>> {
  const first = await requestPage(place);
  if (first.rows.length < pageSize) return first;
  const second = await requestPage(place, 2);
  return isInconclusive(second) ? second : { ...first, rows: [...first.rows, ...second.rows] };
}

/** The records of an owner. `request` replaces the default list request. */
export async function listMedia(owner: Id, form: number, request?: (owner: Id) => Promise<Answer<MediaListRow>>) {
  const requestedAt = performance.now();
  const answer = await (request?.(owner) ?? requestList({ owner, form }));
  return answer.ok || answer.rows.length > 0 ? accepted(reconcile({ owner, form }, answer.rows, requestedAt)) : answer;
}

/** A read-only list for a screen that only shows media. It is sent with the user's keys. */
export const listAttachments = (owner: Id, form: number, headers: 'none' | 'token' = 'none'): Promise<Answer<MediaListRow>> =>
  formSelect(10, 'AdminImageID', { p14: owner, p15: form }, { size: pageSize, headers });

/** Searches an owner's records. Accepted without rows means that it was not found. */
async function findRow(place: Place, matches: (row: MediaListRow) => boolean): Promise<Answer<MediaListRow>> {
  const answer = await requestList(place);
  return isInconclusive(answer) ? answer : accepted(answer.rows.filter(matches).slice(-1));
}

/** Finds out whether an unanswered save of `medium` was stored. Accepted without rows means that it was not. */
export async function resolveUnanswered(medium: Medium): Promise<SaveAnswer> {
  const attempt = attemptFor(medium);
  if (!attempt) return accepted();
  await dropAfterLogout(wait(Math.max(0, attempt.endedAt + listingDelay - performance.now())));
  const answer = await findRow(medium, (row) => isResultOf(medium, row));
  if (!answer.ok) return { ...answer, rows: [] };
  attempts.delete(attempt);
  const ids = answer.rows.map((row) => ({ IDPK: row.AdminImageIDPK }));
  if (ids[0]) markSaved(medium, ids[0].IDPK);
  return accepted(ids);
}

/** Records that a save may have reached the service, so that the next one looks for it first. */
function markUnanswered(medium: Medium) {
  const attempt = attemptFor(medium) ?? { medium, endedAt: 0 };
  attempts.add(attempt);
  return attempt;
}

async function saveOnce(path: string, toRecord: typeof positionalRecord, media: readonly Medium[]): Promise<SaveAnswer> {
  const missing: Medium[] = [];
  const found: { IDPK: Id }[] = [];
  for (const medium of media) {
    const earlier = await resolveUnanswered(medium);
    if (!earlier.ok) return earlier;
    if (earlier.rows.length === 0) missing.push(medium);
    found.push(...earlier.rows);
  }
  if (!missing[0]) return accepted(found);

  const user = await readStored('UserID');
  const running = missing.map(markUnanswered);
  const answer: SaveAnswer = await post(path, { data: missing.map((medium) => toRecord(medium, user)) }, { pictures: true });
  for (const attempt of running) {
    if (isInconclusive(answer)) attempt.endedAt = performance.now();
    else attempts.delete(attempt);
  }
  if (answer.ok && answer.rows[0] && missing.length === 1) markSaved(missing[0], answer.rows[0].IDPK);
  return answer;
}

/** Stores media. Safe to retry with the same name and content: a record that an unanswered try stored is not sent again. */
export const saveMedia = (...media: Medium[]): Promise<SaveAnswer> => saveOnce('FP10S1/', positionalRecord, media);

/** Like `saveMedia`, for the incident and asset registers. */
export const saveRegistryMedia = (...media: Medium[]): Promise<SaveAnswer> => saveOnce('AdminImageRegistry_Save/', namedRecord, media);

export type Removal = {
  path?: SelectPath;
  kind?: string;
  /** Also sends the stored user group and user. */
  withKeys?: boolean;
};

const unansweredDeletes = new Set<string>();
onLogout(() => unansweredDeletes.clear());

/** The service refuses to delete a record twice, so after an unanswered try a refusal may mean that it is gone. */
async function isAlreadyDeleted(id: Id): Promise<boolean> {
  const place = placeOf(id);
  if (!place || !unansweredDeletes.has(String(id))) return false;
  const answer = await findRow(place, (row) => sameId(row.AdminImageIDPK, id));
  return answer.ok && answer.rows.length === 0;
}

/**
 * Deletes a stored record. It stays out of the lists after a failure too, because deletions are queued and retried. Where the
 * user gets it back, call `markDeleted(id)`.
 */
export async function deleteMedia(id: Id, { path, kind = 'CCMIMAGEDELETE', withKeys = false }: Removal = {}): Promise<Answer<unknown>> {
  markDeleted(id, Infinity);
  const answer = await commonSelect(kind, { p1: id }, { path, keys: withKeys ? undefined : { group: null, user: null } });
  if (isInconclusive(answer)) unansweredDeletes.add(String(id));
  return answer.ok || answer.outcome === 'none' || !(await isAlreadyDeleted(id)) ? answer : accepted();
}
