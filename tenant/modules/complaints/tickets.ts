/*
 * Turns a submitted complaint into a breakdown work order and lets a user take it over.
 * `registerTicket` checks the record, resolves its place and asset, has an order created for the
 * help desk and overwrites its columns with what the form says. It then stores the approval flow
 * and the record under the order's id. `TAVROEMPINSERT` is the step after that: it needs the id
 * returned by the save and moves the order from the help desk to the user.
 */
import { notSaved, refused, rows, saved } from '../../answers';
import { formatDateTime, isDateTime } from '../../dates';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { same } from '../../text';
import { approvals, type Flow } from '../approval';
import { assetColumns, register } from '../assets/data';
import { assetById } from '../assets/state';
import { isFinishedElsewhere, isTakenElsewhere } from '../breakdown/assignment';
import { findWorkOrder, reportBreakdowns } from '../breakdown/data';
import { life } from '../breakdown/life';
import { disciplineRows, divisionRows, priorityRows } from '../masterData';
import { wholeBuilding } from '../places/data';
import { allPlaces } from '../places/lookups';
import { complaintTypes, natures, serviceTypes } from './lookups';

/** The records of form 290 as they were sent, each with the id of the breakdown work order it became. */
export const ticketsOf = perOrganisation((): { id: number; record: Slots }[] => []);

/** The hospital has approvers, the shopping centre a flow that nobody has set up. The other contracts have none. */
const flowByContract: Record<number, Flow> = { 108: 'approvers', 231: 'noHierarchy' };

/**
 * The employee id under which an order belongs to nobody yet. Only such an order can be taken
 * over.
 */
const helpDesk = 0;
const find = <Row>(all: readonly Row[], column: keyof Row, id: Slot) => all.find((row) => same(row[column], id));
/**
 * An empty text means no deadline. `checkRecord` has to run first, since it rejects anything else
 * that is not a date and time.
 */
const deadline = (time: Slot) => (time === '' ? null : formatDateTime(new Date(String(time))));

function checkRecord(record: Slots, { person }: Call) {
  // The first broken rule in this order is the one reported. For the nature, exactly one of P60
  // and P15 may be filled: both give false !== false and neither gives true !== true, so both
  // cases fail.
  const checks = {
    'positions P1 to P77': Object.keys(record).every((key) => /^P([1-9]|[1-6]\d|7[0-7])$/.test(key)),
    'the time of the save': isDateTime(record.P4) && record.P75 === record.P4 && record.P77 === record.P4,
    'its author': record.P74 === String(person?.id) && record.P76 === record.P74,
    'a description of letters, digits and blanks': /^[a-z\d ]*$/i.test(String(record.P8)),
    'either a picked or a typed nature': (record.P60 === null) !== (record.P15 === ''),
    'readable deadlines': [record.P23, record.P24, record.P26].every((time) => time === '' || isDateTime(time)),
    'an asset only when it is asset-related': record.P65 === '2' || (record.P65 === '1' && record.P69 === null),
    'its fixed codes': record.P61 === '6' && record.P64 === '4' && record.P72 === '1',
  };
  const [broken] = Object.entries(checks).find(([, holds]) => !holds) ?? [];
  if (broken) throw new BadRequest(`A complaint needs ${broken}`);
}

function placeOf({ P51, P52, P53, P54, P55 }: Slots) {
  // A floor or spot that was not sent is compared with itself and so fits. The first place that
  // matches then stands for the whole building or floor.
  const place = allPlaces.find(
    ({ ContractID, LocalityID, BuildingID, FloorID, SpotID }) =>
      same(ContractID, P51) &&
      same(LocalityID, P52) &&
      same(BuildingID, P53) &&
      same(FloorID, P54 ?? FloorID) &&
      same(SpotID, P55 ?? SpotID),
  );
  if (!place || P55 !== null) return place;
  // Without a spot the place found is only an example, so it is reduced to its building. The floor
  // is put back if the record named one.
  return { ...wholeBuilding(place), ...(P54 !== null && { FloorID: place.FloorID, FloorName: place.FloorName }) };
}

