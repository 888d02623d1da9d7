import { noAnswer } from '@/shell/dialogs';
import { cdispatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';

import type { Entries } from './captured';
import { createPending, type Pending } from './pending';

/** Resolves with the id of the record that media are saved under. Rejects with a message for the user when there is none. */
export type Owner = () => Promise<Id>;

/** Tells the service that work has started. Resolves once that is accepted, with the record id if the answer has one. */
export type Claim = () => Promise<Id | null | undefined>;

/** Whether the user has made any entries that only the upload sends. Values that a page or the service has written don't count. */
export type EntriesCheck = (entries: Entries, work: Work) => boolean;

/** A breakdown's analysis and execution count as two modules. `key` is the key of the work order's row. */
export type WorkName = { module: string; key: Id };

/** How far a work order has come on the service. `sent` is the store as it was when the upload's record was built. */
export type WorkPhase =
  | { is: 'working' }
  /**
   * A standby query was sent. Standby and upload save the same record, so an upload needs a new claim first.
   * `savedEntries` is the `enteredText` of its saved record.
   */
  | { is: 'standby'; acceptedRemarks?: string; savedEntries?: string }
  /** The upload's save got no answer. A standby never sets this. */
  | { is: 'unconfirmed'; sent: State }
  /** `done` names the finished steps after the record. */
  | { is: 'saved'; sent: State; done: Set<string> }
  | { is: 'ended' };

/** Everything that the app knows of one work order's progress. It outlives its screens and the opening of another one. */
export type Work = WorkName & {
  phase: WorkPhase;
  /** The `StartedateTime` of its latest start. */
  start?: State['StartedateTime'];
  /** The values with which it was first opened, to find out later what the user has entered. */
  startEntries?: Entries;
  /** What was captured and entered, while another work order is open. */
  entries?: Entries;
  /** The stage record id. Written once, whatever a later claim answers. */
  id?: Id;
  /** The claim of the latest opening. */
  claim?: Claim;
  areUnsent?: EntriesCheck;
  /** No further claim is needed. A resumed work order has its id before that. */
  isClaimed: boolean;
  /** A standby or an upload has failed since it was opened, so the user is offered a way out. */
  hasFailed: boolean;
  pending: Pending;
  /** The values of `perWork`. */
  kept: Map<unknown, unknown>;
  /** Waits for the claim if the id is not known yet, and retries a failed claim. */
  recordId: Owner;
  /** Sends the claim, or joins the one that is running. */
  sendClaim(): Promise<void>;
  /** Waits until no claim is running, and retries one that was not accepted. */
  untilClaimed(): Promise<void>;
  /** Whether this is still the current work and has this key. Check it after an `await`. */
  isStill(key: Id): boolean;
};

export function createWork({ module, key }: WorkName, isCurrent: () => boolean): Work {
  let claiming: Promise<void> | undefined;

  const showId = (id: Id) => {
    if (isCurrent()) cdispatch({ type: 'WORKINPROCESSIDPK', payload: id });
    return id;
  };

  const runClaim = async (claim: Claim) => {
    const id = await claim();
    if (hasValue(id)) work.id ??= id;
    if (work.id === undefined) throw new Error(noAnswer);
    showId(work.id);
    work.isClaimed = true;
    if (work.phase.is === 'standby') work.phase = { is: 'working' };
  };

  const work: Work = {
    module,
    key,
    phase: { is: 'working' },
    isClaimed: false,
    hasFailed: false,
    pending: createPending(),
    kept: new Map(),
    recordId: async () => {
      const claimed = work.untilClaimed();
      if (work.id === undefined) await claimed;
      else claimed.catch(() => {});
      if (work.id === undefined) throw new Error(noAnswer);
      return showId(work.id);
    },
    sendClaim: async () => {
      if (work.claim) await (claiming ??= runClaim(work.claim).finally(() => (claiming = undefined)));
    },
    untilClaimed: async () => (work.isClaimed ? claiming?.catch(() => {}) : work.sendClaim()),
    isStill: (row) => isCurrent() && sameId(row, key),
  };
  return work;
}
