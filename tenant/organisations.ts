import type { Organisation, Person } from './organisation';

const person = (id: number, login: string, name: string, groupId = 3): Person => ({
  id,
  employeeId: 1000 + id,
  groupId,
  login,
  password: 'demo',
  name,
  email: `${login}@northgate.example`,
});

const northgate: Organisation = {
  key: 'north',
  name: 'Northgate Facility Services',
  portal: false,
  people: [
    person(15, 'ravi', 'RAVI KRISHNAMURTHY'),
    person(16, 'meera', 'MEERA NAIR'),
    person(17, 'tomasz', 'TOMASZ WOJCIECHOWSKI-BRZECHWA'),
  ],
  sessions: new Map(),
  tokens: new Map(),
};

const harbour: Organisation = {
  key: 'harbour',
  name: 'Harbour Estates',
  portal: true,
  people: [person(21, 'ines', 'INES DUARTE')],
  sessions: new Map(),
  tokens: new Map(),
};

/** The organisations by entity key, each with what the entity lookup answers for it. */
export function createOrganisations() {
  const entry = (start: Organisation) => {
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
