/*
 * Sends a short status remark for the selected work order and reports the outcome in a toast.
 * `useRemarksDialog` runs the dialog with the texts and limit given here, and calls
 * `SaveStatusUpdate` to send.
 */
import { showToast, toastFailure } from '@/shell/dialogs';
import { getState } from '@/shell/store';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import type { DialogTexts } from '@/steps/standby/StandbyDialog';
import { useRemarksDialog } from '@/steps/standby/useRemarksDialog';
import { saveStatus } from '@/workorders/WorkOrderActionSheet/requests';

const texts: DialogTexts = {
  prompt: ['Please Enter the status.'],
  field: 'Status Remarks',
  progress: { title: 'Status Uploading', text: "Please wait your status is uploading.Don't go back until its uploaded." },
};

async function SaveStatusUpdate(remarks: string, setPercent: (percent: number) => void): Promise<boolean> {
  setPercent(50);
  // The row is read at the moment of sending, with an empty one if nothing is selected.
  const answer = await saveStatus(getState().SelectedCCmComplaint[0] ?? {}, remarks);
  if (answer.ok) showToast(CommonMessages.statusupdate);
  else toastFailure(answer);
  // The result goes back to the dialog's hook, which couldn't otherwise tell a refusal from a
  // success.
  return answer.ok;
}

/** Sends a remark about the work order without leaving it. Render `{dialog && <StandbyDialog {...dialog} />}`. */
export const useStatusUpdate = () => useRemarksDialog({ texts, max: 300, keepsRemarks: false, send: SaveStatusUpdate });
