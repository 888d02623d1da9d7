/*
 * Checks a password change on the device, sends it and keeps the stored copy in step with the
 * service. The copy links the two steps: the check compares the old password with it, and a
 * successful change replaces it.
 */
import { log } from '@/platform/log';
import { readSecret, saveSecret } from '@/platform/secret';
import { readStored } from '@/platform/storage';
import type { Refusal } from '@/shell/dialogs';
import { tenantAddress, type Answer } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { toBase64 } from '@/shell/service/base64';
import { send } from '@/shell/service/client';
import { withServiceToken } from '@/shell/service/token';

import { characterFault } from '../passwordCharacters';

export type PasswordChange = { old: string; next: string; again: string };

/** Returns the validation error of a password change, if any. `copy` is the password used at sign-in. */
export function passwordChangeError({ old, next, again }: PasswordChange, copy: string | null, usesPortal = false): Refusal | undefined {
  if (old === '') return ['old', 'Kindly enter your old password'];
  // Also refuses when no copy is stored, since no text equals null.
  if (old !== copy) return ['old', 'Invalid old password'];
  if (next === '') return ['next', 'Kindly enter your new password'];
  if (next.length < 6) return ['next', 'Password should be minimum of six characters'];
  if (again === '') return ['again', 'Kindly enter your confirm password'];
  if (again !== next) return ['again', 'Password mismatched'];
  // Runs last, so a short or mismatched password is reported before a forbidden character.
  return characterFault(next, { allowsBlanks: usesPortal });
}

export const readCopy = (): Promise<string | null> => readSecret('Password');

/** Sends the change and stores the new password for the next check. */
export async function changePassword({ old, next, again }: PasswordChange): Promise<Answer<unknown>> {
  const data = { p1: await readStored('UserID'), p2: toBase64(old), p3: toBase64(next), p4: toBase64(again) };
  const address = await tenantAddress('FPU22S3/');
  const answer = await withServiceToken(async (token) => {
    // Without a token, headers takes that empty value and no token headers are built.
    const headers = token && { TOKEN_ID: JSON.stringify(token.TokenIDPK), TOKEN_NAME: token.TokenName };
    return readAnswer(await send(address, { headers, body: { data } }));
  });
  // The service has already accepted the change, so a failed save is only logged and the caller
  // still gets the success. The old copy then stays in force for the next check.
  if (answer.ok) await saveSecret('Password', next).catch((failure) => log('Password copy not stored', failure));
  return answer;
}
