/*
 * Brings together two work-order counts and the next job, and offers the ways on to the lists and
 * the scanner. The counts are loaded by key and read back with `useCounts` under the same key,
 * while `LoadNextJob` puts its answer in the store and the screen takes the job from `useNextJob`.
 * The first load and a retry run the three requests side by side, and a pull to refresh runs them
 * one after another. The bell's number, the banner and the dialog share the same job.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { wait } from '@/platform/wait';
import { noAnswer } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import { isInconclusive } from '@/shell/service';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useWatch } from '@/shell/store';
import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Icon } from '@/shell/widgets/Icon';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Picture } from '@/shell/widgets/Picture';
import { ScreenFrame } from '@/shell/widgets/Screen';

import { LoadHKCounts, useCounts } from '../counts';
import { requestNextJob } from '../requests';
import { useNextJob } from '../useNextJob';
import { AttentionDialog } from './AttentionDialog';
import { Banner } from './Banner';
import { CountTile } from './CountTile';
import { Greeting } from './Greeting';

const refreshHold = 3000;

/** The janitor's home: the share of closed jobs, the next job, and the ways to the job lists. */
export function HomeScreen() {
  const today = useCounts('HKTodayWOCount');
  const mine = useCounts('HKAssignToMeWOCount');
  const nextJob = useNextJob();
  // Kept apart from the stored job, since an inconclusive answer leaves the store as it was.
  const [isNextJobUnanswered, setNextJobUnanswered] = useState(false);
  const [isDialogOpen, setDialogOpen] = useState(false);
  const startRequest = useLatestRequest();
  // One message is shown at a time: today's failure goes before that of the assigned jobs, and a
  // missing answer about the next job comes last. That last one is left out while a job is known,
  // so an earlier job stays on screen without a failure card.
  const failure = today.failure ?? mine.failure ?? (isNextJobUnanswered && !nextJob ? noAnswer : undefined);

  const LoadNextJob = async () => {
    // Taken before the request goes out. When a retry and a refresh overlap, the older answer
    // fails the check below and changes neither the flag nor the store.
    const isLatest = startRequest();
    const answer = await requestNextJob();
    if (!isLatest()) return;
    const isUnknown = isInconclusive(answer);
    setNextJobUnanswered(isUnknown);
    // A definite refusal clears the job with an empty list, whereas an inconclusive answer keeps
    // the previous one.
    if (!isUnknown) cdispatch({ type: 'nextJobData', payload: answer.ok ? answer.rows[0] : [] });
  };

  const load = () => Promise.all([LoadHKCounts('HKTodayWOCount'), LoadHKCounts('HKAssignToMeWOCount'), LoadNextJob()]);
  // The session token is renewed here alone; neither a retry nor a pull to refresh repeats it.
  useWatch([], () => Promise.all([load(), RefreshSessionToken()]));

  const refresh = async () => {
    await LoadHKCounts('HKTodayWOCount');
    await LoadHKCounts('HKAssignToMeWOCount');
    await LoadNextJob();
    // The promise given to `onRefresh` stays pending for this wait too, after the three loads have
    // ended.
    await wait(refreshHold);
  };

  // The banner is keyed by the job's `NextJob`, so a different value mounts it afresh and drops
  // any state it held. Its status joins two texts, so 3 closed of 8 reads "3/8".
  return (
    <ScreenFrame header={<Greeting notices={nextJob ? 1 : 0} onBell={() => setDialogOpen(true)} />} onRefresh={refresh}>
      <Banner
        key={nextJob?.NextJob}
        share={mine.closedShare}
        status={`${mine.text('ClosedCount')}/${mine.text('TotalCount')}`}
        job={nextJob}
      />
      {failure !== undefined && (
        <Card>
          <LoadFailure message={failure} onRetry={load} />
        </Card>
      )}
      <View style={styles.tiles}>
        <CountTile title="Today's Schedule" picture="calendar" count={today.text('TotalCount')} onPress={() => openRoute('HKSchedule')} />
        <CountTile title="Assigned to me" picture="person" count={mine.text('TotalCount')} onPress={() => openRoute('HKAssign')} />
      </View>
      <Card label="Scan QR Code" onPress={() => openRoute('Scanner', { scanners: 'House_Keeping' })}>
        <View style={styles.scan}>
          <Picture name="scan" />
          <AppText kind="tile" style={styles.scanTitle}>
            Scan QR Code
          </AppText>
          <Icon name="camera" />
        </View>
      </Card>
      {isDialogOpen && <AttentionDialog job={nextJob} onClose={() => setDialogOpen(false)} />}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: space.cards, marginHorizontal: margin },
  scan: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  scanTitle: { flex: 1 },
});
