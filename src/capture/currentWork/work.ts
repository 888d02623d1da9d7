import { useLayoutEffect, useState } from 'react';

import { askBeforeLeaving } from '@/platform/leavePage';
import { forgetPurpose } from '@/platform/photoPurpose';
import { isSaving } from '@/shell/hooks/useBusy';
import { hasUnsentForm } from '@/shell/hooks/useUnsent';
import { getState } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import { capturedEntries, hasNewEntries, showEntries } from './captured';
import { createWork, type Claim, type EntriesCheck, type Work, type WorkName } from './createWork';
import type { Pending } from './pending';

export type { Owner, EntriesCheck, Work, WorkName } from './createWork';

type Opening = WorkName & {
  /** The stage record of a resumed work order. */
  recordId?: Id | null;
  /** Sent at every opening, also for a resumed work order. Pages before the claim omit it. */
  claim?: Claim;
  areUnsent?: EntriesCheck;
};

/** The latest `Work` of each work order. One that has ended stays for its queue, which a late save may still join. */
const works = new Map<string, Work>();
const nameOf = ({ module, key }: WorkName) => `${module} ${key}`;

const current = observable<Work | undefined>(undefined);
export const currentWork = current.get;

function addWork(name: WorkName): Work {
  const work: Work = createWork(name, () => current.get() === work);
  works.set(nameOf(name), work);
  return work;
}

/** Without a name: the stand-in for what belongs to no work order. */
const workOf = (name: WorkName = { module: '', key: '' }): Work => works.get(nameOf(name)) ?? addWork(name);

/** The retry queue of a work order, or the one for saves that belong to none. */
export const pendingOf = (name?: WorkName): Pending => workOf(name).pending;

/** The retry queue of the current work order. */
export const pendingSaves = (): Pending => current.get()?.pending ?? pendingOf();
export const usePendingSaves = (): Pending => current.useValue()?.pending ?? pendingOf();

/** Declares a value that each work order keeps until it has ended with an empty queue. The getter defaults to the current one. */
export function perWork<Value>(create: () => Value): (work?: Work) => Value {
  return ({ kept } = current.get() ?? workOf()) => {
    if (!kept.has(create)) kept.set(create, create());
    return kept.get(create) as Value;
  };
}

/** A work order begins anew after its end, and when the service has given it another record, for example for a colleague. */
function workToOpen(opening: Opening): Work {
  const known = workOf(opening);
  const hasNewRecord = hasValue(known.id) && hasValue(opening.recordId) && !sameId(opening.recordId, known.id);
  if (known.phase.is !== 'ended' && !hasNewRecord) return known;
  const { pending, kept } = known;
  return Object.assign(addWork(opening), { pending }, !pending.isEmpty() && { kept });
}

function activate(work: Work, { recordId, claim, areUnsent }: Opening): Work {
  const isAnother = current.get() !== work;
  if (isAnother) closeWork();
  if (hasValue(recordId)) work.id ??= recordId;
  work.claim = claim;
  work.areUnsent ??= areUnsent;
  if (isAnother || work.phase.is === 'standby') work.isClaimed = false;
  current.set(work);
  if (isAnother) {
    work.hasFailed = false;
    showEntries(work.entries);
  }
  work.sendClaim().catch(() => {});
  // Writes the id to the store, where starting a work order has emptied it.
  work.recordId().catch(() => {});
  return work;
}

/** Makes a work order the current one, claims it, and shows its own entries instead of another's. */
export const openWork = (opening: Opening): Work => activate(workToOpen(opening), opening);

/** `openWork` for the first screen of the work, on mount. */
export function useWork(opening: Opening): Work {
  const [first] = useState(() => ({ opening, work: workToOpen(opening) }));
  // Before the first paint, so that nothing of another work order is shown.
  useLayoutEffect(() => void activate(first.work, first.opening), [first]);
  return first.work;
}

/** Leaves the current work unfinished. Its entries, record id, phase and queue are there again when it is reopened. */
export function closeWork(): void {
  const work = current.get();
  if (work && work.phase.is !== 'ended') work.entries = capturedEntries();
  current.set(undefined);
}

/**
 * Called when the first page of a work order opens, which writes the start values at the "first" start only. After a
 * later one the entries are back. "same" is a page that is shown again, for example by the scanner.
 */
export function noteStart(work: Work): 'first' | 'later' | 'same' {
  const { StartedateTime } = getState();
  if (work.start === StartedateTime) return 'same';
  const start = work.start === undefined ? 'first' : 'later';
  work.start = StartedateTime;
  // Once the page has written them.
  if (start === 'first') queueMicrotask(() => (work.startEntries = capturedEntries()));
  return start;
}

/** After its upload or standby. Only its queue is left, and the entries that the queue still needs. */
export function endWork(work: Work): void {
  work.phase = { is: 'ended' };
  work.claim = undefined;
  work.entries = undefined;
  if (work.pending.isEmpty()) work.kept.clear();
  if (current.get() === work) closeWork();
}

/** The store as an upload has sent it, if that was left before it was finished. */
export function unfinishedUpload(name: WorkName): State | undefined {
  const phase = works.get(nameOf(name))?.phase;
  return phase && 'sent' in phase ? phase.sent : undefined;
}

const unsentChecks: (() => boolean)[] = [];

/** For unfinished work that is kept outside the retry queues, and that a logout would drop too. */
export const countAsUnsentWork = (hasAny: () => boolean): void => void unsentChecks.push(hasAny);

export function hasUnsentEntries(work: Work): boolean {
  const entries = work === current.get() ? getState() : work.entries;
  if (entries === undefined) return false;
  return work.areUnsent?.(entries, work) || (work.startEntries !== undefined && hasNewEntries(entries, work.startEntries));
}

function isUnsent(work: Work): boolean {
  const { pending, phase, hasFailed } = work;
  return !pending.isEmpty() || (phase.is !== 'ended' && ('sent' in phase || hasFailed || hasUnsentEntries(work)));
}

/** Whether any save is not accepted yet, or any other work is unfinished, such as one that was left after a failed upload. */
export const hasUnsentWork = (): boolean =>
  isSaving() || hasUnsentForm() || [...works.values()].some(isUnsent) || unsentChecks.some((hasAny) => hasAny());

askBeforeLeaving(hasUnsentWork);

onLogout(() => {
  closeWork();
  works.clear();
  void forgetPurpose();
});
