/*
 * Defines the two sample organisations and builds a fresh, independent set of them on request. The
 * constants serve as templates only: createOrganisations clones them, so sign-ins and edits in one
 * tenant never reach another.
 */
import type { Organisation, Person } from './organisation';

const everything = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

/**
 * `rest` is spread last and so overrides any default. Without it, id 15 gets employee id 1015 and
 * all the tiles.
 */
const person = (id: number, login: string, name: string, rest: Partial<Person> = {}): Person => ({
  id,
  employeeId: 1000 + id,
  groupId: 3,
  login,
  password: 'demo',
  name,
  email: `${login}@northgate.example.com`,
  menus: everything,
  kvdTechnician: false,
  auditPhotos: false,
  locked: false,
  ...rest,
});

/**
 * The order of `people` matters: the washroom data gives its first day table to the first person
 * and its second to the next.
 */
const northgate: Organisation = {
  key: 'north',
  name: 'Northgate Facility Services',
  portal: false,
  people: [
    person(15, 'ravi', 'RAVI KRISHNAMURTHY'),
    person(16, 'meera', 'MEERA NAIR', { groupId: 4, menus: [1, 3, 9, 11], kvdTechnician: true }),
    person(17, 'tomasz', 'TOMASZ WOJCIECHOWSKI-BRZECHWA', { menus: [1, 2, 5, 7, 9, 10, 11], kvdTechnician: true, auditPhotos: true }),
    person(18, 'arun', 'ARUN PILLAI', { locked: true }),
  ],
  sessions: new Map(),
  tokens: new Map(),
};

const harbour: Organisation = {
  key: 'harbour',
  name: 'Harbour Estates',
  portal: true,
  people: [person(21, 'ines', 'INES DUARTE', { email: 'ines@harbour.example.com' })],
  sessions: new Map(),
  tokens: new Map(),
};

/** The organisations by entity key, each with its lookup response. */
export function createOrganisations() {
  const entry = (start: Organisation) => {
    // The clone also copies the session and token maps, which would otherwise be shared between
    // tenants.
    const organisation = structuredClone(start);
    const release = (origin: string) => ({
      ReleaseName: `${origin}/${organisation.key}/`,
      Platform: organisation.portal ? 1 : 0,
      TavroURL: organisation.portal ? `${origin}/${organisation.key}/portal` : null,
    });
    return [organisation.key, { organisation, release }] as const;
  };
  return new Map([entry(northgate), entry(harbour)]);
}
