/*
 * Resets a forgotten password with a code that is "mailed" to a page instead of being sent.
 * ForgotPassword/ creates the code, the mails page shows it, and CheckOTP/ first confirms it and
 * then, in a second call, sets the new password. All three share the mailbox of the organisation.
 */
import { randomInt } from 'node:crypto';

import { refused, rows } from '../../answers';
import { BadRequest, Page, type Module } from '../../module';
import { perOrganisation } from '../../organisation';
import { decoded, escaped } from '../../text';

type Mail = { to: string; code: string; at: Date };

/** The "sent" emails, newest first, and the valid reset codes by address. */
const mailbox = perOrganisation(() => ({ sent: [] as Mail[], codes: new Map<string, string>() }));

/**
 * The page reloads every five seconds, so a new code appears without any action. Addresses are
 * escaped because they are shown as the user typed them. With no mails the joined text is empty,
 * and the fallback sentence takes its place.
 */
const page = (name: string, mails: readonly Mail[]) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta http-equiv="refresh" content="5">
<title>Mails of ${name}</title>
<style>
  body { max-width: 480px; margin: 24px auto; padding: 0 16px; font: 16px/1.4 system-ui, sans-serif }
  article { padding: 12px 0; border-top: 1px solid #b8c3d0 } b { font-size: 20px }
</style>
<h1>Mails of ${name}</h1>
${
  mails
    .map(({ to, code, at }) => `<article>To ${escaped(to)}, ${at.toLocaleTimeString('en-GB')}<br>Your code is <b>${code}</b></article>`)
    .join('\n') || '<p>No mail has been sent yet.</p>'
}
</html>`;

/** A forgotten password: a code by mail, its check, and the new password. */
export const passwordReset: Module = {
  paths: {
    'ForgotPassword/': {
      headers: 'none',
      slots: 1,
      answer: ({ organisation, slots }) => {
        const to = String(slots.email);
        if (!organisation.people.some(({ email }) => email === to.toLowerCase())) return refused('Unknown email');
        // The upper bound is exclusive, so codes run from 100000 to 999999 and have six digits
        // without a leading zero.
        const code = String(randomInt(100_000, 1_000_000));
        const { sent, codes } = mailbox(organisation);
        sent.unshift({ to, code, at: new Date() });
        // The code is kept under the address as typed, so CheckOTP/ must send the same spelling. A
        // new request replaces the earlier code.
        codes.set(to, code);
        return rows([]);
      },
    },
    'CheckOTP/': {
      headers: 'none',
      slots: 3,
      answer: ({ organisation, slots }) => {
        const { SecurityCode_int: code, UserEmail_varchar: address, Password_varchar: password } = slots;
        if (typeof code !== 'string' || typeof address !== 'string' || typeof password !== 'string')
          throw new BadRequest('CheckOTP/ takes three texts');
        const { codes } = mailbox(organisation);
        const person = organisation.people.find(({ email }) => email === address.toLowerCase());
        // An unknown address and a wrong code get the same answer, a normal result with a message
        // and not a refusal.
        if (!person || codes.get(address) !== code) return rows([], 'Email or OTP Invalid');
        // An empty password only asks whether the code is right, and the code stays valid for the
        // call that sets the password. It also survives a refused password and is deleted once the
        // change succeeds.
        if (password === '') return rows([], 'Valid OTP');
        const wanted = decoded(password);
        if (wanted === person.password) return refused('The new password must differ from the old one');
        person.password = wanted;
        codes.delete(address);
        return rows([]);
      },
    },
    mails: { method: 'GET', headers: 'none', answer: ({ organisation }) => new Page(page(organisation.name, mailbox(organisation).sent)) },
  },
};
