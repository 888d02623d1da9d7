import type { Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { isInconclusive } from '@/shell/service';
import type { State } from '@/shell/store/initialState';

import type { StepResult } from '../upload/runSteps';
import { failure, saveRecord, seekRecord, type Seek, type StageRecord } from './seekThenSave';
import { sendQueue } from './sendQueue';

/** The store as it went into the upload's record, once the service has that. */
export const savedState = ({ phase }: Work): State | undefined => (phase.is === 'saved' ? phase.sent : undefined);

/** Notes how the upload's save of `sent` ended. A refusal changes nothing. */
export function noteSave(work: Work, sent: State, result: Pick<StepResult, 'ok' | 'outcome'>): void {
  if (result.ok) work.phase = { is: 'saved', sent, done: new Set() };
  else if (isInconclusive(result)) work.phase = { is: 'unconfirmed', sent };
}

/** Settles an upload whose save got no answer: a closed record means that it was stored. */
export function settleUnconfirmed(work: Work, found: Seek['is']): void {
  const { phase } = work;
  if (phase.is !== 'unconfirmed' || found === 'unknown') return;
  work.phase = found === 'closed' ? { is: 'saved', sent: phase.sent, done: new Set() } : { is: 'working' };
}

/** The seek of an upload, which also settles an earlier one. */
async function seekUpload(work: Work, record: StageRecord): Promise<Seek> {
  const checked = await record.precheck?.();
  const seek = checked && checked.is !== 'open' ? checked : await seekRecord(record);
  settleUnconfirmed(work, seek.is);
  return seek;
}

/**
 * Settles an unanswered upload. Another way to end the work order would replace its record if it was stored, and skip the
 * steps after it, such as the approval.
 */
export async function uploadFailure(work: Work, record: () => Promise<StageRecord>): Promise<StepResult | undefined> {
  if (work.phase.is === 'unconfirmed') {
    const seek = await seekUpload(work, await record());
    if (seek.is === 'unknown') return seek.failure;
  }
  return savedState(work) && failure('refused', 'This workorder is already saved. Go on to Upload to finish it.');
}

/** What the user can still change in an upload. */
export type EntriesOf = (state: State) => unknown;

export const hasChanged = (entriesOf: EntriesOf, sent: State, now: State): boolean =>
  JSON.stringify(entriesOf(sent)) !== JSON.stringify(entriesOf(now));

type Options = { record: StageRecord; entriesOf?: EntriesOf; onOpen?(): void };

/**
 * Sends the queued saves, then seeks and saves the record of an upload, which was built from `state`. Once it is saved,
 * changes are only reported.
 */
export async function uploadRecord(work: Work, state: State, { record, entriesOf, onOpen }: Options): Promise<StepResult | undefined> {
  // First, because the service takes no more entries of a work order that the unanswered upload has closed.
  let seek = work.phase.is === 'unconfirmed' ? await seekUpload(work, record) : undefined;
  if (seek?.is === 'unknown') return seek.failure;
  const unsent = await sendQueue(work, 'upload');
  if (unsent) return unsent;
  if (!savedState(work)) {
    seek ??= await seekUpload(work, record);
    if (seek.is === 'open') {
      onOpen?.();
      const result = await saveRecord(record);
      noteSave(work, state, result);
      return result;
    }
    if (!savedState(work)) return seek.failure;
  }
  if (entriesOf && hasChanged(entriesOf, savedState(work) ?? state, state)) {
    await alert('Changes not saved', 'Your earlier upload had already closed this workorder. What you changed after it was not saved.');
  }
  return undefined;
}
