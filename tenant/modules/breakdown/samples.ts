/*
 * Builds the work orders that an organisation starts out with, deriving their contents from ids
 * and positions instead of chance. `firstWorkOrders` turns the loads of the known logins into
 * starts, sorts them by report time, marks the ordinary ones and only then numbers and fills them.
 * The marking has to come before the filling, because `details` gives ordinary orders complete
 * columns and the others odd cases, such as missing phone numbers, ids as text or absent columns.
 */
import { dayFromToday, formatDateTime } from '../../dates';
import type { Slots } from '../../module';
import type { Organisation } from '../../organisation';
import { assetColumns, assetOf, divisions, register } from '../assets/data';
import { places, wholeBuilding } from '../places/data';
import type { StageWork, Step, WorkOrder } from './workOrder';

/**
 * A division that occurs in the register needs an entry here, and one that occurs among the
 * ordinary assets needs an entry with a text. Otherwise `details` picks from an empty list and
 * fails when it reads the nature.
 */
const complaints = [
  {
    nature: 'Water leakage',
    observation: 'Water leaking from the seal',
    division: divisions.water,
    text: 'Water on the floor, the seal seems worn. Please bring the mobile pump.',
  },
  {
    nature: 'Not cooling',
    observation: 'Unit not cooling',
    division: divisions.hvac,
    text: 'Rooms above 27 degrees since the early morning, several tenants have called.',
  },
  {
    nature: 'Power failure',
    observation: 'Breaker trips on reset',
    division: divisions.electrical,
    text: 'Half of the sockets are dead. The breaker trips again when it is reset.',
  },
  {
    nature: 'Abnormal noise',
    observation: 'Abnormal noise and vibration',
    division: divisions.hvac,
    text: 'Grinding noise when it starts',
  },
  {
    nature: 'Lift stopped between floors',
    observation: 'Door does not close',
    division: divisions.lifts,
    text: 'Nobody inside. Door open on level 3, barrier in place.',
  },
  {
    nature: 'False alarm',
    observation: 'Detector in alarm without smoke',
    division: divisions.fire,
    text: 'Detector in the corridor, third time this week',
  },
  { nature: 'Blocked drain, bad smell', observation: 'Drain blocked', division: divisions.water, text: null },
];
/**
 * The emergency has to stay last, because ordinary orders use only the first three.
 */
const priorities = ['High', 'Medium', 'Low', 'Emergency - Life Safety'];
const callers = [
  { ComplainerName: 'Meera Nair', MobNo: '9845011276', ContactNo: '9845011276', Email: 'meera.nair@northgate.example.com' },
  { ComplainerName: 'Reception desk, Tower A', MobNo: '0', ContactNo: '08041230000', Email: 'reception.a@northgate.example.com' },
  { ComplainerName: 'Dr. Konstantin von Aschenbrenner-Okonkwo', MobNo: '00971501234567', ContactNo: '00971501234567', Email: null },
  { ComplainerName: 'Security', MobNo: null, ContactNo: null, Email: null },
];

const ordinaryCallers = [
  { ComplainerName: 'Priya Menon', MobNo: '9845022381', ContactNo: '9845022381', Email: 'priya.menon@northgate.example.com' },
  { ComplainerName: 'Daniel Fischer', MobNo: '9845037710', ContactNo: '9845037710', Email: 'daniel.fischer@northgate.example.com' },
];
const ordinaryAssets = ['NBP-CHWP-002', 'NBP-AHU-014', 'NBP-LIFT-03', 'NBP-BP-001', 'NBP-LVP-001', 'NBP-CT-001', 'NBP-FP-001'].map(assetOf);
const ordinaryPlaces = places.filter(({ BuildingCode }) => BuildingCode === 'NBP-A');

/** What was entered before the standby, for the work orders that start out on standby. */
const savedAnalysis = (observation: string): Slots => ({
  Observation: observation,
  CCMObservName: observation,
  RootCause: 'Normal wear and tear',
  CCMRootCauseIDPK: 1,
  CCMConOnArrivalName: 'Running with the fault',
  IsAnaliyseClosed: true,
  StandByRemarks: 'Waiting for access to the room',
});
const savedExecution: Slots = {
  CorrectiveAction: 'Replaced',
  CCMActionCdName: 'Replaced',
  BDMEmpRemarks: 'Worn part removed and the new one ordered',
  StandByRemarks: 'Waiting for the spare part',
};

