import { useState } from 'react';

import { unsent } from '@/capture/currentWork/pending';
import { closeWork, currentWork, type Work } from '@/capture/currentWork/work';
import { hideToast } from '@/shell/dialogs';

import { untilInProgress } from '../record/standbyAttempts';
import { runSteps, toastStepFailure, type Step, type StepResult } from './runSteps';
import { isUploadStepFinished, uploadAttemptOf } from './uploadAttempts';
import { useWorkBusy } from './useWorkBusy';

export type UploadEnd = {
  /** The outcome of the last step, such as how the approval ended. */
  outcome: string;
  /** False once the user has opened another work order: then don't navigate, and don't clear its fields. */
  isCurrent(): boolean;
};

type Options = {
  /** Called at the tap on Upload: read the values to send here. */
  steps(work: Work): readonly Step[];
  /** Reload tokens, success alert and route. Await the alert: the work order is closed when this ends. */
  finish(end: UploadEnd): Promise<void> | void;
  /** Default: a toast with the failure's message. */
  onFailure?(result: StepResult, isCurrent: () => boolean): Promise<void> | void;
};

/** The upload of the current work order: retries its pending saves, then runs the steps that have not succeeded yet. */
export function useUpload({ steps, finish, onFailure = (result) => toastStepFailure(result) }: Options) {
  const [work] = useState(currentWork);
  const [busy, run] = useWorkBusy(work);

  const upload = () =>
    run(async () => {
      if (!work) return;
      hideToast();
      const chain = steps(work);
      const isCurrent = () => currentWork() === work;
      const result =
        (await untilInProgress(work).catch(unsent)) ?? (await work.pending.repeat()) ?? (await runSteps(chain, uploadAttemptOf(work)));
      if (!result.ok) return onFailure(result, isCurrent);
      await finish({ outcome: result.outcome, isCurrent });
      if (isCurrent()) closeWork();
    });

  /** For event handlers: whether the named step has succeeded for this work order. */
  const isFinished = (step: string) => work !== undefined && isUploadStepFinished(work, step);

  return { busy, upload, isFinished };
}
