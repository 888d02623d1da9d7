import { useState } from 'react';

import { alert, confirm, failureText } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { isInconclusive } from '@/shell/service';
import { getState } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';

import { SaveComplaint } from '../requests';
import { forgetUnrouted, type SavedTicket } from '../unroutedTickets';
import { bindPhotos, SaveMediaRecords } from '../unsentPhotos';
import type { Ticket } from './ticket';
import { toastRefusal } from './toastRefusal';
import { useTicketApproval } from './useTicketApproval';

/** Sends a saved ticket's photos until they are accepted or the user puts them off. By then another ticket may be open. */
async function sendPhotos(ticket: SavedTicket): Promise<void> {
  const failure = await SaveMediaRecords(ticket.complaintId);
  if (!failure) return;
  const again = await confirm({
    title: 'The ticket is saved, but not its photos',
    text: `${ticket.nature}: ${failureText(failure)}\nYou can also send them later, under Complaints.`,
    no: 'Later',
    yes: 'Send again',
  });
  if (again) await sendPhotos(ticket);
}

/** Saves a ticket, then sends its photos while it is routed for approval. Once it is saved, `start` only repeats the approval step. */
export function useRegistration(onDone: () => void) {
  const [busy, run] = useBusy(undefined, { isSave: true });
  // Shared by all forms: one opened meanwhile shows the same photos, and must not send them too.
  const [saving, save] = useBusy('ticket save');
  const approval = useTicketApproval(onDone);
  const isMounted = useIsMounted();
  const [saved, setSaved] = useState<SavedTicket>();

  const saveTicket = async (ticket: Promise<Ticket>): Promise<SavedTicket | undefined> => {
    const photos = getState().SelectComplaintImages;
    const request = ticket.then(SaveComplaint);
    void save(() => request);
    const answer = await request;
    if (!answer.ok) {
      // The service can't be asked whether it stored a new ticket, so only the user may repeat the save.
      if (isInconclusive(answer))
        void alert(failureText(answer), 'The ticket may have been saved. Submitting it again could register it twice.');
      else if (isMounted()) toastRefusal(answer);
      else void alert('The ticket was not saved', answer.error);
      return undefined;
    }
    const result = { complaintId: answer.rows[0]?.IDPK || '0', nature: String((await ticket).nature.name ?? '') };
    if (isPositive(result.complaintId)) bindPhotos(result, photos);
    else if (photos.length > 0) void alert('The ticket is saved, but not its photos');
    setSaved(result);
    void sendPhotos(result);
    return result;
  };

  const start = (ticket: Promise<Ticket>) =>
    run(async () => {
      // The entry screen must not offer the ticket while this form is routing it.
      if (saved) forgetUnrouted(saved);
      const current = saved ?? (await saveTicket(ticket));
      if (current) await approval.start(current);
    });

  return { start, busy: busy || saving || approval.showsResult, isSaved: saved !== undefined, overlay: approval.overlay };
}
