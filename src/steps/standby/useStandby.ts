import { useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { hideToast, showToast } from '@/shell/dialogs';

import { confirmLeaving, confirmLeavingSaved } from '../record/confirmLeaving';
import { savedState } from '../record/uploadRecord';
import { toastStepFailure } from '../upload/runSteps';
import { leaveUnfinished, leaveWork } from '../upload/useUpload';
import { useWorkBusy } from '../upload/useWorkBusy';
import { sendStandby, type StandbySpec } from './sendStandby';
import type { DialogTexts } from './StandbyDialog';
import { useRemarksDialog } from './useRemarksDialog';

type Options = StandbySpec & {
  /** Writes the reload tokens and leaves the work order's pages. */
  finish(): void;
  /** For example to save a drawn signature. */
  beforeOpen?(): Promise<void> | void;
  /** The dialog closed and the user stays on the page: after Cancel or a failure. */
  onStay?(): void;
  /** Says what is missing when only the upload's record is saved. With it, the upload can be reopened later. */
  savedText?: string;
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

const entriesStay = 'Your entries stay on this device until you log out or close the app.';
const claimRefusedText = `The server does not let it start. ${entriesStay}`;

function unfinishedText({ phase }: Work): string {
  const isOnStandby = phase.is === 'standby' && phase.acceptedRemarks !== undefined;
  const state = isOnStandby ? 'It is on standby, but not all of it is saved.' : 'The server has confirmed neither a standby nor an upload.';
  return `${state} ${entriesStay}`;
}

/** Parks a work order with remarks. Pass the result to `WorkScreen`. */
export function useStandby(options: Options) {
  const { work, finish, beforeOpen, onStay, savedText, max = 250, keepsRemarks = true, texts = standbyTexts } = options;
  const [busy, run] = useWorkBusy(work);
  const [canLeave, setCanLeave] = useState(false);

  const end = () => leaveWork(work, finish);
  const leave = (confirmed: Promise<boolean>) => leaveUnfinished(work, confirmed, finish);

  const send = async (remarks: string, setPercent: (percent: number) => void) => {
    let sent = false;
    await run(async () => {
      hideToast();
      const result = await sendStandby(options, remarks, setPercent);
      sent = result.ok;
      if (sent) {
        setPercent(100);
        return end();
      }
      toastStepFailure(result);
      onStay?.();
      if (result.outcome === 'alreadyUploaded') void confirmLeaving().then((yes) => yes && end());
      if (result.outcome === 'claimRefused') void leave(confirmLeaving(claimRefusedText));
    });
    return sent;
  };

  const { open: openDialog, dialog } = useRemarksDialog({ texts, max, keepsRemarks, onCancel: onStay, send });

  const open = async () => {
    if (busy) return showToast('This workorder is being uploaded. Please wait.');
    if (savedState(work)) {
      const confirmed = confirmLeavingSaved(savedText);
      return savedText === undefined ? void confirmed.then((yes) => yes && end()) : leave(confirmed);
    }
    await beforeOpen?.();
    // Standby is the page's only exit, so after a failure (offline, say) the dialog offers another.
    setCanLeave(work.hasFailed);
    openDialog();
  };

  const onLeave = canLeave ? () => void leave(confirmLeaving(unfinishedText(work))) : undefined;

  return { open, dialog: dialog && { ...dialog, onLeave } };
}

export type Standby = ReturnType<typeof useStandby>;
