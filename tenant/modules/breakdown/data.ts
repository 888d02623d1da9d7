import { dayFromToday, formatDateTime } from '../../dates';
import type { Slots } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';
import { assetColumns, divisions, register } from '../assets/data';
import { places, wholeBuilding } from '../places/data';

/** A breakdown is first analysed, then the repair is executed. */
export type Stage = 'analysis' | 'execution';

/** The progress of a stage. */
export type Step = 'assigned' | 'accepted' | 'working' | 'standby' | 'closed';

export type StageWork = {
  step: Step;
  employeeId: number;
  /** The stage record, created when the work starts. */
  recordId: number | null;
  /** The slots of its last save (form 700 or 701). */
  record?: Slots;
};

/** A breakdown work order. `columns` holds the fixed columns and what the stages have saved. */
export type WorkOrder = { id: number; columns: Slots; analysis: StageWork; execution?: StageWork };

/** The stage codes as the app knows them. A work order on standby can be started again at once. */
const codes: Record<Stage, Record<Step, number>> = {
  analysis: { assigned: 28, accepted: 30, working: 29, standby: 30, closed: 6 },
  execution: { assigned: 11, accepted: 13, working: 12, standby: 13, closed: 14 },
};

const statusTexts: Record<Step, string> = {
  assigned: 'Open',
  accepted: 'Open',
  working: 'In Progress',
  standby: 'Stand By',
  closed: 'Closed',
};

const complaints = [
  { nature: 'Water leakage', division: divisions.water, text: 'Water on the floor, the seal seems worn. Please bring the mobile pump.' },
  { nature: 'Not cooling', division: divisions.hvac, text: 'Rooms above 27 degrees since the early morning, several tenants have called.' },
  {
    nature: 'Power failure',
    division: divisions.electrical,
    text: 'Half of the sockets are dead. The breaker trips again when it is reset.',
  },
  { nature: 'Abnormal noise', division: divisions.hvac, text: 'Grinding noise when it starts' },
  { nature: 'Lift stopped between floors', division: divisions.lifts, text: 'Nobody inside. Door open on level 3, barrier in place.' },
  { nature: 'False alarm', division: divisions.fire, text: 'Detector in the corridor, third time this week' },
  { nature: 'Blocked drain, bad smell', division: divisions.water, text: null },
];
const priorities = ['High', 'Medium', 'Low', 'Emergency - Life Safety'];
const callers = [
  { ComplainerName: 'Meera Nair', MobNo: '9845011276', ContactNo: '9845011276', Email: 'meera.nair@northgate.example.com' },
  { ComplainerName: 'Reception desk, Tower A', MobNo: '0', ContactNo: '08041230000', Email: 'reception.a@northgate.example.com' },
  { ComplainerName: 'Dr. Konstantin von Aschenbrenner-Okonkwo', MobNo: '00971501234567', ContactNo: '00971501234567', Email: null },
  { ComplainerName: 'Security', MobNo: null, ContactNo: null, Email: null },
];

const pick = <Item>(items: readonly Item[], turn: number): Item => items[turn % items.length] as Item;
const hours = 3_600_000;

type Start = { employeeId: number; reported: Date; analysis: Step; execution?: Step };

/** Creates a work order; its values are derived from its id. */
function workOrder(id: number, { employeeId, reported, analysis, execution }: Start): WorkOrder {
  const asset = id % 3 === 0 ? undefined : pick(register, id * 5);
  const complaint = complaints.find(({ division }) => division === asset?.DivisionName) ?? pick(complaints, id);
  // Some complaints name a building and no spot.
  const place = id % 5 === 0 ? wholeBuilding(pick(places, id * 37)) : pick(places, id * 37);
  const later = (time: number) => formatDateTime(new Date(reported.getTime() + time * hours));
  const begun = (step: Step, record: number): StageWork => ({
    step,
    employeeId,
    recordId: step === 'assigned' || step === 'accepted' ? null : record,
  });
  const columns: Slots = {
    ComplaintIDPK: id,
    ComplaintNo: `BDM/${String(reported.getFullYear()).slice(2)}/${String(id).padStart(6, '0')}`,
    ComplainedDateTime: formatDateTime(reported),
    SLACCMStartDateTime: later(4),
    SLACCMEndDateTime: later(8),
    SLABDMEndDateTime: later(48),
    ...(asset ? assetColumns(asset) : { ...place, DivisionName: complaint.division, DisciplineName: 'General' }),
    PriorityName: pick(priorities, id + Math.floor(id / 4)),
    ServiceTypeName: 'Corrective',
    ...pick(callers, id),
    ComplaintNatureName: complaint.nature,
    CCMComplaintTypeName: asset ? 'Asset' : 'General',
    CCMWoTypeID: asset ? 2 : 1,
    RequestDetailsDesc: complaint.text,
    ReAssignRemarks: id % 11 === 0 ? 'Second visit, the seal is in the van.' : null,
    // Ids come as numbers in some rows and as texts in others.
    AssetID: asset && id % 2 === 0 ? String(asset.AssetIDPK) : (asset?.AssetIDPK ?? null),
    FilePath: null,
    MediaOption: pick(['Both', 'Camera', 'Gallery', null], id),
    OccupantDetails: id % 5 === 0,
    IsAllmain: 0,
  };
  // Old work orders lack columns that were added to the service later.
  if (id % 13 === 0) for (const column of ['SpotCode', 'PriorityName', 'MediaOption']) delete columns[column];
  return { id, columns, analysis: begun(analysis, 70_000 + id), ...(execution && { execution: begun(execution, 90_000 + id) }) };
}

