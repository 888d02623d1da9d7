import { enteredText } from '@/capture/currentWork/captured';
import { ClaimRefused } from '@/capture/currentWork/claimFrom';
import { unsent } from '@/capture/currentWork/pending';
import type { Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { commonSelect, type SelectPath, type Slots } from '@/shell/service';

import { failure, seekThenSave, type StageRecord } from '../record/seekThenSave';
import { sendQueue } from '../record/sendQueue';
import { uploadFailure } from '../record/uploadRecord';
import { succeeded, type StepResult } from '../upload/runSteps';

export type StandbySpec = {
  work: Work;
  query: {
    kind: string;
    path?: SelectPath;
    /** Every slot but p6, which takes the remarks. Called when the query is sent. */
    slots(): Slots;
    /** Shown in place of the service's own message. */
    refusedText?: string;
  };
  /** The work order's record as it stands now. */
  record(): Promise<StageRecord>;
  /** Saves the record and whatever else the module holds. The progress stands at 25 before it, and at 100 after it. */
  save(record: StageRecord, setPercent: (percent: number) => void): Promise<StepResult>;
};

/** Waits for the claim: one that arrived after the standby query would set the work order in progress again. */
async function claimFailure(work: Work): Promise<StepResult | undefined> {
  try {
    await work.untilClaimed();
  } catch (error) {
    if (!(error instanceof ClaimRefused)) return unsent(error);
    if (work.id === undefined) return failure('claimRefused', error.message);
    // The record id is all that a standby needs, so no further claim is sent before an upload.
    work.isClaimed = true;
    work.phase = { is: 'standby' };
  }
  return undefined;
}

/** A retry skips the accepted query, unless the remarks have changed. */
async function queryFailure({ work, query }: StandbySpec, remarks: string): Promise<StepResult | undefined> {
  if (work.phase.is === 'standby' && work.phase.acceptedRemarks === remarks) return undefined;
  const phase = (work.phase = { ...(work.phase.is === 'standby' && work.phase), is: 'standby', acceptedRemarks: undefined });
  const { kind, path, slots, refusedText } = query;
  const answer = await commonSelect(kind, { ...slots(), p6: remarks }, { path });
  if (!answer.ok) return answer.outcome !== 'none' && refusedText ? { ...answer, error: refusedText } : answer;
  work.phase = { ...phase, acceptedRemarks: remarks };
  return undefined;
}

/** Saves the record of a standby. A retry after its lines have failed sends it again only if the entries have changed. */
export async function saveStandbyRecord(work: Work, record: StageRecord, onOpen?: () => void): Promise<StepResult> {
  const entries = enteredText();
  const saved = work.phase.is === 'standby' ? work.phase.savedEntries : undefined;
  const result = saved === entries ? succeeded : await seekThenSave(record, onOpen);
  if (result.ok && work.phase.is === 'standby') work.phase.savedEntries = entries;
  if (result.outcome !== 'alreadyUploaded' || saved === undefined) return result;
  await alert('Changes not saved', 'The workorder is on standby already. What you changed after it was not saved.');
  return succeeded;
}

/** Puts a work order on standby. Reports no failure itself. */
export async function sendStandby(spec: StandbySpec, remarks: string, setPercent: (percent: number) => void): Promise<StepResult> {
  const { work, record, save } = spec;
  const send = async () => {
    setPercent(5);
    const failed =
      (await uploadFailure(work, record)) ??
      (await claimFailure(work)) ??
      (await sendQueue(work, 'standby')) ??
      (await queryFailure(spec, remarks));
    if (failed) return failed;
    setPercent(25);
    return save(await record(), setPercent);
  };
  const result = await send().catch(unsent);
  work.hasFailed ||= !result.ok;
  return result;
}
