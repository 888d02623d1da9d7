import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

import { sortJobs } from './jobOrder';
import { actionByStatus, actionOnAssigned } from './jobStatus';

const jobWith = (columns: Partial<HousekeepingJobRecord>) => columns as HousekeepingJobRecord;

test.each([
  ['numbers by value', ['10', 2, '11', '-1', '2.5'], ['-1', 2, '2.5', '10', '11']],
  ['texts by collation', ['A2', 'b', 'A10', 'C'], ['A10', 'A2', 'b', 'C']],
  ['numbers, then texts, then empty values', [null, 'Ground', '10', '1st', '', '9'], ['9', '10', '1st', 'Ground', null, '']],
])('sorts %s', (_, floors, sorted) => {
  const jobs = floors.map((FloorName) => jobWith({ FloorName }));
  expect(sortJobs(jobs, 'Floor').map(({ FloorName }) => FloorName)).toEqual(sorted);
});

test.each([
  ['1', 'Closed', undefined, undefined],
  [2, 'Open', 'start', 'start'],
  ['3', 'Upcoming', 'countdown', 'countdown'],
  ['4', 'Over Due', 'start', 'start'],
  ['2', 'WORK IN PROGRESS', 'start', 'resume'],
  ['5', 'StandBy', undefined, 'resume'],
  ['2', 'Standby', 'start', 'start'],
  ['1', 'Standby', undefined, undefined],
  [null, null, undefined, undefined],
])('a tap on status %s, "%s": %s in the schedule, %s in the assigned list', (PPMStatusNo, PPMStatus, inSchedule, inAssigned) => {
  const job = jobWith({ PPMStatusNo, PPMStatus });
  expect([actionByStatus(job), actionOnAssigned(job)]).toEqual([inSchedule, inAssigned]);
});
