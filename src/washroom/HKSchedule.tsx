/*
 * One request fills two store fields, the full list and the janitor's own part of it, and the
 * switch picks which of them is shown, sorted and counted. Flipping the switch therefore needs no
 * new request.
 */
import { useState } from 'react';

import { goBack } from '@/shell/navigation';
import { cdispatch, getState, useFields } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';

import { recordJobInProgress } from './jobInProgress';
import { JobList } from './lists/JobList';
import { sortJobs, type SortChoice } from './lists/jobOrder';
import { actionByStatus } from './lists/jobStatus';
import { ListPage } from './lists/ListPage';
import { useJobs } from './lists/useJobs';
import { allJobs } from './requests';

/**
 * Reads the employee from the store at each call, so it does not hold on to an earlier user's id.
 */
const isOwn = (job: HousekeepingJobRecord) => sameId(job.EmployeeID, getState().EmployeeId);

/** Today's jobs of all staff. Only the janitor's own can be started. */
export function HKSchedule() {
  const [onlyOwn, setOnlyOwn] = useState(false);
  const [sort, setSort] = useState<SortChoice>('Spot');
  // The field name drives both the subscription below and the target of a sort, which keeps the
  // two on the same list.
  const field = onlyOwn ? 'HKAssigned_to_Medata' : 'HKScheduledWOData';
  const { [field]: rows } = useFields(field);

  const jobs = useJobs(allJobs, (all) => {
    const own = all.filter(isOwn);
    cdispatch({ type: 'HKScheduledWOData', payload: all });
    cdispatch({ type: 'HKAssigned_to_Medata', payload: own });
    // Only own jobs are passed on, so a colleague's job in progress is not recorded as the
    // janitor's.
    return recordJobInProgress(own);
  });

  const SortHKJobs = (choice: SortChoice) => {
    setSort(choice);
    const all = getState().HKScheduledWOData;
    // Starts from the full list and filters it again if the switch is on. Only the shown field is
    // written, so sorting the own jobs leaves the full list whole.
    cdispatch({ type: field, payload: sortJobs(onlyOwn ? all.filter(isOwn) : all, choice) });
  };

  return (
    <ListPage title="Today's Schedule" sort={sort} onSort={SortHKJobs} onBackKey={goBack}>
      <JobList
        route="HKSchedule"
        rows={rows}
        jobs={jobs}
        sort={sort}
        countField={onlyOwn ? 'HKAssignToMeWOCount' : 'HKTodayWOCount'}
        actionOf={(job) => (isOwn(job) ? actionByStatus(job) : undefined)}
      >
        <SwitchRow label="Assigned to Me" value={onlyOwn} onChange={setOnlyOwn} />
      </JobList>
    </ListPage>
  );
}
