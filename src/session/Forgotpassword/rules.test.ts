/*
 * Checks the order of the rules too: 'short' without a confirmation reports the missing
 * confirmation before the length. 'ä' is accepted, 'ł' is not.
 */
import { newPasswordError } from './rules';

test.each([
  ['', '', 'Kindly enter your new password.'],
  ['short', '', 'Kindly enter your Confirm password.'],
  ['short', 'short', 'Password should be minimum of six characters.'],
  ['lantern', 'lanterns', 'Password mismatched.'],
  ['łantern', 'łantern', 'A password cannot have the sign ł'],
  ['old lantern', 'old lantern', 'A password cannot contain spaces'],
  ['läntern', 'läntern', undefined],
])('new password "%s", confirmed "%s": %s', (password, again, fault) => expect(newPasswordError(password, again)?.[1]).toBe(fault));
