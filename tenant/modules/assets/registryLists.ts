/*
 * Checks and answers the requests for asset rows and for the lists from which a new asset is
 * filled in. One select path serves both, and its Type_varchar decides between a page of assets
 * and a master list. Each route runs checkFields before any rows are returned, so a request with a
 * missing, extra or misplaced field fails. Asset rows are read from the organisation's register on
 * each call, while the master lists are built once at load and shared.
 */
import { checkLayout, slotTests, type Layout } from '../../layout';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { like, paged } from '../../select';
import { disciplineRows, divisionRows, priorityRows } from '../masterData';
import { allPlaces } from '../places/lookups';
import { conditions } from '../scheduled/conditions';
import { makeId, makes, modelId } from './data';
import { assetSelectFields } from './registryColumns';
import { assetsOf, registryRow } from './state';

/**
 * Places that share an id at this level collapse into one row. The Map keeps the position of the
 * first and the content of the last, so three spots in building 4 give one building row that holds
 * the last spot's ids. Only the ids of the level itself and those above it are meaningful in such
 * a row.
 */
const placeRows = (level: 'Contract' | 'Locality' | 'Building' | 'Floor' | 'Spot'): Slots[] => [
  ...new Map(allPlaces.map((place) => [place[`${level}ID`], { ...place, [`${level}IDPK`]: place[`${level}ID`] }])).values(),
];

/** The values that a new asset can have. A list is narrowed by the ids named in `parents`, and by no others. */
export const masterLists = {
  Division: { rows: divisionRows, parents: [] },
  Discipline: { rows: disciplineRows, parents: ['DivisionID'] },
  Priority: { rows: priorityRows, parents: [] },
  Condition: { rows: conditions, parents: [] },
  Status: {
    rows: ['Active', 'Standby', 'Under repair', 'Scrapped'].map((StatusName, index) => ({ StatusIDPK: index + 1, StatusName })),
    parents: [],
  },
  Make: { rows: Object.keys(makes).map((MakeName) => ({ MakeIDPK: makeId(MakeName), MakeName })), parents: [] },
  Model: {
    rows: Object.entries(makes).flatMap(([make, models]) =>
      models.map((ModelName) => ({ ModelIDPK: modelId(make, ModelName), ModelName, MakeID: makeId(make) })),
    ),
    parents: ['MakeID'],
  },
  Contract: { rows: placeRows('Contract'), parents: [] },
  Locality: { rows: placeRows('Locality'), parents: [] },
  Building: { rows: placeRows('Building'), parents: ['LocalityID'] },
  Floor: { rows: placeRows('Floor'), parents: ['LocalityID', 'BuildingID'] },
  Spot: { rows: placeRows('Spot'), parents: ['LocalityID', 'BuildingID', 'FloorID'] },
} as Record<string, { rows: readonly Slots[]; parents: readonly string[] }>;

/** Checks a typed record: exactly these fields in this order, null unless the layout says otherwise. */
export function checkFields(call: Call, fields: readonly string[], layout: Layout): void {
  // Joining the keys compares names, count and order in one step.
  if (Object.keys(call.slots).join() !== fields.join()) throw new BadRequest(`${call.path} has other fields, or another order`);
  // The caller's layout is spread last, so its rules replace the null default.
  checkLayout(call, call.slots, { ...Object.fromEntries(fields.map((field) => [field, null])), ...layout });
}

/** The select's fields at positions such as "18-31 41", counted from 1, each with the same rule. */
const at = (positions: string, rule: Layout[string]): Layout =>
  Object.fromEntries(
    positions
      .split(' ')
      .map((range) => range.split('-').map(Number))
      .flatMap(([from = 0, to = from]) => assetSelectFields.slice(from - 1, to))
      .map((field) => [field, rule]),
  );

/**
 * Fields that repeat the pattern when a list is searched by name. Here "18-31" becomes slice(17,
 * 31), Owner to MajorAsset, and "41" becomes slice(40, 41), OnHold. The Name field of each master
 * list lies within these ranges.
 */
const searched =
  '18-31 41 45-48 52-58 62-63 65-66 69-73 101-126 128-129 131-136 138-139 141-149 151-152 154-156 158-159 161-162 164-165 167-171 178-179 181-185';
