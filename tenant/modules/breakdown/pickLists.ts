/*
 * Serves the vocabularies for describing a breakdown, each as rows of an id and a name. `list`
 * makes the handlers, which check the request, then search and page the rows. The texts are
 * constants and ids come from their positions, so ids are stable as long as the order of the texts
 * is. `preventsClosing` lets other code judge a saved condition by its name.
 */
import { BadRequest, type Module, type Query, type Slots } from '../../module';
import { like, paged } from '../../select';
import { findWorkOrder } from './data';

/** Each observation with the components that it can affect. */
const observations: Record<string, readonly string[]> = {
  'Water leaking from the seal': ['Mechanical seal', 'Gland packing', 'Shaft sleeve', 'Casing gasket'],
  'Unit not cooling': ['Compressor', 'Cooling coil', 'Expansion valve', 'Thermostat', 'Air filter'],
  'Breaker trips on reset': ['Main breaker', 'Contactor', 'Cable termination'],
  'Abnormal noise and vibration': ['Bearing', 'Fan belt', 'Coupling', 'Anti-vibration mount'],
  'Door does not close': ['Door operator', 'Door sensor'],
  'Drain blocked': ['Floor trap', 'Drain pipe'],
  'Detector in alarm without smoke': ['Smoke detector', 'Loop cable'],
  'Burning smell from the panel, discoloured insulation on two outgoing feeders': ['Busbar', 'Outgoing feeder'],
  'No fault found': [],
};

/**
 * Ids start at 1. A new text belongs at the end, or the ids after it shift.
 */
const numbered = (names: readonly string[], idColumn: string, nameColumn: string): Slots[] =>
  names.map((name, index) => ({ [idColumn]: index + 1, [nameColumn]: name }));

const observationRows = numbered(Object.keys(observations), 'CCMObservIDPK', 'CCMObservName');
/**
 * Components are numbered across all observations: the first has four, so 'Compressor', the first
 * of the second, gets 5.
 */
const componentRows = numbered(Object.values(observations).flat(), 'CCMCompAffctdIDPK', 'CCMCompAffctdName');

/**
 * Null asks for every component. Otherwise the id is a position in `observations`: 2 is 'Unit not
 * cooling' and gives the components 5 to 9 with their overall ids. An unknown id, or 9, which has
 * no components, gives an empty list.
 */
function componentsOf(observationId: Slots[string]): Slots[] {
  if (observationId === null) return componentRows;
  const names = Object.values(observations)[Number(observationId) - 1] ?? [];
  // Rows are picked by name, so a component listed under two observations would appear twice, with
  // two ids.
  return componentRows.filter(({ CCMCompAffctdName }) => names.includes(String(CCMCompAffctdName)));
}

const rootCauses = [
  'Normal wear and tear',
  'Lack of lubrication',
  'Loose connection',
  'Clogged filter',
  'Voltage fluctuation',
  'Misuse by the occupant',
  'Poor installation',
  'Corrosion / scaling',
];
const arrivalConditions = ['Stopped', 'Running with the fault', 'Tripped', 'Isolated by security', 'Running normally'];
const actionCodes = ['Replaced', 'Repaired', 'Adjusted', 'Cleaned', 'Reset', 'Lubricated', 'Referred to the supplier'];
const services = [
  'Replaced the worn part and tested',
  'Cleaned and flushed',
  'Tightened the connections',
  'Aligned and balanced',
  'Recharged the refrigerant',
  'Reset and monitored for 30 minutes',
  'Temporary repair, permanent one to be scheduled with the customer',
];

/** A work order can't be closed in a condition whose `IsAllmain` is 1. */
const leavingConditions: Slots[] = [
  { CCMConOnLeavIDPK: 1, CCMConOnLeavName: 'Working normally', IsAllmain: 0 },
  { CCMConOnLeavIDPK: 2, CCMConOnLeavName: 'Working, under observation', IsAllmain: null },
  { CCMConOnLeavIDPK: 3, CCMConOnLeavName: 'Waiting for spare parts', IsAllmain: 1 },
  { CCMConOnLeavIDPK: 4, CCMConOnLeavName: 'Shut down for safety', IsAllmain: '1' },
];

/**
 * Compares names, since a work order stores the name and not the id. `Number` lets 1 and '1' both
 * count and turns null into 0: 'Shut down for safety' prevents closing, 'Working, under
 * observation' and an unknown condition don't.
 */
export const preventsClosing = (condition: Slots[string]): boolean =>
  leavingConditions.some(({ CCMConOnLeavName, IsAllmain }) => CCMConOnLeavName === condition && Number(IsAllmain) === 1);

/**
 * `rowsFor` gets the slots of each request, so a list can depend on them, as the components do on
 * p4. `p2` is the exact value the request must carry.
 */
const list =
  (nameColumn: string, rowsFor: (slots: Slots) => Slots[], p2: string | null = null): Query =>
  (slots, { organisation }) => {
    if (!findWorkOrder(organisation, slots.p1)) throw new BadRequest('A pick list is asked for with its work order in p1');
    if (slots.p2 !== p2) throw new BadRequest(`p2 of this pick list is ${p2}`);
    if (slots.size !== 100) throw new BadRequest('A pick list is asked for with 100 rows a page');
    // At least one character is needed between the percent signs: '%a%' passes, '%%' doesn't. An
    // empty search has to be null.
    if (slots.p6 !== null && !/^%.+%$/s.test(String(slots.p6))) throw new BadRequest('The search text is "%text%" or null');
    return paged(like(rowsFor(slots), slots.p6, [nameColumn]), slots);
  };

/**
 * Without `p2` this passes undefined on, and the default of `list` makes it null.
 */
const plainList = (names: readonly string[], idColumn: string, nameColumn: string, p2?: string) =>
  list(nameColumn, () => numbered(names, idColumn, nameColumn), p2);

/** The vocabularies in which a technician describes a breakdown and its repair. */
export const breakdownPickLists: Module = {
  queries: {
    CCMObservDet: list('CCMObservName', () => observationRows),
    ROOTDIVISION: plainList(rootCauses, 'CCMRootCauseIDPK', 'CCMRootCauseame', '1'),
    CCMConOnArrivalDet: plainList(arrivalConditions, 'CCMConOnArrivalIDPK', 'CCMConOnArrivalName'),
    CCMCompAffctdDet: list('CCMCompAffctdName', ({ p4 }) => componentsOf(p4)),
    CCMActionCdDet: plainList(actionCodes, 'CCMActionCdIDPK', 'CCMActionCdName'),
    CCMServCarrOutDet: plainList(services, 'CCMServCarrOutIDPK', 'CCMServCarrOutName'),
    CCMConOnLeavDet: list('CCMConOnLeavName', () => leavingConditions),
  },
};
