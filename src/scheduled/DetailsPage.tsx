/*
 * Puts a module's own sections above the remarks and signature fields, and controls the ways off
 * the page. Header Back, footer Back and Next all hand their navigation to afterSigning as a
 * callback. Only Next checks the sign-off first, so the user can go back with the fields
 * incomplete.
 */
import type { ReactNode } from 'react';

import type { Drawing } from '@/capture/signature/signature';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { refuse } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Screen } from '@/shell/widgets/Screen';

import type { ScheduledModule } from './scheduledModule';
import { signOffRefusal } from './signOff';
import { SignOffFields } from './SignOffFields';
import { useSelectedRow } from './useSelectedRow';

type Props = {
  module: ScheduledModule;
  signature: Drawing;
  /** Shows why Next can't go on. Default: a toast. */
  showReason?(reason: string): unknown;
  /** An icon button in the header. */
  right?: ReactNode;
  /** The sections above the remarks. */
  children: ReactNode;
};

/** The page after the checklist: what was done, the technician's remarks, and the signature. */
export function DetailsPage({ module, signature, showReason, right, children }: Props) {
  const { routes, columns, fields } = module;
  const row = useSelectedRow();
  const [signatureRef, afterSigning] = useSignatureFirst();
  // One object feeds both the check and the fields, so they can't disagree on which remarks field
  // or drawing is meant.
  const signOff = { signer: 'Technician', remarksField: fields.remarks, signature };

  const nextpage = () => {
    // The state is read at the tap, so the check sees the latest remarks without this page
    // subscribing to them.
    if (refuse(signOffRefusal(signOff, getState()), showReason)) return;
    // Number() accepts 1 and '1' alike. Null gives 0 and a missing row gives NaN, and both lead
    // straight to the upload page.
    const asksOccupant = Number(row?.[columns.asksOccupant]) === 1;
    afterSigning(() => openRoute(asksOccupant ? routes.occupant : routes.upload));
  };

  return (
    <Screen
      title={module.title(row)}
      onBack={() => afterSigning(goBack)}
      right={right}
      footer={<BackNextBar onBack={() => afterSigning(() => openRoute(routes.checklist))} onNext={nextpage} />}
    >
      {children}
      <SignOffFields {...signOff} signatureRef={signatureRef} />
    </Screen>
  );
}
