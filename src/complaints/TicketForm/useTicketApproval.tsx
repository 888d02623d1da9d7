/*
 * Runs the approval step of a saved ticket and keeps the list of unrouted tickets in line with its
 * outcome. `start` first updates that list, then tells the user, by means that depend on whether
 * the screen is still mounted. `onDone` follows the success alert, or the closing of the
 * `ResultDialog` when the outcome is "noFlow".
 */
import { useState } from 'react';

import { alert, hideToast, showToast } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import type { Id } from '@/shell/store/records';
import type { ApprovalProcess } from '@/steps/approval/approvalProcess';
import { ApproverSheet } from '@/steps/approval/ApproverSheet';
import { useApproval } from '@/steps/approval/useApproval';
import { toastStepFailure } from '@/steps/upload/runSteps';

import { forgetUnrouted, isUnrouted, rememberUnrouted, type SavedTicket } from '../unroutedTickets';
import { ResultDialog } from './ResultDialog';

const ticketApproval: ApprovalProcess = {
  flowCheck: { kind: 'TAVRHDAPPROVALCHECKING', flag: 'FlowCheckingTavro', slots: (id) => ({ p1: id, p2: '', p6: '' }) },
  listForm: 290,
  requestForm: 470,
  moduleCode: 14,
  initialRemarks: '',
};

/** Sends a saved ticket to its approvers, or offers it to the user. A ticket that fails here is kept, to be continued later. */
export function useTicketApproval(onDone?: () => void) {
  const approval = useApproval();
  const isMounted = useIsMounted();
  const [unassigned, setUnassigned] = useState<Id>();

  const start = async (ticket: SavedTicket) => {
    hideToast();
    // Read before the request, to be compared after it. A ticket that was listed here and is gone
    // after a failure must not be entered again. One that was not listed, as on a first try, is
    // remembered when it fails.
    const wasUnrouted = isUnrouted(ticket);
    const result = await approval.start(ticketApproval, ticket.complaintId);
    // The user has left this try, and has sent or skipped the ticket on the reopened screen.
    if (!result.ok && wasUnrouted && !isUnrouted(ticket)) return;
    // Comes before the check for a mounted screen, so the list is also right when the user has
    // left.
    if (result.ok) forgetUnrouted(ticket);
    else rememberUnrouted(ticket);

    if (!isMounted()) {
      if (result.ok) return showToast('Complaint Raised');
      return void alert('The ticket is saved, but its approval request is not confirmed', 'You can continue it under Complaints.');
    }
    if (result.outcome === 'checkFailed' && (result.error || result.message)) return showToast('Something error');
    if (!result.ok) return toastStepFailure(result);
    // Has to precede the success alert, as this outcome is shown by the dialog and calls `onDone`
    // only from `closeResult`.
    if (result.outcome === 'noFlow') return setUnassigned(ticket.complaintId);
    void alert('Complaint has raised successfully');
    onDone?.();
  };

  const closeResult = () => {
    // Without `onDone` the screen stays, so the dialog closes only because the id is reset.
    setUnassigned(undefined);
    onDone?.();
  };

  return {
    start,
    showsResult: unassigned !== undefined,
    overlay: (
      <>
        {approval.sheet && <ApproverSheet {...approval.sheet} />}
        {unassigned !== undefined && <ResultDialog complaintId={unassigned} onDone={closeResult} />}
      </>
    ),
  };
}
