/*
 * Changes a password and ends a session for someone who has already signed in. The password change
 * checks the service token itself from the token_id and token_name headers, while the logout
 * leaves the token to the 'token' header rule.
 */
import { refused, rows } from '../../answers';
import { BadRequest, type Module } from '../../module';
import { decoded, encoded } from '../../text';

/** Password change and logout. */
export const account: Module = {
  paths: {
    'FPU22S3/': {
      headers: 'none',
      slots: 4,
      answer: ({ organisation, headers, slots: { p1, p2, p3, p4 } }) => {
        const token = organisation.tokens.get(String(headers.token_id));
        if (!token || token.name !== headers.token_name) return refused('Invalid token', 401);
        if (headers['x-tokenid'] || headers['x-sessionid']) throw new BadRequest('FPU22S3/ with the headers of a form');
        if (String(token.person.id) !== String(p1) || token.person.password !== decoded(p2)) return refused('The old password is wrong');
        // The two new passwords are compared in their encoded form and decoded only once they
        // agree.
        if (p3 !== p4) return refused('The passwords differ');
        token.person.password = decoded(p3);
        return rows([]);
      },
    },
    'CommonCustomUpdate/': {
      headers: 'token',
      slots: 1,
      answer: ({ organisation, slots: { SessionID } }) => {
        if (typeof SessionID !== 'string') throw new BadRequest('CommonCustomUpdate/ without a session');
        // The session map is keyed by the encoded id, while the client sends it plain. Logging out
        // twice is refused, because the second delete finds nothing.
        const ended = organisation.sessions.delete(encoded(SessionID));
        return ended ? rows([]) : refused('The session has ended already');
      },
    },
  },
};
