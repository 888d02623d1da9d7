import { isEmail } from './isEmail';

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
