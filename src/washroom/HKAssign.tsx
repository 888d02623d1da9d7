/*
 * Loads the assigned jobs into the store field `hkAssign` and lists them from there. A load
 * replaces the field and passes the same jobs on to `recordJobInProgress`; a sort rewrites the
 * field in the new order.
 */
import { useState } from 'react';

import { goBack } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

import { recordJobInProgress } from './jobInProgress';
import { JobList } from './lists/JobList';
import { sortJobs, type SortChoice } from './lists/jobOrder';
import { actionOnAssigned, hasStatusText, statusOf } from './lists/jobStatus';
import { ListPage } from './lists/ListPage';
import { useJobs } from './lists/useJobs';
import { assignedJobs } from './requests';

function cardOf(job: HousekeepingJobRecord) {
  // The closed and missed states win over the status text: a job whose text says 'in progress' but
  // whose state is 'missed' gets no blue card.
  const isUnderway = hasStatusText(job, 'in progress') && !['closed', 'missed'].includes(statusOf(job));
  return { isAssigned: true, color: isUnderway ? ('blue' as const) : undefined };
}

/** The jobs that the service assigns to the janitor. */
export function HKAssign() {
  const { hkAssign } = useFields('hkAssign');
  const [sort, setSort] = useState<SortChoice>('Spot');

  const jobs = useJobs(assignedJobs, (all) => {
    // The new rows are stored as they came, so the sort choice goes back to its initial value
    // instead of naming an order they no longer have.
    setSort('Spot');
    cdispatch({ type: 'hkAssign', payload: all });
    return recordJobInProgress(all);
  });

  const SortHKJobs = (choice: SortChoice) => {
    setSort(choice);
    cdispatch({ type: 'hkAssign', payload: sortJobs(hkAssign, choice) });
  };

  return (
    <ListPage title="Assigned to Me" sort={sort} onSort={SortHKJobs} onBackKey={goBack}>
      <JobList
        route="HKAssign"
        rows={hkAssign}
        jobs={jobs}
        sort={sort}
        countField="HKAssignToMeWOCount"
        actionOf={actionOnAssigned}
        cardOf={cardOf}
      />
    </ListPage>
  );
}
