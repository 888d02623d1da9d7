import { Pressable, StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import { ink, space, textTarget, type Hue } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { StatusBadge } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CardButton } from '@/shell/widgets/CardButton';
import { Icon } from '@/shell/widgets/Icon';

import { IconLine } from '../IconLine';
import { InstructionsLink } from '../InstructionsLink';
import { startTimeText, timeSince, timeUntil } from '../jobTimes';
import { statusColor, statusOf } from './jobStatus';

export type JobCardProps = {
  job: HousekeepingJobRecord;
  now: Date;
  color?: Hue;
  isAssigned?: boolean;
  /** Without it only the spot and the instructions can be tapped. */
  onPress?(): void;
  onInstructions(): void;
};

export function JobCard({ job, now, color, isAssigned, onPress, onInstructions }: JobCardProps) {
  const { SpotName, PPMStatus, SSCreWoDateTime, DisciplineName, AssignedTo = null } = job;
  const spot = String(SpotName ?? '');
  const time = startTimeText(SSCreWoDateTime);
  const details = (
    <View style={styles.details}>
      <View style={[styles.row, styles.wraps]}>
        <AppText>
          {`${DisciplineName ?? ''} - `}
          <AppText kind="tile" color="yellow">
            {time}
          </AppText>
        </AppText>
        <TimeMark job={job} now={now} />
      </View>
      <IconLine icon={{ name: 'account-outline' }} kind="label">
        {isAssigned || AssignedTo !== null ? 'Staff Assigned' : 'Staff not Assigned'}
      </IconLine>
    </View>
  );

  // Buttons cannot be nested, so a screen reader gets the details as the card's button.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={onPress} style={({ pressed }) => pressed && onPress && styles.pressed}>
      <Card>
        <View style={styles.row}>
          <Pressable
            role="button"
            accessibilityLabel={`Show ${spot} on the map`}
            onPress={() => openRoute('HKMaps', { latitude: job.SpotLatitude, longitude: job.SpotLongitude })}
            style={styles.spot}
          >
            <IconLine icon={{ name: 'map-marker-outline' }} kind="strong" color="blue">
              {spot}
            </IconLine>
            {statusOf(job) === 'closed' && <Icon name="check-decagram" size={18} color={ink.green} />}
          </Pressable>
          <StatusBadge text={PPMStatus ?? ''} color={color ?? statusColor(job)} />
        </View>
        {onPress ? (
          <CardButton accessibilityLabel={`${spot}, ${DisciplineName ?? ''}, ${time}, ${PPMStatus ?? ''}`} onPress={onPress}>
            {details}
          </CardButton>
        ) : (
          details
        )}
        <View style={styles.row}>
          <AppText color="blue" numberOfLines={1}>
            {AssignedTo}
          </AppText>
          <InstructionsLink label={`Instructions for ${spot}, ${time}`} onPress={onInstructions} />
        </View>
      </Card>
    </Pressable>
  );
}

/** How long until an upcoming job, or since a missed one. */
function TimeMark({ job, now }: Pick<JobCardProps, 'job' | 'now'>) {
  const status = statusOf(job);
  if (status !== 'upcoming' && status !== 'missed') return null;
  const [hours, minutes] = (status === 'upcoming' ? timeUntil : timeSince)(job.SSCreWoDateTime, now);
  return (
    <AppText kind="small" color="quiet">
      {status === 'upcoming' ? 'Time Remaining : ' : 'Time Elapsed : '}
      <AppText kind="small" color="red">{`${hours}h ${minutes}m`}</AppText>
    </AppText>
  );
}

const styles = StyleSheet.create({
  pressed: { opacity: 0.85 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: space.part },
  wraps: { flexWrap: 'wrap' },
  spot: {
    ...textTarget,
    marginVertical: -space.part,
    paddingVertical: space.part,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.pair,
    flexShrink: 1,
  },
  details: { gap: space.pair, paddingTop: space.part, paddingBottom: space.pair },
});