/**
 * The turn wraps around: turn 9 of 7 items gives index 2. An empty list gives undefined in spite
 * of the cast.
 */
const pick = <Item>(items: readonly Item[], turn: number): Item => items[turn % items.length] as Item;
const hours = 3_600_000;

type Start = { employeeId: number; reported: Date; analysis: Step; execution?: Step; ordinary?: boolean };

/** The columns in which an ordinary work order is complete and the others vary. */
function details(id: number, ordinary: boolean) {
  // Orders whose id is divisible by 3 have no asset and become general complaints.
  const asset = id % 3 === 0 ? undefined : ordinary ? pick(ordinaryAssets, id) : pick(register, id * 5);
  const ofDivision = complaints.filter(({ division }) => division === asset?.DivisionName);
  const fitting = (asset ? ofDivision : complaints).filter(({ text }) => text || !ordinary);
  // Orders without an asset have ids divisible by 3, so the id itself would reach only two of the
  // six ordinary complaints. Divided by 3 it reaches them all: ordinary order 4002 gives 1334 % 6
  // = 2, the power failure.
  const complaint = pick(fitting, Math.floor(id / 3));
  const spot = pick(ordinary ? ordinaryPlaces : places, id * 37);
  // Some complaints name a building and no spot.
  const place = id % 5 === 0 && !ordinary ? wholeBuilding(spot) : spot;
  // Entries further down win over the spread ones, as `AssetID` does. The quarter of the id added
  // for the priority keeps a caller from being tied to one priority: if not ordinary, orders 4001
  // and 4005 share the caller at index 1 but get the priorities at 5001 % 4 = 1 and 5006 % 4 = 2.
  const columns: Slots = {
    ...(asset ? assetColumns(asset) : { ...place, DivisionName: complaint.division, DisciplineName: 'General' }),
    PriorityName: pick(ordinary ? priorities.slice(0, 3) : priorities, id + Math.floor(id / 4)),
    ...pick(ordinary ? ordinaryCallers : callers, id),
    ComplaintNatureName: complaint.nature,
    CCMComplaintTypeName: asset ? 'Asset' : 'General',
    CCMWoTypeID: asset ? 2 : 1,
    RequestDetailsDesc: complaint.text,
    ReAssignRemarks: id % 11 === 0 && !ordinary ? 'Second visit, the seal is in the van.' : null,
    // Ids come as numbers in some rows and as texts in others.
    AssetID: asset && id % 2 === 0 ? String(asset.AssetIDPK) : (asset?.AssetIDPK ?? null),
    MediaOption: ordinary ? 'Both' : pick(['Both', 'Camera', 'Gallery', null], id),
    OccupantDetails: ordinary || id % 5 === 0,
  };
  // Old work orders lack columns that were added to the service later.
  if (id % 13 === 0 && !ordinary) for (const column of ['SpotCode', 'PriorityName', 'MediaOption']) delete columns[column];
  return { columns, observation: complaint.observation };
}

/** Creates a work order; its values are derived from its id. */
export function workOrder(id: number, { employeeId, reported, analysis, execution, ordinary = false }: Start): WorkOrder {
  const later = (time: number) => formatDateTime(new Date(reported.getTime() + time * hours));
  // A stage has a record id only once work on it has begun. The null of an assigned or accepted
  // stage is what lets a claim tell a first start from a repeated one.
  const begun = (step: Step, record: number): StageWork => ({
    step,
    employeeId,
    recordId: step === 'assigned' || step === 'accepted' ? null : record,
  });
  const { columns: varying, observation } = details(id, ordinary);
  // The spreads go from general to specific, so what was saved at a standby comes last and wins. A
  // condition that does not hold spreads nothing. The number of order 4001 ends in 004001.
  const columns: Slots = {
    ComplaintIDPK: id,
    ComplaintNo: `BDM/${String(reported.getFullYear()).slice(2)}/${String(id).padStart(6, '0')}`,
    ComplainedDateTime: formatDateTime(reported),
    SLACCMStartDateTime: later(4),
    SLACCMEndDateTime: later(8),
    SLABDMEndDateTime: later(48),
    ServiceTypeName: 'Corrective',
    FilePath: null,
    IsAllmain: 0,
    ...varying,
    ...(analysis === 'standby' && savedAnalysis(observation)),
    ...(execution === 'standby' && savedExecution),
  };
  // The offsets keep the records of the two stages apart: order 4001 has 74001 for its analysis
  // and 94001 for its execution. Without an execution the property is left out.
  const stages = { analysis: begun(analysis, 70_000 + id), ...(execution && { execution: begun(execution, 90_000 + id) }) };
  return { id, ordinary, reported, observation, columns, ...stages };
}

