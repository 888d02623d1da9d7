/*
 * Leads the user from the confirmation of a saved ticket to the offer to take it on. The steps run
 * from registered to asking, and a successful Yes goes on to assigned; No or the last ok calls
 * `onDone`.
 */
import { useState } from 'react';

import { showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import type { Id } from '@/shell/store/records';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { SuccessPanel } from '@/shell/widgets/SuccessPanel';

import { SelfAssignComplaint } from '../requests';
import { toastRefusal } from './toastRefusal';

/**
 * The keys are also the names of the steps, so a new message adds a step; unless it is handled
 * below, it gets a single ok button that calls `onDone`.
 */
const messages = {
  registered: 'Complaint registered successfully.',
  asking: 'Do you want to self assign this complaint ?',
  assigned: 'Complaint assigned to you successfully.',
};

/** Confirms a ticket that needs no approval, and offers it to the user. */
export function ResultDialog({ complaintId, onDone }: { complaintId: Id; onDone(): void }) {
  const [step, setStep] = useState<keyof typeof messages>('registered');
  const [assigning, run] = useBusy();

  const assign = () =>
    run(async () => {
      const answer = await SelfAssignComplaint(complaintId);
      // A refusal leaves the step at asking, so the user can try again or answer No.
      if (answer.ok) setStep('assigned');
      else toastRefusal(answer);
    });

  // No is hidden while an assignment is running, so the dialog can't be closed this way before the
  // answer.
  const Noselfassigncall = () => {
    onDone();
    showToast('Complaint Raised');
  };

  // The key restarts the panel, so that a double tap on one step's button doesn't answer the next.
  return (
    <SuccessPanel key={step} title={messages[step]}>
      {step === 'asking' ? (
        <ButtonRow>
          {!assigning && <Button title="No" kind="neutral" onPress={Noselfassigncall} />}
          <Button title="Yes" busy={assigning} onPress={assign} />
        </ButtonRow>
      ) : (
        <Button title="ok" kind="accept" onPress={step === 'registered' ? () => setStep('asking') : onDone} />
      )}
    </SuccessPanel>
  );
}
