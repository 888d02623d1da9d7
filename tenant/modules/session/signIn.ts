/*
 * Handles sign-in, the service token that follows it, and the removal of a session. FPU20S3/ finds
 * the person by password or portal ticket and opens a session, and FPU19S3/ turns that session
 * into a token. The token's id and name are what the password change in account.ts later looks for
 * in its headers.
 */
import { randomUUID } from 'node:crypto';

import { refused, rows } from '../../answers';
import { BadRequest, type Module, type Slots } from '../../module';
import { openSession, type Organisation, type Person } from '../../organisation';
import { decoded, encoded } from '../../text';
import { redeemTicket } from './portal';

/**
 * Both slots arrive encoded. Only the login ignores case, which relies on stored logins being in
 * lower case.
 */
function personOf(organisation: Organisation, { p1, p2 }: Slots): Person | undefined {
  const login = decoded(p1).toLowerCase();
  return organisation.people.find((person) => person.login === login && person.password === decoded(p2));
}

/** Sign-in, sessions and service tokens. */
export const signIn: Module = {
  queries: {
    // p3, p6 and the calling user must be the same value of the same type, and p7 must be filled.
    // Nothing is stored.
    NOTIFICATIONINSERT: ({ p1, p2, p3, p6, p7, user }) => {
      if (p1 !== 1 || p2 !== 3 || !p3 || p3 !== p6 || p3 !== user || !p7) throw new BadRequest('NOTIFICATIONINSERT without its user');
      return rows([]);
    },
  },
  paths: {
    'FPU20S3/': {
      headers: 'none',
      slots: 6,
      answer: ({ organisation, headers, slots }) => {
        if (slots.p3 !== '' || slots.p4 !== '1' || slots.p5 !== 'Tavro' || slots.p6 !== 'login')
          throw new BadRequest('FPU20S3/ with odd values');
        // The auth header alone marks a portal sign-in and carries the ticket. The name and
        // password slots then hold the same four digits, unencoded, and identify nobody.
        const byPortal = headers.auth !== undefined;
        if (byPortal && !(/^\d{4}$/.test(String(slots.p1)) && slots.p1 === slots.p2))
          throw new BadRequest('FPU20S3/ of the portal without its four digits');
        if (organisation.portal !== byPortal) return refused('Please sign in through the portal of your organisation');
        // Redeeming uses the ticket up, even if the person turns out to be locked. This is why the
        // check against organisation.portal comes first.
        const person = byPortal ? redeemTicket(organisation, String(headers.auth)) : personOf(organisation, slots);
        if (!person) return refused(byPortal ? 'Your sign-in has expired. Please sign in again' : 'Invalid Username or Password');
        if (person.locked) return refused('Your account is locked. Please contact your admin', '400');
        return rows(
          {
            p1: person.name,
            p2: person.id,
            p3: openSession(organisation, person.login).session,
            p5: encoded(person.groupId),
            p6: person.employeeId,
            p8: encoded(1),
            p12: encoded(person.password),
            p17: person.kvdTechnician ? '1' : 0,
            ...(person.auditPhotos ? { p18: 1 } : {}),
          },
          `Welcome ${person.name}`,
        );
      },
    },
    'FPU19S3/': {
      headers: 'none',
      slots: 3,
      answer: ({ organisation, slots }) => {
        const person = organisation.sessions.get(String(slots.p2));
        if (!person || String(person.id) !== String(slots.p1)) return {};
        // The id is the map key as text and goes out as a number. It stays unique only while
        // tokens are never removed from the map.
        const id = organisation.tokens.size + 1;
        const name = randomUUID();
        organisation.tokens.set(String(id), { name, person });
        return { TokenIDPK: id, TokenName: name };
      },
    },
    'CommonSelect_API/': {
      headers: 'none',
      slots: 8,
      // The id is used as the session key just as it comes, whereas the logout in account.ts
      // encodes it first.
      answer: ({ organisation, slots: { Type_varchar: kind, p1_int: id } }) => {
        if (kind !== 'USERSESSIONREMOVE') throw new BadRequest(`Unknown query ${kind}`);
        return organisation.sessions.delete(String(id)) ? rows([]) : refused('No such session');
      },
    },
  },
};