/** A ticket becomes a breakdown work order, which waits at the help desk until somebody takes it. */
function registerTicket(call: Call) {
  const { organisation, person, slots: record } = call;
  checkRecord(record, call);
  // Settled before the order is created, so that a refusal leaves no order behind.
  const place = placeOf(record);
  if (!place) return notSaved('The building, floor and spot do not belong together');
  const asset = assetById(organisation, record.P69);
  const order = reportBreakdowns(organisation, helpDesk, 1)[0]!;
  // These ids are reserved for work orders that a colleague takes first.
  while (isTakenElsewhere(order) || isFinishedElsewhere(order)) order.id += 1;
  // The columns that an asset would fill, set to null, so that the order keeps no asset data from
  // its creation.
  const noAsset = Object.fromEntries(Object.keys(assetColumns(register[0]!)).map((column) => [column, null]));
  // Has to follow the choice of the id: if that moved from 4433 to 4434, the complaint number must
  // end in 004434 too. Later values win, so the place replaces that of the asset, and the division
  // and discipline of the form replace the asset's.
  Object.assign(order.columns, asset ? assetColumns(asset) : noAsset, place, {
    ComplaintIDPK: order.id,
    ComplaintNo: String(order.columns.ComplaintNo).replace(/\d+$/, String(order.id).padStart(6, '0')),
    ComplainerName: person?.name,
    MobNo: null,
    CCMWoTypeID: Number(record.P65),
    CCMComplaintTypeName: find(complaintTypes, 'CCMComplaintTypeIDPK', record.P66)?.CCMComplaintTypeName ?? null,
    ServiceTypeName: find(serviceTypes, 'ServiceTypeIDPK', record.P62)?.ServiceTypeName ?? null,
    ComplaintNatureName: find(natures, 'ComplaintNatureIDPK', record.P60)?.ComplaintNatureName ?? record.P15,
    DivisionName: find(divisionRows, 'DivisionIDPK', record.P57)?.DivisionName ?? null,
    DisciplineName: find(disciplineRows, 'DisciplineIDPK', record.P58)?.DisciplineName ?? null,
    PriorityName: find(priorityRows, 'PriorityIDPK', record.P56)?.PriorityName ?? null,
    RequestDetailsDesc: record.P8,
    ReAssignRemarks: null,
    SLACCMStartDateTime: deadline(record.P23),
    SLACCMEndDateTime: deadline(record.P24),
    SLABDMEndDateTime: deadline(record.P26),
  });
  // Keyed by the final id as text. A contract without an entry in `flowByContract` gets `none`.
  approvals(organisation).ticketFlows.set(String(order.id), flowByContract[place.ContractID] ?? 'none');
  ticketsOf(organisation).push({ id: order.id, record });
  return saved(order.id);
}

export const tickets: Module = {
  writes: ['TAVROEMPINSERT'],
  queries: {
    TAVROEMPINSERT: ({ p1, p2, p6 }, { organisation, person }) => {
      // p1 holds the user id, while the order stores the employee id, so the two must not be mixed
      // up below.
      if (!person || !same(p1, person.id) || p6 !== '') throw new BadRequest('A user assigns a complaint to their own user id');
      const order = findWorkOrder(organisation, p2);
      if (!order) return refused('There is no such complaint');
      if (order.analysis.employeeId === helpDesk) life.forward(order.analysis, person.employeeId);
      // Decided by who holds the order now, so a repeated request from the same user succeeds
      // again, while one from somebody else is refused.
      return order.analysis.employeeId === person.employeeId ? rows([]) : refused('The complaint is already assigned');
    },
  },
  paths: { 'FP290S1/': { headers: 'token', slots: 77, answer: registerTicket } },
};
