import { StyleSheet, View } from 'react-native';

import { withTimeout } from '@/platform/withTimeout';
import { alert } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { timeLimits } from '@/shell/service/client';
import { cdispatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { ink, space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { StatusBadge } from '@/shell/widgets/Badge';
import { Footer } from '@/shell/widgets/Footer';
import { Icon } from '@/shell/widgets/Icon';
import { Picture } from '@/shell/widgets/Picture';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { IconLine } from '../IconLine';
import { InstructionsLink } from '../InstructionsLink';
import { beginJob, type ListRoute } from '../job/currentJob';
import { blockingJobNumber } from '../jobInProgress';
import { startTimeText } from '../jobTimes';
import { statusOf } from './jobStatus';
import type { Jobs } from './useJobs';

type Props = {
  job: HousekeepingJobRecord;
  /** The list load that began with this dialog. It brings the job's latest row, and updates the record of the job in progress. */
  reload: ReturnType<Jobs['LoadHKJobs']>;
  route: ListRoute;
  onInstructions(): void;
  onClose(): void;
};

/** Starts a job, unless another one is in progress. */
export function StartDialog({ job, reload, route, onInstructions, onClose }: Props) {
  const [busy, run] = useBusy();
  const isMounted = useIsMounted();

  const StartHKJob = () =>
    run(async () => {
      // On a slow connection the earlier load decides.
      const answer = await withTimeout(timeLimits.panel, () => reload).catch(() => undefined);
      const reloaded = answer?.rows.find((row) => sameId(row.PPMSSCreationWorkOrderIDPK, job.PPMSSCreationWorkOrderIDPK)) ?? job;
      const other = await blockingJobNumber(job);
      if (!isMounted()) return;
      if (other !== undefined) {
        const advice = 'Kindly complete it or change it to standby mode before starting other workorders.';
        return void alert('Work In Process', `The Workorder ${other} is still InProgress state. ${advice}`);
      }
      onClose();
      if (statusOf(reloaded) === 'closed') return void alert(CommonMessages.Alreadyexist);
      cdispatch({ type: 'House_Keeping_WO_status', payload: true });
      beginJob(reloaded, route);
    });

  return (
    <Sheet label="Start job" onClose={onClose} footer={<Footer title="Start " busy={busy} nextBtn={StartHKJob} />}>
      <View style={styles.band}>
        <Picture name="house-keeping" size={72} />
        <StatusBadge text={job.PPMStatus ?? ''} color="red" />
      </View>
      <SheetBody>
        <View style={styles.row}>
          <IconLine icon={{ name: 'map-marker-outline' }} kind="title">
            {job.SpotName}
          </IconLine>
          <Icon name="check-decagram" size={18} />
          <View style={styles.time}>
            <IconLine icon={{ name: 'timer-outline' }} iconColor={ink.yellow} kind="strong" color="yellow">
              {startTimeText(job.SSCreWoDateTime)}
            </IconLine>
          </View>
        </View>
        <AppText kind="input">{job.DisciplineName}</AppText>
        <IconLine icon={{ name: 'account-outline' }} kind="input">{`${job.PPMStageName ?? ''}: ${job.AssignedTo ?? ''}`}</IconLine>
        <View style={styles.row}>
          <InstructionsLink onPress={onInstructions} />
        </View>
      </SheetBody>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
    padding: space.card,
    paddingLeft: space.sheet,
    backgroundColor: tint.blue,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.pair },
  time: { marginLeft: 'auto', paddingLeft: space.part },
});
