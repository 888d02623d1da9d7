import { BadRequest, type Module, type Query, type Slot, type Slots } from '../../module';
import { like, paged } from '../../select';
import { places, type Place } from './data';

/** Small contracts without work orders, so that the contract list is longer than a page. */
const smallSites = [
  ['Airport Cargo Village', 'Airport Free Zone', 'Warehouse 4'],
  ['Al Noor Primary School', 'Garden District', 'School Building'],
  ['Bayview Residences', 'Marina', 'Block C'],
  ['City Library', 'Civic Quarter', 'Reading Hall'],
  ['Eastfield Data Centre', 'Eastfield', 'Hall 2'],
  ['Grand Meridian Hotel', 'Corniche', 'Guest Tower'],
  ['Harbour Ferry Terminal', 'Port', 'Departure Hall'],
  ['Metro Depot South', 'Industrial Area 3', 'Workshop'],
  ['Westgate Sports Club', 'Westgate', 'Pool House'],
] as const;

const smallPlaces = smallSites.map(([ContractName, LocalityName, BuildingName], index): Place => {
  const BuildingID = 401 + index;
  return {
    ContractID: 301 + index,
    ContractCode: `KFM-0${301 + index}`,
    ContractName,
    ContractTypeName: 'Labour only',
    LocalityID: 31 + index,
    LocalityName,
    BuildingID,
    BuildingCode: `SML-${BuildingID}`,
    BuildingName,
    BuildingLatitude: null,
    BulidingLongitude: null,
    FloorID: BuildingID * 100 + 1,
    FloorName: 'Ground',
    SpotID: BuildingID * 10_000 + 101,
    SpotCode: 'GF-PR-01',
    SpotName: 'Plant room',
  };
});

/** Every spot that a lookup offers. */
export const allPlaces: readonly Place[] = [...places, ...smallPlaces];

const parents = { Contract: undefined, Locality: 'Contract', Building: 'Locality', Floor: 'Building', Spot: 'Floor' } as const;
type PlaceLevel = keyof typeof parents;

/** The rows of a place list (`FloorIDPK`, `FloorName`, and `SpotCode` for spots) under a parent. Without a parent, all of them. */
export function placeRows(level: PlaceLevel, parentId?: Slot): Slots[] {
  const parent = parents[level];
  const matching = parent && parentId ? allPlaces.filter((place) => String(place[`${parent}ID`]) === String(parentId)) : allPlaces;
  const toRow = (place: Place) => ({
    [`${level}IDPK`]: place[`${level}ID`],
    [`${level}Name`]: place[`${level}Name`],
    ...(level === 'Spot' && { SpotCode: place.SpotCode }),
  });
  return [...new Map(matching.map((place) => [place[`${level}ID`], toRow(place)])).values()];
}

const parentSlots = { Contract: 'p1', Locality: 'p3', Building: 'p4', Floor: 'p5', Spot: 'p7' };

/** A place list of the common select: the employee in p2, the search in p6. Everybody may work everywhere. */
const placeLookup =
  (level: PlaceLevel): Query =>
  (slots, { organisation }) => {
    if (!organisation.people.some(({ employeeId }) => String(employeeId) === String(slots.p2)))
      throw new BadRequest(`Unknown employee ${String(slots.p2)}`);
    return paged(like(placeRows(level, slots[parentSlots[level]]), slots.p6, [`${level}Name`, 'SpotCode']), slots);
  };

export const placeLookups: Module = {
  queries: {
    ContractIDPK: placeLookup('Contract'),
    LocalityIDPK: placeLookup('Locality'),
    BuildingIDPK: placeLookup('Building'),
    FloorIDPK: placeLookup('Floor'),
    SpotIDPK: placeLookup('Spot'),
    // Audit creation spells three of the kinds in capitals.
    CONTRACTIDPK: placeLookup('Contract'),
    BUILDINGIDPK: placeLookup('Building'),
    SPOTIDPK: placeLookup('Spot'),
  },
};
