import type { Drawing } from '@/capture/signature/signature';
import { slotOf } from '@/capture/signature/signatureSlots';
import { cleanText } from '@/shell/service/cleanText';
import type { State } from '@/shell/store/initialState';

import type { ScheduledModule } from './scheduledModule';

/** The mandatory remarks and signature of whoever did the work. */
export type SignOff = {
  /** Begins the titles and the refusals: "Technician". */
  signer: string;
  remarksField: ScheduledModule['fields']['remarks'];
  signature: Drawing;
};

/** Remarks of blanks pass. Remarks whose every word would be cleaned away on the way to the service do not. */
function isEmpty(remarks: string): boolean {
  const cleaned = cleanText(remarks);
  return remarks === '' || (cleaned !== remarks && cleaned.trim() === '');
}

/** Why the page can't be completed yet, if anything is missing. */
export function signOffRefusal({ signer, remarksField, signature }: SignOff, state: State): string | undefined {
  const { drawn } = slotOf(signature.value);
  if (isEmpty(state[remarksField])) return `${signer} Remarks should not be empty`;
  if (!drawn || state[drawn] !== 'ok') return `${signer} signature should not be empty`;
  return undefined;
}