/** A technician's initial number of work orders, by state. */
type Load = { today: number; pending: number; standby: number; repairs: number; closed: number; working?: boolean };

const loads: Record<string, Load> = {
  ravi: { today: 14, pending: 98, standby: 16, repairs: 23, closed: 281 },
  meera: { today: 6, pending: 21, standby: 3, repairs: 12, closed: 64, working: true },
  tomasz: { today: 0, pending: 3, standby: 0, repairs: 0, closed: 9 },
  ines: { today: 2, pending: 11, standby: 1, repairs: 4, closed: 37 },
};

function startsOf(employeeId: number, { today, pending, standby, repairs, closed, working = false }: Load): Start[] {
  const several = (count: number, start: (turn: number) => Omit<Start, 'employeeId'>) =>
    Array.from({ length: count }, (_, turn) => ({ employeeId, ...start(turn) }));
  const waiting = (turn: number): Step => (working && turn === 0 ? 'working' : turn % 4 === 3 ? 'accepted' : 'assigned');
  const day = (days: number, turn: number) => dayFromToday(days, turn % 24, (turn * 7) % 60);
  return [
    ...several(today, (turn) => ({ reported: day(0, turn % 7), analysis: waiting(turn + 1) })),
    ...several(pending, (turn) => ({ reported: day(-1 - Math.floor(turn / 6), turn), analysis: waiting(turn) })),
    ...several(standby, (turn) => ({ reported: day(-3 - turn, turn), analysis: 'standby' })),
    ...several(repairs, (turn) => ({
      reported: day(-Math.floor(turn / 4), turn % 7),
      analysis: 'closed',
      execution: turn % 4 === 1 ? 'standby' : waiting(turn),
    })),
    // Every ninth was solved while it was analysed.
    ...several(closed, (turn) => ({
      reported: day(-8 - turn, turn),
      analysis: 'closed',
      execution: turn % 9 === 0 ? undefined : 'closed',
    })),
  ];
}

const firstWorkOrders = ({ people }: Organisation): WorkOrder[] =>
  people
    .flatMap(({ login, employeeId }) => (loads[login] ? startsOf(employeeId, loads[login]) : []))
    .sort((one, other) => one.reported.getTime() - other.reported.getTime())
    .map((start, turn) => workOrder(4001 + turn, start));

/** An organisation's work orders, oldest first. */
export const workOrders = perOrganisation(firstWorkOrders);

export const findWorkOrder = (organisation: Organisation, id: unknown): WorkOrder | undefined =>
  workOrders(organisation).find((order) => String(order.id) === String(id));

/** Creates new breakdowns for a technician, as the help desk would. */
export function reportBreakdowns(organisation: Organisation, employeeId: number, count: number): WorkOrder[] {
  const all = workOrders(organisation);
  const last = Math.max(0, ...all.map(({ id }) => id));
  const added = Array.from({ length: count }, (_, turn) =>
    workOrder(last + 1 + turn, { employeeId, reported: new Date(), analysis: 'assigned' }),
  );
  all.push(...added);
  return added;
}

/** A work order's row in the lists of a stage. */
export function rowOf({ id, columns, analysis, execution }: WorkOrder, stage: Stage): Slots {
  const step = (stage === 'analysis' ? analysis : (execution ?? analysis)).step;
  const code = codes[stage][step];
  return {
    ...columns,
    CCMStageID: id % 2 === 0 ? code : String(code),
    WOStatus: statusTexts[step],
    CCMComplaintsAnaAddOnID: analysis.recordId,
    CCMComplaintsExecuAddOnIDPK: execution?.recordId ?? null,
  };
}

/** The work orders that a technician has in a stage, the newest first, at one of the steps. */
export const workOf = (organisation: Organisation, employeeId: unknown, stage: Stage, steps: readonly Step[]): WorkOrder[] =>
  workOrders(organisation)
    .filter((order) => {
      const work = order[stage];
      return work && String(work.employeeId) === String(employeeId) && steps.includes(work.step);
    })
    .reverse();

export const openSteps: readonly Step[] = ['assigned', 'accepted', 'working'];
