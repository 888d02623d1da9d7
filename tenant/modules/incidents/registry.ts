/*
 * Serves the incident register of an organisation through three paths: select lists, seek looks
 * for a duplicate, and save adds an incident. Select checks the filters, picks a list by
 * Type_varchar, applies the search text and cuts a page. Seek and save check the same layout, and
 * both work on the array from incidentsOf, to which save appends. Saved slots are kept whole as
 * the record, and rowOf turns them into the columns of the list.
 */
import { notSaved, saved, seekPassed } from '../../answers';
import { dayFromToday, formatDateTime, parseDateTime } from '../../dates';
import { checkLayout, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { like, paged } from '../../select';
import { same } from '../../text';
import { divisionRows } from '../masterData';
import { places } from '../places/data';
import { allPlaces, placeRows } from '../places/lookups';
import { incidentLayout } from './recordLayout';

/**
 * Ids run from 1 in this order, so a new type belongs at the end; inserting one would renumber
 * those after it.
 */
const types = ['Near Miss', 'Injury', 'Property Damage', 'Fire or Smoke', 'Water Leak', 'Chemical Spill', 'Security'].map(
  (IncidentTypeName, index) => ({
    IncidentTypeIDPK: index + 1,
    IncidentTypeName,
  }),
);

/**
 * Runs parallel to the types: incidentsOf uses one index for both, so each type needs a
 * description at the same place.
 */
const descriptions = [
  'Ladder slipped on a wet floor',
  'Cut finger on a duct edge',
  'Trolley hit a glass door',
  'Smoke from a fan motor',
  'Ceiling tile soaked by a pipe joint',
  'Dosing drum tipped over',
  'Plant room found unlocked',
];

/** `record` holds the slots of its save. */
type Incident = { id: number; reported: Date; record: Slots };

/** Oldest first. There are more than the list shows. */
export const incidentsOf = perOrganisation((): Incident[] =>
  Array.from({ length: 24 }, (_, turn) => ({
    id: 301 + turn,
    reported: dayFromToday((turn - 24) * 4, 7 + (turn % 11), (turn * 13) % 60),
    record: {
      IncidentName_varchar: descriptions[turn % types.length],
      IncidentTypeID_int: (turn % types.length) + 1,
      SpotID_int: places[(turn * 11) % places.length]?.SpotID,
    },
  })),
);

/**
 * The code takes two digits of the year and pads the id to five: id 301 reported in 2026 becomes
 * INC/26/00301. The record holds only the type's id, so the name is looked up, and it stays
 * undefined for an unknown id.
 */
const rowOf = ({ id, reported, record }: Incident) => ({
  IncidentIDPK: id,
  IncidentCode: `INC/${String(reported.getFullYear()).slice(2)}/${String(id).padStart(5, '0')}`,
  IncidentName: record.IncidentName_varchar,
  IncidentDate: formatDateTime(reported),
  IncidentTypeID: record.IncidentTypeID_int,
  IncidentTypeName: types.find(({ IncidentTypeIDPK }) => same(IncidentTypeIDPK, record.IncidentTypeID_int))?.IncidentTypeName,
  SpotID: record.SpotID_int,
});

/**
 * These filters are exempt from the check for unexpected ones, because the lists narrow themselves
 * by them.
 */
const idFilters = ['IncidentTypeID', 'LocalityID', 'ContractID', 'BuildingID', 'FloorID', 'SpotID'].map((name) => `${name}_varchar`);

/** Of the 200 filters only the six ids and the 105 search columns may be filled. */
function checkSelect(call: Call): void {
  const { slots } = call;
  // The page size depends on the list, 20 for incidents and 10 for the choices, and select later
  // pages by the checked value.
  const size = slots.Type_varchar === 'IncidentID' ? 20 : 10;
  const keys = { UserGroupKey_int: slotTests.id, UserAccessKey_int: slotTests.user };
  checkLayout(call, slots, { PageIndex_int: 1, PageSize_int: size, OrderByType_varchar: null, SortOrder_varchar: null, ...keys });
  // Filters are recognised by position, as the first 200 slots, so this relies on the order of the
  // keys.
  const filled = Object.keys(slots).filter((name, index) => index < 200 && slots[name] !== null && !idFilters.includes(name));
  const search = slots.IncidentTypeName_varchar;
  // A search puts one text in all 105 columns, such as %leak%. A bare %% fails, since the pattern
  // wants at least one character between the signs.
  const isSearch = filled.length === 105 && /^%.+%$/.test(String(search)) && filled.every((name) => slots[name] === search);
  if (filled.length > 0 && !isSearch) throw new BadRequest(`Unexpected filters: ${filled.join()}`);
}

const lists: Record<string, (call: Call) => readonly Slots[]> = {
  // An empty filter falls back to the row's own value and so matches it. The reversal puts the
  // newest first and works on the filtered copy, which leaves the stored order alone.
  IncidentID: ({ organisation, slots }) =>
    incidentsOf(organisation)
      .map(rowOf)
      .filter((row) => (['IncidentTypeID', 'SpotID'] as const).every((name) => same(slots[`${name}_varchar`] ?? row[name], row[name])))
      .reverse(),
  IncidentTypeIDPK: () => types,
  ContractIDPK: () => placeRows('Contract'),
  // From here each level passes on the id chosen one level above: contract for localities,
  // locality for buildings, building for floors, floor for spots.
  LocalityIDPK: ({ slots }) => placeRows('Locality', slots.ContractID_varchar),
  BuildingIDPK: ({ slots }) => placeRows('Building', slots.LocalityID_varchar),
  FloorIDPK: ({ slots }) => placeRows('Floor', slots.BuildingID_varchar),
  SpotIDPK: ({ slots }) => placeRows('Spot', slots.FloorID_varchar),
  DivisionIDPK: () => divisionRows,
};

/**
 * The columns of all lists together; a row carries only some of them, a type row for instance just
 * IncidentTypeName.
 */
const searched = ['IncidentTypeName', 'ContractName', 'LocalityName', 'BuildingName', 'FloorName', 'SpotName', 'SpotCode', 'DivisionName'];

function select(call: Call) {
  const { slots } = call;
  checkSelect(call);
  const list = lists[String(slots.Type_varchar)];
  if (!list) throw new BadRequest(`The incident registry has no list ${slots.Type_varchar}`);
  // The page is fixed at 1 because checkSelect accepts no other index. The search text is read
  // from one column, as the check has shown the others to be equal.
  return paged(like(list(call), slots.IncidentTypeName_varchar, searched), { page: 1, size: Number(slots.PageSize_int) });
}

/**
 * Stores nothing. An incident is a duplicate when description, type and spot all match; the date
 * is not compared.
 */
function seek(call: Call) {
  const { slots } = call;
  checkLayout(call, slots, incidentLayout);
  const columns = ['IncidentName_varchar', 'IncidentTypeID_int', 'SpotID_int'];
  const exists = incidentsOf(call.organisation).some(({ record }) => columns.every((name) => same(record[name], slots[name])));
  return exists ? notSaved('This incident is already registered', 409) : seekPassed();
}

function save(call: Call) {
  const { slots } = call;
  checkLayout(call, slots, incidentLayout);
  const place = allPlaces.find(({ SpotID }) => same(SpotID, slots.SpotID_int));
  const levels = ['ContractID', 'LocalityID', 'BuildingID', 'FloorID'] as const;
  // The four levels above the spot are sent along with it and must be those of the known place, so
  // a spot cannot be filed under another building.
  if (!levels.every((level) => same(place?.[level], slots[`${level}_int`]))) return notSaved('The spot is not in the selected building');
  const all = incidentsOf(call.organisation);
  // The next id follows the highest one. The 24 initial incidents end at 324, so the first save
  // gets 325.
  const id = Math.max(...all.map((incident) => incident.id)) + 1;
  // Appending keeps the array in the order of saving, which the reversed list depends on to show
  // this incident first.
  all.push({ id, reported: parseDateTime(slots.IncidentDate_datetime), record: slots });
  return saved(id);
}

export const incidentRegistry: Module = {
  paths: {
    'IncidentRegistry_Select/': { headers: 'token', slots: 207, answer: select },
    'IncidentRegistry_Seek/': { headers: 'token', slots: 50, answer: seek },
    'IncidentRegistry_Save/': { headers: 'token', slots: 50, answer: save },
  },
};
