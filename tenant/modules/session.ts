/*
 * Signs people in, issues service tokens and ends sessions. A client first signs in at FPU20S3/,
 * by name and password or by a portal ticket, and gets a session. It then trades that session and
 * the person's id for a token at FPU19S3/. The organisation object holds the sessions and tokens
 * that these calls share.
 */
import { randomUUID } from 'node:crypto';

import { refused, rows } from '../answers';
import { Mistake, type Module, type Slots } from '../module';
import type { Organisation, Person } from '../organisation';
import { openSession } from '../session';
import { redeemTicket } from './sessionPortal';

/**
 * Credentials and some answer values travel as base64 over Latin-1, one byte per character:
 * encoded(1) gives 'MQ=='. Characters beyond Latin-1 would not survive the round trip.
 */
const encoded = (text: string | number) => Buffer.from(String(text), 'latin1').toString('base64');
const decoded = (text: unknown) => Buffer.from(String(text), 'base64').toString('latin1');

/**
 * The login is lowered before the comparison, so the logins in organisation.people must be stored
 * in lower case. The password must match exactly.
 */
function personOf(organisation: Organisation, { p1, p2 }: Slots): Person | undefined {
  const login = decoded(p1).toLowerCase();
  return organisation.people.find((person) => person.login === login && person.password === decoded(p2));
}

/** Sign-in, sessions and service tokens. */
export const session: Module = {
  queries: {
    // Checks the arguments and stores nothing. The comparisons are strict, so a user id sent as
    // text does not match a numeric one.
    NOTIFICATIONINSERT: ({ p1, p2, p3, p6, p7, user }) => {
      if (p1 !== 1 || p2 !== 3 || !p3 || p3 !== p6 || p3 !== user || !p7) throw new Mistake('NOTIFICATIONINSERT without its user');
      return rows([]);
    },
  },
  paths: {
    'FPU20S3/': {
      headers: 'none',
      slots: 6,
      answer: ({ organisation, headers, body }) => {
        // This path reads its slots from body.data, while FPU19S3/ reads them from the body
        // itself.
        const data = body.data as Slots;
        if (data.p3 !== '' || data.p4 !== '1' || data.p5 !== 'Tavro' || data.p6 !== 'login') throw new Mistake('FPU20S3/ with odd values');
        const byPortal = headers.auth !== undefined;
        if (byPortal && !(/^\d{4}$/.test(String(data.p1)) && data.p1 === data.p2))
          throw new Mistake('FPU20S3/ of the portal without its four digits');
        // The way of signing in must fit the organisation, and this is settled before a ticket or
        // a password is looked at.
        if (organisation.portal !== byPortal) return refused('Please sign in through the portal of your organisation');
        const person = byPortal ? redeemTicket(organisation, String(headers.auth)) : personOf(organisation, data);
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
      // An unknown session or a foreign person id gets an empty object, not a refusal. Token ids
      // count up from 1 as long as nothing is removed from the map.
      answer: ({ organisation, body }) => {
        const person = organisation.sessions.get(String(body.p2));
        if (!person || String(person.id) !== String(body.p1)) return {};
        const id = organisation.tokens.size + 1;
        const name = randomUUID();
        organisation.tokens.set(String(id), { name, person });
        return { TokenIDPK: id, TokenName: name };
      },
    },
    'CommonSelect_API/': {
      headers: 'none',
      slots: 8,
      answer: ({ organisation, body }) => {
        const { Type_varchar: kind, p1_int: id } = body.data as Slots;
        if (kind !== 'USERSESSIONREMOVE') throw new Mistake(`Unknown query ${kind}`);
        return organisation.sessions.delete(String(id)) ? rows([]) : refused('No such session');
      },
    },
  },
};
