/*
 * Pins the order of the checks, their messages and the rule on blanks.
 */
import { passwordChangeError } from './passwordChange';

/**
 * Passes every check when the stored password is 'Demo 1'; the rows below spoil parts of it.
 */
const good = { old: 'Demo 1', next: 'chiller', again: 'chiller' };

// Several rows break two rules at once to show which is reported first. 'five5' has five
// characters, one too few.
test.each([
  [{ old: '', next: '' }, 'Kindly enter your old password'],
  [{ old: 'demo 1', next: '' }, 'Invalid old password'],
  [{ next: '', again: '' }, 'Kindly enter your new password'],
  [{ next: 'five5', again: '' }, 'Password should be minimum of six characters'],
  [{ again: '' }, 'Kindly enter your confirm password'],
  [{ again: 'Chiller' }, 'Password mismatched'],
  [{ next: 'pump-€7', again: 'pump-€7' }, 'A password cannot have the sign €'],
  [{}, undefined],
])('a change with %o is refused with %s', (typed, fault) => {
  // Index 1 is the message; index 0 names the field.
  expect(passwordChangeError({ ...good, ...typed }, 'Demo 1')?.[1]).toBe(fault);
});

test('no change is allowed without a stored password', () => {
  expect(passwordChangeError(good, null)).toEqual(['old', 'Invalid old password']);
});

test("blanks are refused for the app's own login and allowed for a portal", () => {
  const change = { ...good, next: 'cold water', again: 'cold water' };
  expect([passwordChangeError(change, 'Demo 1'), passwordChangeError(change, 'Demo 1', true)]).toEqual([
    ['next', 'A password cannot contain spaces'],
    undefined,
  ]);
});
