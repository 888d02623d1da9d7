import { characterFault } from '../passwordCharacters';

/** Returns the validation error of a new password, if any. */
export function newPasswordError(password: string, again: string): string | undefined {
  if (password === '') return 'Kindly enter your new password.';
  if (again === '') return 'Kindly enter your Confirm password.';
  if (password.length < 6) return 'Password should be minimum of six characters.';
  if (password !== again) return 'Password mismatched.';
  return characterFault(password);
}
