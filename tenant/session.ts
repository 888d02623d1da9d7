import { randomUUID } from 'node:crypto';

import type { Organisation } from './organisation';

/** Opens a session for a user, as a sign-in does. The id is the base64 text that the phone keeps and sends. */
export function openSession(organisation: Organisation, login: string) {
  const person = organisation.people.find((one) => one.login === login);
  if (!person) throw new Error(`${organisation.name} has no user ${login}`);
  const session = Buffer.from(randomUUID()).toString('base64');
  organisation.sessions.set(session, person);
  return { person, session };
}
