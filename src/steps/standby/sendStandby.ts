import { ClaimRefused } from '@/capture/currentWork/claimFrom';
import { unsent } from '@/capture/currentWork/pending';
import type { Work } from '@/capture/currentWork/work';
import { confirm, failureText } from '@/shell/dialogs';
import { commonSelect, type SelectPath, type Slots } from '@/shell/service';

import { failure, type StageRecord } from '../record/seekThenSave';
import { savedState, seekUpload } from '../record/uploadRecord';
import { stopped, type StepResult } from '../upload/runSteps';

export type StandbySpec = {
  work: Work;
  query: {
    kind: string;
    path?: SelectPath;
    /** Every slot but p6, which takes the remarks. Called when the query is sent. */
    slots(): Slots;
    /** Shown for a refusal in place of the service's own message. */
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

/** A standby after an upload that was stored would skip the steps after its record, such as the approval. */
async function uploadFailure({ work, record }: StandbySpec): Promise<StepResult | undefined> {
  if (work.phase.is === 'unconfirmed') {
    const seek = await seekUpload(work, await record());
    if (seek.is === 'unknown') return seek.failure;
  }
  return savedState(work) && failure('refused', 'This workorder is already saved. Go on to Upload to finish it.');
}

/** Retries the queued saves. The service may refuse one for good, so the user can go on without it; it stays in the queue. */
async function queueFailure({ pending }: Work): Promise<StepResult | undefined> {
  const failed = await pending.repeat({ skipRefused: true });
  if (failed?.outcome !== 'refused') return failed;
  const goesOn = await confirm({
    title: 'Stand by without the refused entries?',
    text:
      `The server refused some entries of this workorder: ${failureText(failed)}\n\n` +
      'They stay on this device until you log out or close the app, and are sent again before the upload.',
    yes: 'Stand By',
    no: 'Stay',
    destructive: true,
  });
  return goesOn ? undefined : stopped;
}

/** A retry skips the accepted query, unless the remarks have changed. */
async function queryFailure({ work, query }: StandbySpec, remarks: string): Promise<StepResult | undefined> {
  if (work.phase.is === 'standby' && work.phase.acceptedRemarks === remarks) return undefined;
  work.phase = { is: 'standby' };
  const { kind, path, slots, refusedText } = query;
  const answer = await commonSelect(kind, { ...slots(), p6: remarks }, { path });
  if (!answer.ok) return answer.outcome === 'refused' && refusedText ? { ...answer, error: refusedText } : answer;
  work.phase = { is: 'standby', acceptedRemarks: remarks };
  return undefined;
}

/** Puts a work order on standby. Reports no failure itself. */
export async function sendStandby(spec: StandbySpec, remarks: string, setPercent: (percent: number) => void): Promise<StepResult> {
  const { work, record, save } = spec;
  const send = async () => {
    setPercent(5);
    const failed =
      (await uploadFailure(spec)) ?? (await claimFailure(work)) ?? (await queueFailure(work)) ?? (await queryFailure(spec, remarks));
    if (failed) return failed;
    setPercent(25);
    return save(await record(), setPercent);
  };
  const result = await send().catch(unsent);
  work.hasFailed ||= !result.ok;
  return result;
}
