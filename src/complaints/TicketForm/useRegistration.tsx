/*
 * Takes a ticket through three steps: it is saved, its photos are sent and its approval is
 * requested. `runSteps` gets the steps together with a set of finished ones that outlives a single
 * `start`. The first step stores the complaint id in the same ref, from which the later steps read
 * it. The outcome reaches the user as a toast, an alert or the `ResultDialog`, and `onDone` is
 * called only after a success alert or handed to that dialog.
 */
import { useRef, useState } from 'react';

import { alert, confirm, failureText, noAnswer, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { getState } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import type { ApprovalProcess } from '@/steps/approval/approvalProcess';
import { ApproverSheet } from '@/steps/approval/ApproverSheet';
import { useApproval } from '@/steps/approval/useApproval';
import { runSteps, stopped, toastStepFailure, type StepResult } from '@/steps/upload/runSteps';

import { SaveComplaint } from '../requests';
import { bindPhotos, SaveMediaRecords } from '../unsentPhotos';
import { ResultDialog } from './ResultDialog';
import type { Ticket } from './ticket';
import { toastRefusal } from './toastRefusal';

const ticketApproval: ApprovalProcess = {
  flowCheck: { kind: 'TAVRHDAPPROVALCHECKING', flag: 'FlowCheckingTavro', slots: (id) => ({ p1: id, p2: '', p6: '' }) },
  listForm: 290,
  requestForm: 470,
  moduleCode: 14,
  initialRemarks: '',
};

/** Sends a saved ticket's photos until they are accepted or the user puts them off. */
async function sendPhotos(complaintId: Id): Promise<undefined> {
  const failure = await SaveMediaRecords(complaintId);
  if (!failure) return undefined;
  const again = await confirm({
    title: 'The ticket is saved, but not its photos',
    text: `${failureText(failure)}\nYou can also send them later, under Complaints.`,
    no: 'Later',
    yes: 'Send again',
  });
  // Photos put off end in undefined just like accepted ones, never in `stopped`, so they do not
  // hold back the approval.
  return again ? sendPhotos(complaintId) : undefined;
}

/** Saves a ticket, sends its photos and routes it for approval. After a failure, `start` continues at the step that failed. */
export function useRegistration(onDone: () => void) {
  const [busy, run] = useBusy();
  // Shared by all forms: one opened meanwhile shows the same photos, and must not send them too.
  const [saving, save] = useBusy('ticket save');
  const approval = useApproval(ticketApproval);
  const isMounted = useIsMounted();
  // A ref, because the photo and approval steps need the id in the same run that stores it. State
  // would still show them the value from the render in which `start` was created.
  const progress = useRef({ complaintId: '' as Id, finished: new Set<string>() });
  const [isSaved, setIsSaved] = useState(false);
  const [unassigned, setUnassigned] = useState<Id>();

  const saveTicket = async (ticket: Ticket): Promise<StepResult> => {
    // Taken before the first await, since the store's list may change while the request runs.
    // These are the photos to bind to this ticket.
    const photos = getState().SelectComplaintImages;
    const request = SaveComplaint(ticket);
    // Only the save request itself holds the shared flag; the photos and the approval keep just
    // this form busy.
    void save(() => request);
    const answer = await request;
    // The service can't be asked whether it stored a new ticket, so only the user may repeat the save.
    if (answer.outcome === 'none') void alert(noAnswer, 'The ticket may have been saved. Submitting it again could register it twice.');
    if (answer.outcome === 'refused') toastRefusal(answer);
    // The user has been told by now, so `start` returns on `stopped` without another message.
    if (!answer.ok) return stopped;
    // An accepted answer without an id still counts as saved. The "0" then fails the check for a
    // positive id, so no photos are bound to it.
    const complaintId = answer.rows[0]?.IDPK || '0';
    progress.current.complaintId = complaintId;
    if (isPositive(complaintId)) bindPhotos(complaintId, String(ticket.nature.name ?? ''), photos);
    else if (photos.length > 0) void alert('The ticket is saved, but not its photos');
    setIsSaved(true);
    return answer;
  };

  const start = (ticket: Ticket) =>
    run(async () => {
      // The steps read the id when they run, not when this list is built: on a first start it is
      // still empty here.
      const steps = [
        { name: 'ticket', run: () => saveTicket(ticket) },
        { name: 'photos', run: () => sendPhotos(progress.current.complaintId) },
        { name: 'approval', run: () => approval.start(progress.current.complaintId) },
      ];
      const result = await runSteps(steps, progress.current.finished);
      if (result === stopped) return;
      // Once the screen is left, the dialog can't be shown and `onDone` must not navigate, so a
      // toast or an alert closes the run.
      if (!isMounted()) return result.ok ? showToast('Complaint Raised') : void alert('The ticket is saved, but was not sent for approval');
      if (result.outcome === 'checkFailed' && (result.error || result.message)) return showToast('Something error');
      if (!result.ok) return toastStepFailure(result);
      // Leaving the screen is up to the dialog here, and the form stays busy as long as the id is
      // set.
      if (result.outcome === 'noFlow') return setUnassigned(progress.current.complaintId);
      void alert('Complaint has raised successfully');
      onDone();
    });

  return {
    start,
    busy: busy || saving || unassigned !== undefined,
    isSaved,
    overlay: (
      <>
        {approval.sheet && <ApproverSheet {...approval.sheet} />}
        {unassigned !== undefined && <ResultDialog complaintId={unassigned} onDone={onDone} />}
      </>
    ),
  };
}
