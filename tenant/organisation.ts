import { randomUUID } from 'node:crypto';

export type Person = {
  id: number;
  employeeId: number;
  groupId: number;
  login: string;
  password: string;
  name: string;
  email: string;
  /** The home tiles that the user may open, by their `MenuID`. */
  menus: readonly number[];
  /** The role flag that the app calls "IsKVDTech". */
  kvdTechnician: boolean;
  /** Every audit check point needs a photo. */
  auditPhotos: boolean;
  /** May not sign in any more. */
  locked: boolean;
};

/** One customer of the service with everything that it keeps. */
export type Organisation = {
  key: string;
  name: string;
  /** Signs in through a web portal instead of the app's own login. */
  portal: boolean;
  people: Person[];
  /** Session ids and tokens in force, with their user. */
  sessions: Map<string, Person>;
  tokens: Map<string, { name: string; person: Person }>;
};

/** Opens a session for a user, as a sign-in does. The id is the base64 text that the phone keeps and sends. */
export function openSession(organisation: Organisation, login: string) {
  const person = organisation.people.find((one) => one.login === login);
  if (!person) throw new Error(`${organisation.name} has no user ${login}`);
  const session = Buffer.from(randomUUID()).toString('base64');
  organisation.sessions.set(session, person);
  return { person, session };
}

/** What a module keeps for an organisation. It is made when it is first asked for. */
export function perOrganisation<State>(create: (organisation: Organisation) => State): (organisation: Organisation) => State {
  const kept = new WeakMap<Organisation, State>();
  return (organisation) => {
    const state = kept.get(organisation) ?? create(organisation);
    kept.set(organisation, state);
    return state;
  };
}
