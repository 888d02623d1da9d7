import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { failureText } from '@/shell/dialogs';
import { cdispatch, useWatch } from '@/shell/store';
import type { HousekeepingJobRecord as Job } from '@/shell/store/rows/washroom';
import { margin, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { PagedList } from '@/shell/widgets/PagedList';
import { Tabs } from '@/shell/widgets/Tabs';

import { LoadHKCounts, useCounts, type CountField } from '../counts';
import { InstructionsSheet } from '../InstructionsSheet';
import { beginJob, isUploadUnfinished, reopenUpload, type ListRoute } from '../job/currentJob';
import { CountdownDialog } from './CountdownDialog';
import { JobCard, type JobCardProps } from './JobCard';
import type { SortChoice } from './jobOrder';
import { statusOf, type TapAction } from './jobStatus';
import { StartDialog } from './StartDialog';
import type { Jobs } from './useJobs';

const tabs = [
  { id: 'all', name: 'All', column: 'TotalCount' },
  { id: 'open', name: 'Open', column: 'OpenCount' },
  { id: 'closed', name: 'Closed', column: 'ClosedCount' },
  { id: 'upcoming', name: 'Upcoming', column: 'UpComingCount' },
  { id: 'missed', name: 'Missed', column: 'MissedCount' },
] as const;

type Props = {
  route: ListRoute;
  rows: readonly Job[];
  jobs: Jobs;
  /** Another order, like another tab, starts at the top of the list. */
  sort: SortChoice;
  /** The tab counts are the janitor home's; they are not counted from the rows. */
  countField: CountField;
  actionOf(job: Job): TapAction;
  cardOf?(job: Job): Pick<JobCardProps, 'color' | 'isAssigned'>;
  /** Stands at the right of "List Of Jobs". */
  children?: ReactNode;
};

/** The status tabs and the cards of a job list, with the dialogs that a tap on a card opens. */
export function JobList({ route, rows, jobs: { loading, failure, LoadHKJobs }, sort, countField, actionOf, cardOf, children }: Props) {
  const counts = useCounts(countField);
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('all');
  const [now, setNow] = useState(() => new Date());
  const [starting, setStarting] = useState<{ job: Job; reload: ReturnType<Jobs['LoadHKJobs']> }>();
  const [upcoming, setUpcoming] = useState<Job>();
  const [instructed, setInstructed] = useState<Job>();
  const [isOpened, setIsOpened] = useState(false);
  /** Why the user's latest load failed. Unlike that of a background reload, this is shown over rows. */
  const [shownFailure, setShownFailure] = useState<string>();

  const load = () => {
    setNow(new Date());
    return LoadHKJobs();
  };
  const loadForUser = async () => {
    const answer = await load();
    setShownFailure(answer?.ok === false ? failureText(answer) : undefined);
  };
  useWatch(['WorkOrderReloaded'], () => {
    setIsOpened(true);
    return isOpened ? load() : loadForUser();
  });

  const refresh = () => {
    if (counts.failure) void LoadHKCounts(countField);
    return loadForUser();
  };

  const chooseTab = (id: typeof tab) => {
    setTab(id);
    setNow(new Date());
  };

  const OpenStartDialog = (job: Job) => {
    cdispatch({ type: 'HKSingleData', payload: job });
    setStarting({ job, reload: load() });
  };
  const actions = { start: OpenStartDialog, countdown: setUpcoming, resume: (job: Job) => beginJob(job, route), upload: reopenUpload };

  const renderCard = (job: Job) => {
    const action = statusOf(job) === 'closed' && isUploadUnfinished(job) ? 'upload' : actionOf(job);
    return (
      <JobCard
        job={job}
        now={now}
        {...cardOf?.(job)}
        onPress={action && (() => actions[action](job))}
        onInstructions={() => setInstructed(job)}
      />
    );
  };

  return (
    <>
      <Tabs
        tabs={tabs.map(({ id, name, column }) => ({ id, title: `${name} (${counts.text(column)}) ` }))}
        chosen={tab}
        onChoose={chooseTab}
      />
      <View style={styles.heading}>
        <AppText kind="title">List Of Jobs</AppText>
        {children}
      </View>
      <PagedList
        key={`${tab} ${sort}`}
        rows={tab === 'all' ? rows : rows.filter((job) => statusOf(job) === tab)}
        keyOf={(job) => String(job.PPMSSCreationWorkOrderIDPK)}
        renderRow={renderCard}
        loading={loading && rows.length === 0}
        failure={rows.length === 0 ? failure : failure && shownFailure}
        onRetry={refresh}
        onRefresh={refresh}
      />
      {starting && (
        <StartDialog
          {...starting}
          route={route}
          onInstructions={() => setInstructed(starting.job)}
          onClose={() => setStarting(undefined)}
        />
      )}
      {upcoming && <CountdownDialog job={upcoming} onClose={() => setUpcoming(undefined)} />}
      {instructed && <InstructionsSheet number={instructed.SSCreWorkOrder} onClose={() => setInstructed(undefined)} />}
    </>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: moderatescale(44),
    marginHorizontal: margin,
    paddingHorizontal: space.card,
  },
});
