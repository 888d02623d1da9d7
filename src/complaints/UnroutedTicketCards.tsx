/*
 * Lists the tickets whose approval is still open and lets the user continue or skip each. The
 * cards follow the shared list, which `discard` and `useTicketApproval` change, so no card is
 * removed by hand. One approval hook and one busy flag serve all the cards, and while a ticket is
 * being continued the buttons of every card are disabled.
 */
import { useState } from 'react';

import { confirm } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';

import { useTicketApproval } from './TicketForm/useTicketApproval';
import { forgetUnrouted, useUnroutedTickets, type SavedTicket } from './unroutedTickets';

async function discard(ticket: SavedTicket) {
  const question = {
    title: 'Skip Approval',
    text: 'The ticket stays saved. No further approval request is sent for it.',
    no: 'No',
    yes: 'Yes',
    destructive: true,
  };
  if (await confirm(question)) forgetUnrouted(ticket);
}

/** One card for each saved ticket that still has to pass its approval step. */
export function UnroutedTicketCards() {
  const tickets = useUnroutedTickets();
  // Gets no `onDone`, because the user stays on this screen after a success.
  const approval = useTicketApproval();
  const [busy, run] = useBusy();
  // Tells which card shows the progress, as the busy flag is common to all. The match is by
  // identity, not by complaint id.
  const [current, setCurrent] = useState<SavedTicket>();

  const resume = (ticket: SavedTicket) =>
    run(() => {
      setCurrent(ticket);
      return approval.start(ticket);
    });

  return (
    <>
      {tickets.map((ticket) => (
        <Card key={ticket.complaintId} apart>
          <AppText kind="label" color="red">{`Approval request not confirmed: ${ticket.nature}`}</AppText>
          <ButtonRow>
            <Button title="Skip" kind="refuse" disabled={busy} onPress={() => discard(ticket)} />
            <Button title="Continue" kind="second" busy={busy && ticket === current} disabled={busy} onPress={() => resume(ticket)} />
          </ButtonRow>
        </Card>
      ))}
      {approval.overlay}
    </>
  );
}
