/*
 * Builds a new audit step by step in the organisation's list of configurations, then turns it into
 * a work order. saveConfig appends an empty configuration and answers its id; saveFacility and
 * saveCheckpoints use that id to add to it, so they must come later. generate reads the finished
 * configuration and hands it to addAudit, which puts the audit into the organisation's audit list.
 * It leaves the configuration unchanged, so the same one can be generated again.
 */
import { notSaved, refused, rows, saved } from '../../answers';
import { checkLayout, numbered, orNull, slotTests, type SlotRule } from '../../layout';
import { BadRequest, type Call, type Module, type Path, type Query, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { same } from '../../text';
import { divisionId, divisionRows, priorityRows } from '../masterData';
import { wholeBuilding } from '../places/data';
import { allPlaces } from '../places/lookups';
import { auditCheckpoints, auditSubCategories } from './categories';
import { addAudit, audits, regularAudits } from './data';
import { onAuditingPath } from './rows';

/**
 * A null spot stands for the whole floor.
 */
type Facility = Record<'location' | 'building' | 'floor' | 'spot' | 'division' | 'priority', Slot>;

/**
 * The slot fields keep the form in which the request sent them, number or text, so they are
 * compared with `same` or as joined texts, not with ===. checkpointIds may hold an id twice,
 * because saving appends without looking.
 */
export type AuditConfig = Record<'name' | 'contract' | 'category' | 'subCategory', Slot> & {
  id: number;
  facilities: Facility[];
  checkpointIds: number[];
};

/** The configurations of an organisation. Each regular audit has one, named "Monthly" and its sub category. */
export const auditConfigs = perOrganisation(() =>
  regularAudits.map(({ subCategory, place }, index): AuditConfig => {
    // The seven regular audits take the ids 901 to 907.
    const { LocalityID: location, BuildingID: building, FloorID: floor, SpotID: spot } = place;
    return {
      id: 901 + index,
      name: `Monthly ${subCategory.name}`,
      contract: place.ContractID,
      category: subCategory.category.id,
      subCategory: subCategory.id,
      facilities: [{ location, building, floor, spot, division: divisionId(subCategory.division), priority: 3 }],
      checkpointIds: subCategory.checkpoints.map(({ id }) => id),
    };
  }),
);

/** How the service behaves where services differ. Tests change it. */
export const creationSettings = perOrganisation(() => ({ duplicateIgnoresPlace: false, needsPlace: true }));

const { id, time, text } = slotTests;
const nulls = (count: number) => Array<null>(count).fill(null);

/** These requests carry no headers, so the user is known only by the id in the body. */
export const knownUser = (value: Slot, { organisation }: Call) => organisation.people.some((person) => value === String(person.id));

/**
 * An unknown id is a bad request here, whereas values that merely do not fit together get a
 * notSaved answer from the callers.
 */
function configOf({ organisation }: Call, configId: Slot) {
  const config = auditConfigs(organisation).find((one) => same(one.id, configId));
  if (!config) throw new BadRequest(`No audit configuration ${configId}`);
  return config;
}

/** A form whose records are `layout` followed by who created and changed them, and when. */
const form = (layout: readonly SlotRule[], answer: Path['answer']): Path => ({
  headers: 'none',
  slots: layout.length + 4,
  // All records are checked before `answer` runs, so one malformed record keeps the whole request
  // from storing anything. The four extra slots follow the layout: ten entries make a form of 14
  // slots, with the users in p11 and p13 and the times in p12 and p14.
  answer: (call) => {
    for (const record of call.records) checkLayout(call, record, numbered([...layout, knownUser, time, knownUser, time]));
    return answer(call);
  },
});

/**
 * The sub category in p8 must belong to the category in p7; knowing each of them separately is not
 * enough.
 */
const saveConfig = form([0, null, text, false, null, id, id, id, 1, 0], ({ organisation, slots: { p3, p6, p7, p8 } }) => {
  if (!auditSubCategories.some((one) => same(one.id, p8) && same(one.category.id, p7))) return notSaved('Unknown audit sub category');
  const all = auditConfigs(organisation);
  // The id follows from the length of the list, so ids stay unique only as long as configurations
  // are not removed. After the seven regular ones the next is 908.
  const config = { id: 901 + all.length, name: p3, contract: p6, category: p7, subCategory: p8, facilities: [], checkpointIds: [] };
  all.push(config);
  return saved(config.id);
});

/**
 * Joining compares the ids as texts, so 5 and '5' are equal. With a null spot the first place on
 * the floor matches and stands in for all of them; without a match the result is undefined.
 */
function placeOf({ contract }: AuditConfig, { location, building, floor, spot }: Facility) {
  const place = allPlaces.find(
    (one) =>
      [one.ContractID, one.LocalityID, one.BuildingID, one.FloorID].join() === [contract, location, building, floor].join() &&
      (spot === null || same(one.SpotID, spot)),
  );
  // wholeBuilding is spread first and the floor is put back after it, so that the result describes
  // the floor and not just the building.
  return place && spot === null ? { ...wholeBuilding(place), FloorID: place.FloorID, FloorName: place.FloorName } : place;
}

/**
 * The 19 nulls fill p2 to p20, which puts the configuration id in p21 and the place in p22 to p25.
 */
const saveFacility = form([0, ...nulls(19), id, id, id, id, orNull(id), id, null, id, null, null], (call) => {
  const { p21, p22: location, p23: building, p24: floor, p25: spot, p26: division, p28: priority } = call.slots;
  const config = configOf(call, p21);
  const facility = { location, building, floor, spot, division, priority };
  if (!placeOf(config, facility)) return notSaved('This place does not belong to the contract');
  // push returns the new number of facilities, which becomes the end of the id: the first facility
  // of configuration 908 is 90801. The place is checked before this, so a refused one is not
  // added.
  return saved(config.id * 100 + config.facilities.push(facility));
});

const saveCheckpoints = form([0, null, 6, 0, 0, null, id, id, 1, 0], (call) => {
  for (const { p7, p8 } of call.records) {
    if (!auditCheckpoints.some((one) => same(one.id, p8))) throw new BadRequest(`No check point ${p8}`);
    // Number matters because generate compares these ids with ===, and a text would match no check
    // point.
    configOf(call, p7).checkpointIds.push(Number(p8));
  }
  return saved(Number(call.slots.p7));
});

/** The floor and the spot come in place of the user group and the user. Without a spot, any spot of the floor counts. */
const checkDuplicate: Query = (slots, call) => {
  checkLayout(call, slots, { ...numbered([id, id, id, id, id, text, ...nulls(4)]), UserGroupKey: id, UserAccessKey: orNull(id) });
  const { p1, p2, p3, p4, p5, p6, group, user }: Slots = slots;
  // A configuration counts as taken if category, sub category, contract and name all agree and,
  // unless duplicateIgnoresPlace is set, one of its facilities lies at the requested place. One
  // that has no facility yet therefore does not block a new audit by default.
  const isTaken = auditConfigs(call.organisation).some(
    ({ category, subCategory, contract, name, facilities }) =>
      [category, subCategory, contract, name].join() === [p1, p2, p3, p6].join() &&
      (creationSettings(call.organisation).duplicateIgnoresPlace ||
        facilities.some(
          ({ location, building, floor, spot }) =>
            [location, building, floor].join() === [p4, p5, group].join() && (user === null || same(spot, user)),
        )),
  );
  // The two answers differ in type as well: the number 0 for a name that is taken, the text '1'
  // for a free one.
  return rows([{ NameChecking: isTaken ? 0 : '1' }]);
};

/** Every call creates a work order, also for a configuration and date that have one already. */
const generate: Query = (slots, call) => {
  checkLayout(call, slots, numbered([id, ...nulls(7), (value) => /^\d{4}-\d\d-\d\d$/.test(String(value)), null]));
  const config = configOf(call, slots.p1);
  // Only the first facility decides the place, division and priority of the work order, even if
  // more were saved.
  const [facility] = config.facilities;
  const contractOnly = { ...wholeBuilding(allPlaces.find((one) => same(one.ContractID, config.contract))!), BuildingName: '' };
  // Without a facility, the contract alone serves as the place if needsPlace is off; otherwise
  // `place` is false and the request is refused below.
  const place = facility ? placeOf(config, facility) : !creationSettings(call.organisation).needsPlace && contractOnly;
  const subCategory = auditSubCategories.find((one) => same(one.id, config.subCategory));
  if (!place || !subCategory || config.checkpointIds.length === 0) return refused('The audit has no facility or no check points');
  // The due time has no offset, so it means nine o'clock in the local time of the process. A
  // division or priority that is not found becomes an empty text.
  const details = {
    due: new Date(`${slots.p9}T09:00:00`),
    place,
    subCategory,
    division: divisionRows.find(({ DivisionIDPK }) => same(DivisionIDPK, facility?.division))?.DivisionName ?? '',
    priority: priorityRows.find(({ PriorityIDPK }) => same(PriorityIDPK, facility?.priority))?.PriorityName ?? '',
    frequency: 'Once',
  };
  const checkpoints = [...new Set(config.checkpointIds)].flatMap((one) => auditCheckpoints.filter((checkpoint) => checkpoint.id === one));
  return rows([{ CCMCompliaintIDPK: addAudit(audits(call.organisation), details, checkpoints).id }]);
};

/** A new audit: the duplicate check, its configuration, facility and check points, and the generation of its work order. */
export const auditCreation: Module = {
  writes: ['TAVROGENERATIONFA'],
  queries: { 'TavroCommonSelect_API/FACONFIGALREADYCHECK': checkDuplicate, TAVROGENERATIONFA: onAuditingPath(generate) },
  paths: { FP900S1: saveConfig, FP899S1: saveFacility, 'FP898S19/': saveCheckpoints },
};
