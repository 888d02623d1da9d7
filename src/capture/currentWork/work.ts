import { useLayoutEffect, useState } from 'react';

import { forgetPurpose } from '@/platform/photoPurpose';
import { noAnswer } from '@/shell/dialogs';
import { cdispatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import { clearCaptured } from './captured';
import { createPending, type Pending } from './pending';

/** Whose record a picture or signature is. It rejects, with what the user is to be told, when there is none. */
export type Owner = () => Promise<Id>;

type Opening = {
  /** Which module carries it out: a breakdown's analysis and its execution are two. */
  module: string;
  /** The key of the work order's row. */
  key: Id;
  /** The stage record of a resumed work order. */
  recordId?: Id | null;
  /**
   * Tells the service who carries it out, and gives the stage record that it answers. It is sent for a resumed work
   * order too, whose own record stays. Pages before the claim leave it out: their saves are still retried before the upload.
   */
  claim?: Owner;
};

/** The work order being carried out. */
export type Work = Pick<Opening, 'module' | 'key'> & {
  startedAt: Date;
  /** The id of its stage record: waits for the claim, and claims again after one that failed. */
  recordId: Owner;
  /** Whether an answer that was asked for this row still belongs to the work in hand. */
  isStill(key: Id): boolean;
  hasClaim: boolean;
  /** Waits until the service has accepted the claim, also for a resumed work order whose record id is known without it. */
  untilClaimed(): Promise<void>;
  pending: Pending;
};

const inHand = observable<Work | undefined>(undefined);
export const currentWork = inHand.get;

/** By work order: what was not accepted is still there when it is opened again. */
const pending = new Map<string, Pending>();

function pendingOf(name: string): Pending {
  const saves = pending.get(name) ?? createPending();
  pending.set(name, saves);
  return saves;
}

/** Where a save is remembered: with the work order in hand, if there is one. */
export const pendingSaves = (): Pending => inHand.get()?.pending ?? pendingOf('');
export const usePendingSaves = (): Pending => inHand.useValue()?.pending ?? pendingOf('');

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
    if (inHand.get() === work) cdispatch({ type: 'WORKINPROCESSIDPK', payload: id });
    return id;
  };
  const untilClaimed = async () => {
    if (!claim) return;
    const id = recordId();
    await Promise.all([id, claiming]);
  };
  const isStill = (row: Id) => inHand.get() === work && sameId(row, key);
  const hasClaim = claim !== undefined;
  const work: Work = {
    module,
    key,
    startedAt: new Date(),
    recordId,
    isStill,
    hasClaim,
    untilClaimed,
    pending: pendingOf(`${module} ${key}`),
  };
  return work;
}

const isCurrent = ({ module, key }: Pick<Opening, 'module' | 'key'>) => inHand.get()?.module === module && sameId(inHand.get()?.key, key);

/** Reuses the current work for the same work order, unless this opening brings the claim that it lacks. */
function workOf(opening: Opening): Work {
  const held = inHand.get();
  return held && isCurrent(opening) && (held.hasClaim || !opening.claim) ? held : createWork(opening);
}

function take(work: Work): Work {
  const isAnother = !isCurrent(work);
  inHand.set(work);
  if (isAnother) clearCaptured();
  // Claims it, and shows its id in the store, which every start empties.
  work.recordId().catch(() => {});
  return work;
}

/** Takes a work order in hand. What was captured for another one is cleared. */
export const openWork = (opening: Opening): Work => take(workOf(opening));

/** The same for the screen on which the work begins, as it opens. */
export function useWork(opening: Opening): Work {
  const [work] = useState(() => workOf(opening));
  // Before the first picture of the screen, so that it doesn't show what belongs to another work order.
  useLayoutEffect(() => void take(work), [work]);
  return work;
}

/** Lays the work order down, after its upload or standby. Opening it again starts afresh. */
export const closeWork = (): void => inHand.set(undefined);

/** Whether anything captured has not been accepted yet, be it of an earlier work order. */
export const hasUnsentWork = (): boolean => [...pending.values()].some((saves) => !saves.isEmpty());

/** After a logout: the next user, perhaps of another tenant, has work orders of the same keys. */
onLogout(() => {
  closeWork();
  pending.clear();
  void forgetPurpose();
});
