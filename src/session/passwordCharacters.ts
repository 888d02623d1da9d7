import type { Refusal } from '@/shell/dialogs';
import { firstNonLatin1 } from '@/shell/service/base64';

import { withoutBlanks } from './withoutBlanks';

/** Why a new password could not be used to sign in. The app's own login drops blanks; a tenant's portal doesn't. */
export function characterFault(password: string, { allowsBlanks = false } = {}): Refusal | undefined {
  if (!allowsBlanks && withoutBlanks(password) !== password) return ['next', 'A password cannot contain spaces'];
  const sign = firstNonLatin1(password);
  return sign ? ['next', `A password cannot have the sign ${sign}`] : undefined;
}
