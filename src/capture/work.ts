import { noAnswer } from '../shell/dialogs';
import { cdispatch } from '../shell/store';
import { hasValue, sameId } from '../shell/store/compare';
import type { Id } from '../shell/store/records';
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
  /** Asks the service for the stage record of one that has just been started. */
  claim: Owner;
};

/** The work order being carried out. */
export type Work = Pick<Opening, 'module' | 'key'> & {
  startedAt: Date;
  /** The id of its stage record: waits for the claim, and claims again after one that failed. */
  recordId: Owner;
  /** Whether an answer that was asked for this row still belongs to the work in hand. */
  isStill(key: Id): boolean;
  pending: Pending;
};

let inHand: Work | undefined;

export const workInHand = (): Work | undefined => inHand;

/** By work order: what was not accepted is still there when it is opened again. */
const pending = new Map<string, Pending>();

function pendingOf(name: string): Pending {
  const saves = pending.get(name) ?? createPending();
  pending.set(name, saves);
  return saves;
}

/** Where a save is remembered: with the work order in hand, if there is one. */
export const pendingSaves = (): Pending => inHand?.pending ?? pendingOf('');

const showRecordId = (work: Work) => (id: Id) => {
  if (inHand === work) cdispatch({ type: 'WORKINPROCESSIDPK', payload: id });
};

/** Takes a work order in hand. What was captured for another one is cleared; the one in hand already stays as it is. */
export function openWork({ module, key, recordId: known, claim }: Opening): Work {
  if (inHand?.module === module && inHand.isStill(key)) {
    // Every start empties the id in the store.
    inHand.recordId().then(showRecordId(inHand), () => {});
    return inHand;
  }

  const take = (id: Id) => {
    if (!hasValue(id)) throw new Error(noAnswer);
    showRecordId(work)(id);
    return id;
  };
  let claiming = hasValue(known) ? Promise.resolve(known) : undefined;
  const recordId = () =>
    (claiming ??= claim()
      .then(take)
      .catch((failure: unknown) => {
        claiming = undefined;
        throw failure;
      }));
  const isStill = (row: Id) => inHand === work && sameId(row, key);
  const work: Work = { module, key, startedAt: new Date(), recordId, isStill, pending: pendingOf(`${module} ${key}`) };

  inHand = work;
  clearCaptured();
  if (hasValue(known)) take(known);
  return work;
}

/** Lays the work order down, after its upload or standby. Opening it again starts afresh. */
export function closeWork(): void {
  inHand = undefined;
}
