import { useLayoutEffect, useState } from 'react';

import { forgetLostPhotos } from '@/platform/photoPurpose';
import { noAnswer } from '@/shell/dialogs';
import { cdispatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import { clearCaptured } from './captured';
import { createPending, type Pending } from './pending';

/** Resolves with the id of the record that media are saved under. Rejects with a message for the user when there is none. */
export type Owner = () => Promise<Id>;

type Opening = {
  /** The module that does the work. A breakdown's analysis and execution count as two. */
  module: string;
  /** The key of the work order's row. */
  key: Id;
  /** The stage record of a resumed work order. */
  recordId?: Id | null;
  /**
   * Tells the service who does the work, and resolves with the stage record id. It is also sent for a resumed work
   * order, which keeps its own id. Pages before the claim omit it; their saves are still retried before the upload.
   */
  claim?: Owner;
};

export type WorkName = Pick<Opening, 'module' | 'key'>;

/** The work order being carried out. */
export type Work = WorkName & {
  startedAt: Date;
  /** The stage record id. Waits for the claim, and retries a failed one. */
  recordId: Owner;
  /** Whether this is still the current work and has this key. Check it after an `await`. */
  isStill(key: Id): boolean;
  hasClaim: boolean;
  /** Waits until the service has accepted the claim, also for a resumed work order whose record id is known without it. */
  untilClaimed(): Promise<void>;
  /** Makes the next need of the claim send it again. */
  resetClaim(): void;
  pending: Pending;
};

const current = observable<Work | undefined>(undefined);
export const currentWork = current.get;

/** The retry queue of each work order. It survives closing and reopening the work order. */
const pending = new Map<string, Pending>();

/** Without a work order: the queue for saves that belong to none. */
export function pendingOf(work?: WorkName): Pending {
  const name = work ? `${work.module} ${work.key}` : '';
  const saves = pending.get(name) ?? createPending();
  pending.set(name, saves);
  return saves;
}

/** The retry queue of the current work order. */
export const pendingSaves = (): Pending => current.get()?.pending ?? pendingOf();
export const usePendingSaves = (): Pending => current.useValue()?.pending ?? pendingOf();

function createWork({ module, key, recordId: known, claim }: Opening): Work {
  let claiming: Promise<Id> | undefined;
  const claimed = async () => {
    const id = await claim?.();
    if (!hasValue(id)) throw new Error(noAnswer);
    return id;
  };
  const recordId = async () => {
    claiming ??= claimed().catch((failure: unknown) => {
      claiming = undefined;
      throw failure;
    });
    if (hasValue(known)) claiming.catch(() => {});
    const id = hasValue(known) ? known : await claiming;
    if (current.get() === work) cdispatch({ type: 'WORKINPROCESSIDPK', payload: id });
    return id;
  };
  const untilClaimed = async () => {
    if (!claim) return;
    const id = recordId();
    await Promise.all([id, claiming]);
  };
  const resetClaim = () => void (claiming = undefined);
  const isStill = (row: Id) => current.get() === work && sameId(row, key);
  const hasClaim = claim !== undefined;
  const work: Work = {
    module,
    key,
    startedAt: new Date(),
    recordId,
    isStill,
    hasClaim,
    untilClaimed,
    resetClaim,
    pending: pendingOf({ module, key }),
  };
  return work;
}

const isCurrent = ({ module, key }: WorkName) => current.get()?.module === module && sameId(current.get()?.key, key);

/** Reuses the current work for the same work order, unless this opening brings the claim that it lacks. */
function workOf(opening: Opening): Work {
  const open = current.get();
  return open && isCurrent(opening) && (open.hasClaim || !opening.claim) ? open : createWork(opening);
}

function activate(work: Work): Work {
  const isAnother = !isCurrent(work);
  current.set(work);
  if (isAnother) clearCaptured();
  // Sends the claim and writes the id to the store, where starting a work order has emptied it.
  work.recordId().catch(() => {});
  return work;
}

/** Makes a work order the current one, and clears what was captured for another. */
export const openWork = (opening: Opening): Work => activate(workOf(opening));

/** `openWork` for the first screen of the work, on mount. */
export function useWork(opening: Opening): Work {
  const [work] = useState(() => workOf(opening));
  // Before the first paint, so that nothing of another work order is shown.
  useLayoutEffect(() => void activate(work), [work]);
  return work;
}

/** Ends the current work, after its upload or standby. */
export const closeWork = (): void => current.set(undefined);

const unsentChecks: (() => boolean)[] = [];

/** For unfinished work that is kept outside the retry queues, and that a logout would drop too. */
export const countAsUnsentWork = (hasAny: () => boolean): void => void unsentChecks.push(hasAny);

/** Whether any save is not accepted yet, or any other work is unfinished. */
export const hasUnsentWork = (): boolean =>
  [...pending.values()].some((saves) => !saves.isEmpty()) || unsentChecks.some((hasAny) => hasAny());

onLogout(() => {
  closeWork();
  pending.clear();
  void forgetLostPhotos();
});
