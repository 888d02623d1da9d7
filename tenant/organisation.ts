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

/** What a module keeps for an organisation. It is made when it is first asked for. */
export function ownState<State>(create: (organisation: Organisation) => State): (organisation: Organisation) => State {
  const kept = new WeakMap<Organisation, State>();
  return (organisation) => {
    const state = kept.get(organisation) ?? create(organisation);
    kept.set(organisation, state);
    return state;
  };
}
