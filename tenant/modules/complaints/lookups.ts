/*
 * Serves the pick lists of the ticket form and validates the asset entered in it. A list goes
 * through `lookup`, which checks the search text, builds the rows, filters them by name and cuts
 * out the page. Natures and priorities also carry deadlines, which `priorityFrom` counts from the
 * time in the request, so they depend on p9 as well as on the tables here. The ids given out here
 * come back in the saved ticket, where they are resolved to names.
 */
import { rows } from '../../answers';
import { formatDateTime, isDateTime } from '../../dates';
import { BadRequest, type Module, type Query, type Slot } from '../../module';
import { like, paged } from '../../select';
import { same } from '../../text';
import { assetColumns, divisions } from '../assets/data';
import { assetByCode } from '../assets/state';
import { disciplineId, divisionId, priorityRows } from '../masterData';

export const complaintTypes = ['Breakdown', 'Service Request', 'Safety Hazard'].map((CCMComplaintTypeName, index) => ({
  CCMComplaintTypeIDPK: index + 1,
  CCMComplaintTypeName,
}));

/**
 * Ids follow the position, here 11 to 14, so a new service type belongs at the end.
 */
export const serviceTypes = ['Corrective', 'Emergency Call-out', 'Minor Works', 'Warranty'].map((ServiceTypeName, index) => ({
  ServiceTypeIDPK: 11 + index,
  ServiceTypeName,
}));

/**
 * These have to equal `PriorityIDPK` in `priorityRows`. `priorityFrom` also calculates with them,
 * so 1 has to stay the most urgent.
 */
const [emergency, high, medium, low] = [1, 2, 3, 4];

/** Name, division, the usual priority, and the priorities for which the contracts have deadlines of their own. */
const natureTable: [string, string, number, number[]][] = [
  ['Not cooling', divisions.hvac, high, [high]],
  ['Abnormal noise', divisions.hvac, medium, [medium, high]],
  ['Chilled water leak', divisions.hvac, medium, [high]],
  ['Thermostat not responding', divisions.hvac, low, []],
  ['Power failure', divisions.electrical, high, [high]],
  ['Light not working', divisions.electrical, low, [low]],
  ['Burning smell from a panel or socket', divisions.electrical, emergency, [emergency]],
  ['False alarm', divisions.fire, medium, [medium]],
  ['Fire pump does not start', divisions.fire, emergency, [emergency]],
  ['Lift stopped between floors', divisions.lifts, emergency, [emergency]],
  ['Lift doors close on passengers while the light curtain is interrupted', divisions.lifts, high, [high, emergency]],
  ['Water leakage', divisions.water, high, [high]],
  ['Blocked drain, bad smell', divisions.water, medium, [medium]],
  ['No hot water', divisions.water, low, []],
];

/**
 * Ids run from 61 for `Not cooling` to 74 for `No hot water`. A row inserted in the middle would
 * shift the ids of those after it.
 */
export const natures = natureTable.map(([ComplaintNatureName, DivisionName, PriorityID, agreed], index) => ({
  ComplaintNatureIDPK: 61 + index,
  ComplaintNatureName,
  DivisionID: divisionId(DivisionName),
  DivisionName,
  PriorityID,
  agreed,
}));

/** A priority with its deadlines, counted from the time in the request. Each lower priority doubles them. */
function priorityFrom(start: Slot, id: number) {
  if (!isDateTime(start)) throw new BadRequest(`Deadlines need the current time, not ${String(start)}`);
  // The factor is 1, 2, 4 or 8. Medium has id 3 and so factor 4: response after 2 hours, analysis
  // after 8, repair after 24. An emergency has 30 minutes, 2 hours and 6 hours.
  const after = (hours: number) => formatDateTime(new Date(new Date(String(start)).getTime() + hours * 2 ** (id - 1) * 3_600_000));
  const priority = priorityRows.find(({ PriorityIDPK }) => PriorityIDPK === id);
  return { ...priority, ResponseByTimes: after(0.5), AnalysedByTimes: after(2), FixedByTimes: after(6) };
}

/** A list of the ticket form. Its empty search is the empty text. */
const lookup =
  (nameColumn: string, rowsFor: (slots: Parameters<Query>[0]) => readonly Record<string, unknown>[]): Query =>
  (slots) => {
    // The search is either empty or enclosed in percent signs. A null turns into the text `null`
    // and is rejected.
    if (!/^(%.*%)?$/.test(String(slots.p6))) throw new BadRequest(`No search text: ${String(slots.p6)}`);
    return paged(like(rowsFor(slots), slots.p6, [nameColumn]), slots);
  };

export const ticketLookups: Module = {
  queries: {
    CCMComplaintTypeIDPK: lookup('CCMComplaintTypeName', () => complaintTypes),
    ServiceTypeIDPK: lookup('ServiceTypeName', () => serviceTypes),
    ComplaintNatureIDPK: lookup('ComplaintNatureName', ({ p7, p9 }) =>
      natures
        .filter(({ DivisionID }) => p7 === null || same(DivisionID, p7))
        .map(({ agreed: _agreed, ...nature }) => {
          // The nature already names its usual priority in `PriorityID`, so the second id is
          // dropped. `agreed` is left out too, as it only serves the lookup of deadlines.
          const { PriorityIDPK: _id, ...priority } = priorityFrom(p9, nature.PriorityID);
          return { ...nature, ...priority };
        }),
    ),
    // With a priority in p2 it asks for the deadlines of the nature in p1; without, for the list to pick from.
    PriorityIDPK: lookup('PriorityName', ({ p1, p2, p9 }) => {
      // An unknown nature gives no rows, just like one without agreed priorities.
      const agreed = natures.find(({ ComplaintNatureIDPK }) => same(ComplaintNatureIDPK, p1))?.agreed ?? [];
      // Only whether p2 is null matters, not its value: nature 62 gives the rows for medium and
      // high whichever priority was sent.
      return (p2 === null ? [emergency, high, medium, low] : agreed).map((id) => priorityFrom(p9, id));
    }),
    TAVROASSETVALIDATION: ({ p1, p6 }, { organisation }) => {
      if (!p1) throw new BadRequest('An asset is validated against a contract');
      const asset = assetByCode(organisation, p6);
      // An unknown code and an asset of another contract get the same answer, which carries no
      // asset columns.
      if (!asset || !same(asset.ContractID, p1)) return rows([{ InvalidAsset: '0' }]);
      // Both ids are taken out of the columns because the answer returns them under other names,
      // `AssetIDPK` and `ContractIDPK`.
      const { AssetID, ContractID, ...columns } = assetColumns(asset);
      const ids = { DivisionID: divisionId(asset.DivisionName), DisciplineID: disciplineId(asset.DivisionName, asset.DisciplineName) };
      return rows([{ ...columns, ...ids, InvalidAsset: '1', AssetIDPK: AssetID, ContractIDPK: ContractID }]);
    },
  },
  paths: {
    'FPC31S3/': {
      headers: 'none',
      slots: 8,
      answer: ({ slots, organisation }) => {
        if (slots.p6 !== 'NOCSELECTMANDATORYCHECKING') throw new BadRequest(`FPC31S3/ has no query ${String(slots.p6)}`);
        // The answer depends on the organisation alone: 0 for `north`, 1 for the others.
        return rows([{ IsNocMandatory: organisation.key === 'north' ? 0 : 1 }]);
      },
    },
  },
};
