/*
 * Fetches today's jobs, keeps those that match the scanned code and shows them from the store
 * field `HK_Scanned_WO`. A changed scan result empties that field and loads again, while a sort
 * only reorders what it holds. The cards offer instructions, which open in a sheet over the list.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { PagedList } from '@/shell/widgets/PagedList';

import { InstructionsSheet } from './InstructionsSheet';
import { JobCard } from './lists/JobCard';
import { sortJobs, type SortChoice } from './lists/jobOrder';
import { ListPage } from './lists/ListPage';
import { useJobs } from './lists/useJobs';
import { allJobs } from './requests';

/** The service has no query for a spot's jobs, so today's jobs are filtered by the spot's code or name. */
const isAtScannedSpot = ({ SpotCode, SpotName }: HousekeepingJobRecord) =>
  [SpotCode, SpotName].some((one) => sameId(one, getState().Scanresult));

/** Today's jobs at the spot whose code was scanned. They cannot be started from here. */
export function HK_Scan_WO() {
  const { HK_Scanned_WO, Scanresult } = useFields('HK_Scanned_WO', 'Scanresult');
  const [sort, setSort] = useState<SortChoice>('Spot');
  // Taken once per mount, so that all cards measure against the same moment, also after a reload.
  const [now] = useState(() => new Date());
  // The job whose instructions are open; undefined means that the sheet is closed.
  const [instructed, setInstructed] = useState<HousekeepingJobRecord>();

  const show = (payload: readonly HousekeepingJobRecord[]) => cdispatch({ type: 'HK_Scanned_WO', payload });
  // The filter runs when the answer arrives. With a scan result of 'A1', a job stays if either its
  // code or its name matches 'A1'.
  const { loading, failure, LoadHKJobs } = useJobs(allJobs, (all) => show(all.filter(isAtScannedSpot)));
  useWatch(['Scanresult'], () => {
    // Emptied before the load, or the previous spot's jobs would stand under the new spot's title
    // until the answer comes.
    show([]);
    return LoadHKJobs();
  });

  const SortHKJobs = (choice: SortChoice) => {
    setSort(choice);
    show(sortJobs(HK_Scanned_WO, choice));
  };

  // The sort choice is the list's key, so a new choice remounts the list and drops the state it
  // had built up for the old order.
  return (
    <ListPage title="Work Orders" sort={sort} onSort={SortHKJobs}>
      <AppText kind="title" numberOfLines={3} style={styles.title}>{`List of Jobs at ${Scanresult}`}</AppText>
      <PagedList
        key={sort}
        emptyPicture="none"
        rows={HK_Scanned_WO}
        keyOf={(job) => String(job.PPMSSCreationWorkOrderIDPK)}
        renderRow={(job) => <JobCard job={job} now={now} onInstructions={() => setInstructed(job)} />}
        loading={loading}
        failure={failure}
        onRetry={LoadHKJobs}
        onRefresh={LoadHKJobs}
      />
      {instructed && <InstructionsSheet number={instructed.SSCreWorkOrder} onClose={() => setInstructed(undefined)} />}
    </ListPage>
  );
}

const styles = StyleSheet.create({ title: { marginHorizontal: margin, padding: space.card } });
