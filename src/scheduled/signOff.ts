import type { Drawing } from '@/capture/signature/signature';
import { slotOf } from '@/capture/signature/signatureSlots';
import type { Refusal } from '@/shell/dialogs';
import { isEmptyWhenSent } from '@/shell/service/cleanText';
import type { State } from '@/shell/store/initialState';

import type { ScheduledModule } from './scheduledModule';

/** The mandatory remarks and signature of whoever did the work. */
export type SignOff = {
  /** Begins the titles and the refusals: "Technician". */
  signer: string;
  remarksField: ScheduledModule['fields']['remarks'];
  signature: Drawing;
};

/** Why the page can't be completed yet, if anything is missing. */
export function signOffRefusal({ signer, remarksField, signature }: SignOff, state: State): Refusal | undefined {
  const { drawn } = slotOf(signature.value);
  if (isEmptyWhenSent(state[remarksField])) return ['remarks', `${signer} Remarks should not be empty`];
  if (!drawn || state[drawn] !== 'ok') return ['signature', `${signer} signature should not be empty`];
  return undefined;
}
