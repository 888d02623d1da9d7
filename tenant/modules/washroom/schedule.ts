import { rows } from '../../answers';
import { formatDateTime } from '../../dates';
import { checkLayout, slotTests, type Layout } from '../../layout';
import { BadRequest, type Call, type Module, type Query, type Slot } from '../../module';
import type { Organisation } from '../../organisation';
import { paged } from '../../select';
import { lineRows } from '../scheduled/lineRows';
import { linesOf } from '../scheduled/lines';
import { washroomJobs, type WashroomJob } from './data';

const path = 'TavroCommonSelectHouseKeeping_API/';
const { id, text } = slotTests;
/** An open job counts as missed this long after its time. */
const gracePeriod = 60 * 60_000;

function statusOf({ step, due }: WashroomJob): [number: string, status: string, stage: string] {
  if (step === 'closed') return ['1', 'Closed', 'Completed'];
  if (step === 'working') return ['2', 'Work in Progress', 'Work in Progress'];
  if (step === 'standby') return ['5', 'Standby', 'Standby'];
  const late = Date.now() - due.getTime();
  return late < 0 ? ['3', 'Upcoming', 'Assigned'] : late < gracePeriod ? ['2', 'Open', 'Assigned'] : ['4', 'Over Due', 'Assigned'];
}

export const numberOf = (job: WashroomJob): string => `WR-${String(job.due.getFullYear()).slice(2)}-${job.id}`;

function jobRow(job: WashroomJob, { people }: Organisation) {
  const [number, PPMStatus, PPMStageName] = statusOf(job);
  const { position, ...spot } = job.spot;
  return {
    ...spot,
    PPMSSCreationWorkOrderIDPK: job.id,
    SSCreWorkOrder: numberOf(job),
    SSCreWoDateTime: formatDateTime(job.due),
    // The service sends ids as numbers or as texts.
    PPMStatusNo: job.id % 2 === 0 ? Number(number) : number,
    PPMStatus,
    PPMStageName,
    PPMSSTechAddOnIDPK: job.recordId,
    SpotLatitude: position?.[0] ?? null,
    SpotLongitude: position?.[1] ?? null,
    DisciplineName: job.discipline,
    AssignedTo: people.find(({ employeeId }) => employeeId === job.employeeId)?.name ?? null,
    EmployeeID: job.employeeId || null,
  };
}

type Selection = (organisation: Organisation, employee: Slot) => readonly WashroomJob[];
const everybodys: Selection = washroomJobs;
const own: Selection = (organisation, employee) => washroomJobs(organisation).filter(({ employeeId }) => String(employeeId) === employee);

/** A query whose unnamed parameters must be null. */
function query(size: number, used: Layout, answer: Query): Query {
  const unused = Object.fromEntries(Array.from({ length: 10 }, (_, index) => [`p${index + 1}`, null]));
  return (slots, call) => {
    checkLayout(call, slots, { ...unused, ...used, page: 1, size, group: id, user: id });
    return answer(slots, call);
  };
}

const counts = (select: Selection) =>
  query(500, { p1: id }, ({ p1 }, { organisation }) => {
    const numbers = select(organisation, p1).map((job) => statusOf(job)[0]);
    const [ClosedCount, OpenCount, UpComingCount, MissedCount] = ['1', '2', '3', '4'].map((one) => numbers.filter((n) => n === one).length);
    return rows([{ TotalCount: numbers.length, ClosedCount, OpenCount, UpComingCount, MissedCount }]);
  });

const nextJob = query(10, { p1: id }, ({ p1 }, { organisation }) =>
  rows(
    own(organisation, p1)
      .filter((job) => statusOf(job)[0] === '3')
      .sort((one, other) => one.due.getTime() - other.due.getTime())
      .slice(0, 1)
      .map(({ due, spot, discipline }) => ({ NextJob: formatDateTime(due), BuildingName: spot.BuildingName, DisciplineName: discipline })),
  ),
);

const list = (select: Selection) =>
  query(500, { p1: id, p6: '' }, (slots, { organisation }) =>
    paged(
      select(organisation, slots.p1).map((job) => jobRow(job, organisation)),
      slots,
    ),
  );

function findJob({ organisation }: Call, matches: (job: WashroomJob) => boolean): WashroomJob {
  const job = washroomJobs(organisation).find(matches);
  if (!job) throw new BadRequest('No such washroom job');
  return job;
}

const commonInstructions = ['Wear gloves and a face mask', 'Put out the wet floor sign before you begin', 'Never mix cleaning chemicals'];
const furtherInstructions: Record<string, readonly string[]> = {
  'Deep cleaning': [
    'Close the washroom to visitors',
    'Keep the extract fan running while the descaler acts, and rinse it off within ten minutes',
  ],
  Disinfection: ['Use the red cloths for toilets only', 'Put used cloths into the clinical waste bag'],
};

const instructions = query(500, { p6: text }, ({ p6 }, call) => {
  const { discipline } = findJob(call, (job) => numberOf(job) === p6);
  return rows([...commonInstructions, ...(furtherInstructions[discipline] ?? [])].map((InstructionHeading) => ({ InstructionHeading })));
});

const checklist = query(100, { p1: id }, (slots, call) => {
  const job = findJob(call, (one) => one.id === Number(slots.p1));
  const lines = linesOf(job).map((line) => lineRows.houseKeeping(line, job));
  return paged(
    lines.map((row) => ({ ...row, CheckStatusName: row.PPMCheckStatusID === 1 ? 'Done' : 'NOT ATTENDED' })),
    slots,
  );
});

/** The janitor's counts, lists and checklists. Starting and saving a job are the house-keeping requests. */
export const washroomSchedule: Module = {
  positionalQueries: ['HOUSEKEEPINGTODAYCOUNTDEATILS', 'HOUSEKEEPINGASSIGNTOMECOUNTDEATILS', 'PPMSSNEXTJOB'],
  queries: {
    [`${path}HOUSEKEEPINGTODAYCOUNTDEATILS`]: counts(everybodys),
    [`${path}HOUSEKEEPINGASSIGNTOMECOUNTDEATILS`]: counts(own),
    [`${path}PPMSSNEXTJOB`]: nextJob,
    [`${path}TSPPMSSCREATIONTECHTODAYALLDETAILS`]: list(everybodys),
    [`${path}TSPPMSSASSIGNEDTOMEDETAILS`]: list(own),
    [`${path}TSPPMSSINSTRUCATIONDETAILS`]: instructions,
    [`${path}PPMSSWorkOrderDetailID`]: checklist,
  },
};
