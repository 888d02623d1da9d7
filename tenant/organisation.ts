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
  /** The account is locked. */
  locked: boolean;
};

/** A customer of the service and its state. */
export type Organisation = {
  key: string;
  name: string;
  /** Signs in through a web portal instead of the app's own login. */
  portal: boolean;
  people: Person[];
  /** Valid session ids and tokens, with their users. */
  sessions: Map<string, Person>;
  tokens: Map<string, { name: string; person: Person }>;
};

/** Opens a session as a sign-in does. The id is the base64 string that the app stores and sends. */
export function openSession(organisation: Organisation, login: string) {
  const person = organisation.people.find((one) => one.login === login);
  if (!person) throw new Error(`${organisation.name} has no user ${login}`);
  const session = Buffer.from(randomUUID()).toString('base64');
  organisation.sessions.set(session, person);
  return { person, session };
}

/** A module's state per organisation, created on first use. */
export function perOrganisation<State>(create: (organisation: Organisation) => State): (organisation: Organisation) => State {
  const kept = new WeakMap<Organisation, State>();
  return (organisation) => {
    const state = kept.get(organisation) ?? create(organisation);
    kept.set(organisation, state);
    return state;
  };
}