/** A technician's initial number of work orders, by state. */
type Load = { today: number; pending: number; standby: number; repairs: number; closed: number; working?: boolean };

/**
 * The keys are logins. A person without an entry starts with no work orders.
 */
const loads: Record<string, Load> = {
  ravi: { today: 14, pending: 98, standby: 16, repairs: 23, closed: 281 },
  meera: { today: 6, pending: 21, standby: 3, repairs: 12, closed: 64, working: true },
  tomasz: { today: 0, pending: 3, standby: 0, repairs: 0, closed: 9 },
  ines: { today: 2, pending: 11, standby: 1, repairs: 4, closed: 37 },
};

function startsOf(employeeId: number, { today, pending, standby, repairs, closed, working = false }: Load): Start[] {
  const several = (count: number, start: (turn: number) => Omit<Start, 'employeeId'>) =>
    Array.from({ length: count }, (_, turn) => ({ employeeId, ...start(turn) }));
  // Only turn 0 can be the work in progress. Today's list passes turn + 1 and so never contains
  // it, but the pending list and the repairs both start at 0, so a working technician has one
  // analysis and one execution under way.
  const waiting = (turn: number): Step => (working && turn === 0 ? 'working' : turn % 4 === 3 ? 'accepted' : 'assigned');
  // Spreads the reports over the day: turn 30 falls on hour 30 % 24 = 6 and minute 210 % 60 = 30.
  const day = (days: number, turn: number) => dayFromToday(days, turn % 24, (turn * 7) % 60);
  // Lists that pass `turn % 7` keep to the hours 0 to 6. Pending orders go back from yesterday at
  // six a day and repairs from today at three a day, while standby and closed ones go back one a
  // day, from three and eight days ago.
  return [
    ...several(today, (turn) => ({ reported: day(0, turn % 7), analysis: waiting(turn + 1) })),
    ...several(pending, (turn) => ({ reported: day(-1 - Math.floor(turn / 6), turn), analysis: waiting(turn) })),
    ...several(standby, (turn) => ({ reported: day(-3 - turn, turn), analysis: 'standby' })),
    ...several(repairs, (turn) => ({
      reported: day(-Math.floor(turn / 3), turn % 7),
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

const ordinaryPerList = 6;

/** Marks the newest work orders of every list as ordinary. The open lists are split into today and earlier. */
function markOrdinary(oldestFirst: readonly Start[]): void {
  const counts = new Map<string, number>();
  const today = dayFromToday(0, 0);
  // Copied first, because `reverse` works in place and the caller still has to number the starts
  // oldest first.
  for (const start of [...oldestFirst].reverse()) {
    for (const stage of ['analysis', 'execution'] as const) {
      const step = start[stage];
      if (!step) continue;
      // Assigned, accepted and working stages share the open lists. Their key ends in true for a
      // report of today and in false for an earlier one, as in `7 analysis true`.
      const list = `${start.employeeId} ${stage} ${step === 'standby' || step === 'closed' ? step : start.reported >= today}`;
      const position = counts.get(list) ?? 0;
      counts.set(list, position + 1);
      // A place among the first six of one list is enough. An order that is already marked still
      // counts in the list of its other stage.
      if (position < ordinaryPerList) start.ordinary = true;
    }
  }
}

export function firstWorkOrders({ people }: Organisation): WorkOrder[] {
  const starts = people
    .flatMap(({ login, employeeId }) => (loads[login] ? startsOf(employeeId, loads[login]) : []))
    .sort((one, other) => one.reported.getTime() - other.reported.getTime());
  markOrdinary(starts);
  // Ids follow the report time, so the oldest order is 4001 and a higher id never has an earlier
  // report.
  return starts.map((start, turn) => workOrder(4001 + turn, start));
}
