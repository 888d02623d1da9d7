/*
 * Builds the sample washroom work orders and keeps them in memory, one list per organisation. The
 * day tables give a place, an offset in minutes and a discipline; firstJobs turns them into full
 * jobs with ids, due times and checklist lines. perOrganisation runs it at the first call for an
 * organisation and returns the same array afterwards, so a change to a job stays visible to later
 * requests. The due times are fixed at that first call and don't move with the clock.
 */
import { perOrganisation, type Organisation } from '../../organisation';
import type { Line, PlannedOrder } from '../scheduled/data';

/**
 * The schedule spreads these fields, apart from `position`, into its response rows, so their names
 * are part of the answer. `position` holds latitude, then longitude, as texts; without it both are
 * sent as null.
 */
type Spot = { SpotCode: string; SpotName: string; FloorName: string; BuildingName: string; position?: readonly [string, string] };

const spot = (SpotCode: string, SpotName: string, FloorName: string, BuildingName: string, position?: Spot['position']): Spot => ({
  SpotCode,
  SpotName,
  FloorName,
  BuildingName,
  position,
});

const spots = {
  atriumGents: spot('WR-A-G1', 'Atrium washroom, gents', 'Ground', 'Tower A', ['25.277118', '55.300412']),
  atriumLadies: spot('WR-A-G2', 'Atrium washroom, ladies', 'Ground', 'Tower A', ['25.277131', '55.300455']),
  canteen: spot('WR-A-21', 'Canteen washroom', 'Level 2', 'Tower A', ['25.277190', '55.300388']),
  conference: spot('WR-A-41', 'Conference washroom', 'Level 4', 'Tower A', ['25.277064', '55.300371']),
  executive: spot('WR-A-91', 'Executive washroom', 'Level 9', 'Tower A', ['25.277102', '55.300430']),
  gym: spot('WR-B-11', 'Basement gym showers', 'Basement 1', 'Tower B, Central Plant', ['25.276301', '55.301877']),
  loadingBay: spot('WR-B-12', 'Loading bay washroom', 'Basement 1', 'Tower B, Central Plant', ['25.276255', '55.301940']),
  outpatients: spot('WR-H-G1', 'Outpatients washroom', 'Ground', 'Main Block'),
  visitors: spot('WR-H-21', 'Visitors washroom with baby changing room, east corridor', 'Level 2', 'Main Block'),
};

export const washroomSpots: readonly Spot[] = Object.values(spots);

const checkpoints: readonly [name: string, mandatory: boolean][] = [
  ['Clean and disinfect the toilets', true],
  ['Wipe the basins, taps and mirrors', false],
  ['Refill soap and paper', true],
  ['Empty the bins', false],
  ['Mop the floor and leave the wet floor sign out until it is dry', false],
];

/** An unanswered line has status 4. */
const linesFor = (jobId: number): Line[] =>
  checkpoints.map(([name, mandatory], index) => ({
    id: jobId * 1000 + index,
    checkpointId: 7500 + index,
    name,
    mandatory,
    min: null,
    max: null,
    status: 4,
    value: null,
    remarks: null,
    subLines: [],
  }));

/** A house-keeping work order that only the washroom schedule lists. `employeeId` is 0 while nobody is assigned. */
export type WashroomJob = PlannedOrder & { spot: Spot; discipline: string };

type Entry = [spot: Spot, dueInMinutes: number, discipline: string, state?: Partial<PlannedOrder>];

/**
 * The offsets choose the status that the schedule derives for open jobs: 45 is upcoming, -10 is
 * open, and -95 is overdue because it lies more than an hour back. Entries with a `step` of their
 * own keep that status whatever their time.
 */
const janitorsDay: readonly Entry[] = [
  [spots.atriumGents, -10, 'Routine cleaning'],
  [spots.atriumLadies, -5, 'Routine cleaning'],
  [spots.canteen, 45, 'Routine cleaning'],
  [spots.canteen, -200, 'Deep cleaning', { step: 'closed' }],
  [spots.conference, -95, 'Restocking'],
  [spots.executive, -240, 'Routine cleaning', { step: 'closed' }],
  [spots.gym, -130, 'Deep cleaning', { step: 'standby' }],
  [spots.loadingBay, -20, 'Routine cleaning', { trait: 'held' }],
  [spots.outpatients, -170, 'Disinfection', { step: 'closed' }],
  [spots.visitors, 150, 'Disinfection'],
];
const colleaguesDay: readonly Entry[] = [
  [spots.executive, -15, 'Restocking', { step: 'working' }],
  [spots.outpatients, 70, 'Disinfection'],
  [spots.visitors, -110, 'Routine cleaning', { step: 'closed' }],
];
const unassigned: readonly Entry[] = [[spots.gym, 210, 'Routine cleaning']];

function firstJobs({ people: [janitor, colleague] }: Organisation): WashroomJob[] {
  const now = new Date().setSeconds(0, 0);
  const days = [
    [janitor?.employeeId, janitorsDay],
    [colleague?.employeeId, colleaguesDay],
    [0, unassigned],
  ] as const;
  // An organisation with one person has no colleague, so that table is skipped. The check is for
  // undefined, since the 0 of the unassigned jobs must pass.
  return days
    .flatMap(([employeeId, entries]) => (employeeId === undefined ? [] : entries.map((entry) => [employeeId, ...entry] as const)))
    .map(([employeeId, place, dueInMinutes, discipline, state], turn) => {
      // Numbers run on across the tables. With two people, the fourth entry has turn 3, id 41004
      // and, being closed, record 541004. With one person, the unassigned job gets 41011 instead
      // of 41014.
      const id = 41_001 + turn;
      return {
        id,
        plan: 'houseKeeping',
        turn,
        asksOccupant: false,
        recordId: state?.step ? 500_000 + id : null,
        saved: {},
        lines: linesFor(id),
        employeeId,
        due: new Date(now + dueInMinutes * 60_000),
        step: 'open',
        spot: place,
        discipline,
        ...state,
      };
    });
}

/** Today's washroom jobs, scheduled around the time of their first use. */
export const washroomJobs = perOrganisation(firstJobs);
