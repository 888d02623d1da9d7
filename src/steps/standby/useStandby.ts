import { useState } from 'react';

import { ClaimRefused } from '@/capture/currentWork/claimFrom';
import { unsent } from '@/capture/currentWork/pending';
import { closeWork, currentWork, type Work } from '@/capture/currentWork/work';
import { confirm, failureText, hideToast, showToast } from '@/shell/dialogs';
import { commonSelect, type SelectPath, type Slots } from '@/shell/service';
import type { Id } from '@/shell/store/records';

import { confirmLeaving } from '../record/confirmLeaving';
import { standbyAttemptOf } from '../record/standbyAttempts';
import { runSteps, stopped, toastStepFailure, type StepResult } from '../upload/runSteps';
import { useWorkBusy } from '../upload/useWorkBusy';
import type { DialogTexts } from './StandbyDialog';
import { useRemarksDialog } from './useRemarksDialog';

type StandbyQuery = {
  kind: string;
  path?: SelectPath;
  /** Every slot but p6, which takes the remarks. Called when the query is sent. */
  slots(): Slots;
  /** Shown for a refusal in place of the service's own message. */
  refusedText?: string;
};

type Options = {
  work: Work;
  query: StandbyQuery;
  /** Saves the record and whatever else the module holds. The progress stands at 25 before it, and at 100 after it. */
  save(context: { recordId: Id; setPercent(percent: number): void }): Promise<StepResult>;
  /** Clears the entries, writes the reload tokens and leaves the work order. */
  finish(): void;
  /** For example to save a drawn signature. */
  beforeOpen?(): Promise<void> | void;
  /** The dialog closed and the user stays on the page: after Cancel or a failure. */
  onStay?(): void;
  max?: number;
  keepsRemarks?: boolean;
  texts?: DialogTexts;
};

/** Without `progress`: for a standby that shows a loader instead of the ring. */
export const standbyFormTexts: DialogTexts = {
  prompt: ['Standby Workorder,', 'Please Enter the remarks to standby this workorder.'],
  field: 'Standby Remarks',
};

const standbyTexts: DialogTexts = {
  ...standbyFormTexts,
  progress: {
    title: 'Standby Workorder Uploading,',
    text: "Please wait your standby workorder is uploading.Don't go back until its uploaded.",
  },
};

async function sendQuery({ kind, path, slots, refusedText }: StandbyQuery, remarks: string): Promise<StepResult> {
  const answer = await commonSelect(kind, { ...slots(), p6: remarks }, { path });
  return answer.outcome === 'refused' && refusedText ? { ...answer, error: refusedText } : answer;
}

/** Waits for the claim: one that arrived after the standby query would set the work order in progress again. */
const claimFailure = (work: Work): Promise<StepResult | undefined> =>
  work.untilClaimed().then(
    () => undefined,
    (failure: unknown) => ({ ...unsent(failure), outcome: failure instanceof ClaimRefused ? 'claimRefused' : 'none' }),
  );

const claimRefusedText = 'The server does not let it start. If you leave, your changes are not saved.';
const noStandbyText =
  'The standby did not go through, so the workorder may still be in progress. Answers and remarks that are not saved yet are lost. ' +
  'Unsent photos and signatures stay on this device until you log out or close the app.';

/** Retries the queued saves. The service may refuse one for good, so the user can go on without it; it stays in the queue. */
async function queueFailure({ pending }: Work): Promise<StepResult | undefined> {
  const failure = await pending.repeat({ skipRefused: true });
  if (failure?.outcome !== 'refused') return failure;
  const goesOn = await confirm({
    title: 'Stand by without the refused entries?',
    text:
      `The server refused some entries of this workorder: ${failureText(failure)}\n\n` +
      'They stay on this device until you log out or close the app, and are sent again before the upload.',
    yes: 'Stand By',
    no: 'Stay',
    destructive: true,
  });
  return goesOn ? undefined : stopped;
}

/** Parks a work order with remarks. Pass the result to `WorkScreen`. */
export function useStandby(options: Options) {
  const { work, query, save, finish, beforeOpen, onStay, max = 250, keepsRemarks = true, texts = standbyTexts } = options;
  const [busy, run] = useWorkBusy(work);
  const [hasFailed, setHasFailed] = useState(false);

  const leave = () => {
    if (currentWork() !== work) return;
    finish();
    closeWork();
  };
  const offerLeaving = (text?: string) => void confirmLeaving(text).then((yes) => yes && leave());

  const sendAll = async (remarks: string, setPercent: (percent: number) => void): Promise<StepResult> => {
    hideToast();
    setPercent(5);
    const saveEntries = async () => {
      setPercent(25);
      return save({ recordId: await work.recordId(), setPercent });
    };
    // A retry skips the accepted query, unless the remarks have changed.
    const steps = [
      { name: `remarks ${remarks}`, run: () => sendQuery(query, remarks) },
      { name: 'save', run: saveEntries },
    ];
    return (await claimFailure(work)) ?? (await queueFailure(work)) ?? runSteps(steps, standbyAttemptOf(work));
  };

  const send = async (remarks: string, setPercent: (percent: number) => void) => {
    let sent = false;
    await run(async () => {
      const result = await sendAll(remarks, setPercent);
      sent = result.ok;
      if (sent) {
        setPercent(100);
        return leave();
      }
      toastStepFailure(result);
      setHasFailed(true);
      onStay?.();
      if (result.outcome === 'alreadyUploaded') offerLeaving();
      if (result.outcome === 'claimRefused') offerLeaving(claimRefusedText);
    });
    return sent;
  };

  const { open: openDialog, dialog } = useRemarksDialog({ texts, max, keepsRemarks, onCancel: onStay, send });

  const open = async () => {
    if (busy) return showToast('This workorder is being uploaded. Please wait.');
    await beforeOpen?.();
    openDialog();
  };

  // Standby is the page's only exit, so once it has failed (offline, say) the dialog offers another.
  const onLeave = hasFailed ? () => offerLeaving(noStandbyText) : undefined;

  return { open, dialog: dialog && { ...dialog, onLeave } };
}

export type Standby = ReturnType<typeof useStandby>;
