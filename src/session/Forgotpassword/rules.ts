/*
 * Returns the first fault of a new password as a field name with a message. Empty fields come
 * before length, mismatch and characters, so one fault is reported at a time.
 */
import type { Refusal } from '@/shell/dialogs';

import { characterFault } from '../passwordCharacters';

/** Returns the validation error of a new password, if any. */
export function newPasswordError(password: string, again: string): Refusal | undefined {
  if (password === '') return ['next', 'Kindly enter your new password.'];
  if (again === '') return ['again', 'Kindly enter your Confirm password.'];
  if (password.length < 6) return ['next', 'Password should be minimum of six characters.'];
  if (password !== again) return ['again', 'Password mismatched.'];
  return characterFault(password);
}