/**
 * The id fields of the select, which a master list request sends as empty text unless chosenIds
 * overrides them.
 */
const idFilters = '78-93 127 130 137 140 150 153 157 160 163 166 180';
/**
 * DivisionID to ModelID, and ContractID. Each id named in a list's parents has to be among these,
 * or it could not be sent.
 */
const chosenIds = '81-90 92';

/**
 * At least one character must stand between the percent signs, so "%%" fails. The s flag lets the
 * text contain line breaks.
 */
const isPattern = (value: Slot) => /^%.+%$/s.test(String(value));
const isGroup = (value: Slot, { person }: Call) => value === String(person?.groupId);
const keys = { UserGroupKey_int: isGroup, UserAccessKey_int: slotTests.user };

/** Assets added in the app come first, the newest on top. */
const listedAssets = ({ organisation }: Call) => {
  const all = assetsOf(organisation);
  // Register order 1, 2, 601, 602 with the last two new gives 602, 601, 1, 2. filter returns a
  // fresh array, so reverse leaves the register as it is. registryRow runs last because it drops
  // isNew.
  return [...all.filter(({ isNew }) => isNew).reverse(), ...all.filter(({ isNew }) => !isNew)].map(registryRow);
};

function assetPage(call: Call) {
  const paging = { PageIndex_int: slotTests.id, PageSize_int: 10, Type_varchar: 'AssetID' };
  checkFields(call, assetSelectFields, { IsDraft_varchar: '0', EmployeeID_varchar: String(call.person?.employeeId), ...paging, ...keys });
  return paged(listedAssets(call), { page: Number(call.slots.PageIndex_int), size: 10 });
}

function masterData(call: Call) {
  const { slots } = call;
  // DivisionIDPK becomes Division, from which the names of the search field and the answer's
  // columns are formed. A bare Division would find the list too, but fails the Type_varchar rule
  // below.
  const subject = String(slots.Type_varchar).replace(/IDPK$/, '');
  const list = masterLists[subject];
  if (!list) throw new BadRequest(`Unknown list ${String(slots.Type_varchar)}`);
  const search = slots[`${subject}Name_varchar`];
  // A search must leave the parent ids empty, so it covers the whole list. Without a pattern each
  // chosen id is null or a valid id.
  const filters = isPattern(search) ? at(searched, search) : at(chosenIds, (id) => id === null || slotTests.id(id));
  const paging = { PageIndex_int: 1, PageSize_int: 500, Type_varchar: `${subject}IDPK` };
  // The order of the spreads matters: the rule for chosen ids has to replace the empty text set by
  // idFilters.
  checkFields(call, assetSelectFields, { ...at(idFilters, ''), ...filters, ...paging, ...keys });
  // An empty or null parent does not narrow. Floors with a LocalityID but no BuildingID are those
  // of the whole locality.
  const fitting = list.rows.filter((row) => list.parents.every((id) => !slots[`${id}_varchar`] || slots[`${id}_varchar`] === row[id]));
  const columns = (row: Slots) => ({ [`${subject}IDPK`]: row[`${subject}IDPK`], [`${subject}Name`]: row[`${subject}Name`] });
  return paged(like(fitting, search, [`${subject}Name`]).map(columns), { page: 1, size: 500 });
}

/**
 * Holds both the rules and, through the order of its keys, the required order of the fields. The
 * space at the end of 'IDPK_int ' belongs to the key.
 */
const searchLayout = {
  SearchInput_varchar: isPattern,
  'IDPK_int ': '0',
  IsDraft_bit: '0',
  PageIndex_int: 1,
  PageSize_int: 50,
  UserGroupKey: isGroup,
  UserAccessKey: slotTests.user,
};

/** The asset list, its search, and the pick lists of the new-asset form. */
export const registryLists: Module = {
  paths: {
    'AssetRegistry_Select/': {
      headers: 'token',
      answer: (call) => (call.slots.Type_varchar === 'AssetID' ? assetPage(call) : masterData(call)),
    },
    'AssetRegistry_Search/': {
      headers: 'token',
      answer: (call) => {
        checkFields(call, Object.keys(searchLayout), searchLayout);
        return paged(like(listedAssets(call), call.slots.SearchInput_varchar, ['EquipmentName', 'AssetTagNo']), { page: 1, size: 50 });
      },
    },
  },
};
