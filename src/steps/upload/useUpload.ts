import { useState } from 'react';

import { closeWork, currentWork, endWork, type Work } from '@/capture/currentWork/work';
import { hideToast } from '@/shell/dialogs';
import { getState } from '@/shell/store';
import type { State } from '@/shell/store/initialState';

import { confirmLeaving } from '../record/confirmLeaving';
import { dropWaived } from '../record/sendQueue';
import { untilInProgress } from '../record/untilInProgress';
import { runSteps, toastStepFailure, type Step, type StepResult } from './runSteps';
import { useWorkBusy } from './useWorkBusy';

export type UploadEnd = {
  /** The outcome of the last step, such as how the approval ended. */
  outcome: string;
  /** False once the user has opened another work order: then don't navigate, and don't clear its fields. */
  isCurrent(): boolean;
};

type Options = {
  /** Default: the current one. Pass it on a page that opens the work order itself, which it does only after its first render. */
  work?: Work;
  /**
   * Runs at every try: sends the queued saves, then the record. Usually `uploadRecord`. `state` is the store as it was at
   * the tap on Upload.
   */
  saveRecord(work: Work, state: State): Promise<StepResult | undefined>;
  /** What follows the saved record. Each step succeeds once; it takes its values from `sent`, never from the store. */
  steps?(work: Work, sent: State): readonly Step[];
  /** Reload tokens, success alert and route. Await the alert: the work order ends with this. */
  finish(end: UploadEnd): Promise<void> | void;
  /** Default: a toast with the failure's message. */
  onFailure?(result: StepResult, work: Work): Promise<void> | void;
  /** Reloads and opens the screens below. With it, the user is offered to leave a work order that was closed elsewhere. */
  onLeave?(): void;
};

/** Ends a work order without its upload. `onLeave` runs only while it is still the current one. */
export function leaveWork(work: Work, onLeave: () => void): void {
  const isCurrent = currentWork() === work;
  endWork(work);
  if (isCurrent) onLeave();
}

/** Leaves a work order that can be finished later, if the user has `confirmed` it and is still in it. */
export async function leaveUnfinished(work: Work, confirmed: Promise<boolean>, onLeave: () => void): Promise<void> {
  if (!(await confirmed) || currentWork() !== work) return;
  closeWork();
  onLeave();
}

async function runUpload(work: Work, options: Options, saved: () => void): Promise<void> {
  const { saveRecord, steps, finish, onFailure = (result) => toastStepFailure(result), onLeave } = options;
  const state = getState();
  const isCurrent = () => currentWork() === work;
  hideToast();
  const record = { name: 'record', run: () => saveRecord(work, state) };
  let result = (await untilInProgress(work)) ?? (await runSteps([record], new Set()));
  const { phase } = work;
  if (result.ok && steps && phase.is === 'saved') result = await runSteps(steps(work, phase.sent), phase.done);
  if (result.ok) {
    dropWaived(work);
    work.phase = { is: 'ended' };
    saved();
    await finish({ outcome: result.outcome, isCurrent });
    return endWork(work);
  }
  work.hasFailed = true;
  await onFailure(result, work);
  if (result.outcome === 'alreadyUploaded' && onLeave && isCurrent()) void confirmLeaving().then((yes) => yes && leaveWork(work, onLeave));
}

/** The upload of a work order: saves its record, then runs the remaining steps. */
export function useUpload(options: Options) {
  const [work] = useState(() => options.work ?? currentWork());
  const [busy, run] = useWorkBusy(work);
  return { work, busy, upload: () => run(async (saved) => work && runUpload(work, options, saved)) };
}
