import { rows } from '../../answers';
import { BadRequest, type Module, type Slots } from '../../module';
import type { Organisation } from '../../organisation';
import { places } from './data';

/** Each value of a column once, as the pick lists have it. */
const listOf = (id: 'ContractID' | 'LocalityID', name: 'ContractName' | 'LocalityName') => [
  ...new Map(places.map((place) => [place[id], { [`${id}PK`]: place[id], [name]: place[name] }])).values(),
];

function checkEmployee({ people }: Organisation, { p2 }: Slots) {
  if (!people.some(({ employeeId }) => String(employeeId) === String(p2))) throw new BadRequest(`Sites of nobody: ${String(p2)}`);
}

/** Where an employee may work. Everybody may work everywhere. */
export const sites: Module = {
  queries: {
    ContractIDPK: (slots, { organisation }) => {
      checkEmployee(organisation, slots);
      return rows(listOf('ContractID', 'ContractName').slice(0, slots.size));
    },
    LocalityIDPK: (slots, { organisation }) => {
      checkEmployee(organisation, slots);
      return rows(listOf('LocalityID', 'LocalityName').slice(0, slots.size));
    },
  },
};
