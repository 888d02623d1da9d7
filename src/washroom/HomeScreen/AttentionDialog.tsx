/*
 * Shows the start time of the next job as a clock, then its building and discipline, and closes
 * through the same callback for the OK button and the back key. It keeps no state and starts no
 * timer: the time shown is the start itself, not a countdown.
 */
import { StyleSheet, View } from 'react-native';

import type { NextJobRecord } from '@/shell/store/rows/washroom';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, radius, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Chip } from '@/shell/widgets/Badge';
import { Button } from '@/shell/widgets/Button';
import { Panel } from '@/shell/widgets/Panel';

import { IconLine } from '../IconLine';
import { convertTimeToNextWo } from '../jobTimes';

/** When and where the next job starts. */
export function AttentionDialog({ job, onClose }: { job: NextJobRecord | undefined; onClose(): void }) {
  // The job may be undefined, and the conversion gets that undefined too. Its meridiem can be an
  // empty string, in which case no chip is drawn.
  const { hour, minute, meridiem } = convertTimeToNextWo(job?.NextJob);
  // The fallbacks use `||`, so an empty name counts as missing just like null: the building line
  // then reads 'Not Assigned' and the last sentence 'Please be available at the Location and begin
  // promptly.' The clock is one accessible element, so a screen reader gets the time as a whole
  // instead of separate boxes.
  return (
    <Panel title="Attention!" onBackKey={onClose}>
      <AppText kind="input">Your Scheduled job starts at :</AppText>
      <View accessible role="timer" accessibilityLabel={`${hour}:${minute} ${meridiem}`} style={styles.clock}>
        <AppText kind="clock" style={styles.box}>
          {hour}
        </AppText>
        <AppText kind="clock">:</AppText>
        <AppText kind="clock" style={styles.box}>
          {minute}
        </AppText>
        <View>{meridiem !== '' && <Chip text={meridiem} />}</View>
      </View>
      <IconLine icon={{ font: 'material', name: 'location-pin' }} iconColor={ink.red} kind="header">
        {job?.BuildingName || 'Not Assigned'}
      </IconLine>
      <IconLine icon={{ name: 'basket-outline' }} kind="header">
        {job?.DisciplineName || 'Not Assigned'}
      </IconLine>
      <AppText kind="input">{`Please be available at ${job?.BuildingName || 'the Location'} and begin promptly.`}</AppText>
      <Button title="OK" onPress={onClose} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  clock: { flexDirection: 'row', alignItems: 'center', gap: space.part },
  box: {
    paddingHorizontal: space.card,
    paddingVertical: space.pair,
    borderRadius: radius.card,
    backgroundColor: ColorPalette.HKCounterTimerColor,
  },
});
