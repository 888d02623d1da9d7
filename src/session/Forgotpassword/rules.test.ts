import { isEmail, passwordFault } from './rules';

test.each([
  ['ravi@north.com', true],
  ['ravi.k-1@north-gate.co.in', true],
  ['ravi@north', false],
  ['ravi@north.info', false],
  ['.ravi@north.com', false],
  ['ravi..k@north.com', false],
  ['ravi+k@north.com', false],
  [' ravi@north.com', false],
  [`${'a'.repeat(5000)}!`, false],
])('%.30s as an e-mail address: %s', (text, valid) => expect(isEmail(text)).toBe(valid));

test.each([
  ['', '', 'Kindly enter your new password.'],
  ['short', '', 'Kindly enter your Confirm password.'],
  ['short', 'short', 'Password should be minimum of six characters.'],
  ['lantern', 'lanterns', 'Password mismatched.'],
  ['łantern', 'łantern', 'A password cannot have the sign ł'],
  ['läntern', 'läntern', undefined],
])('new password "%s", confirmed "%s": %s', (password, again, fault) => expect(passwordFault(password, again)).toBe(fault));
