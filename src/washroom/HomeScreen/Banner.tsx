/*
 * Shows the day's progress as a bar and the next job with its start and the time left. The caller
 * supplies the share, the status text and the job; the only state here is the current time, which
 * an interval renews while there is a job time. Each renewal renders again and recomputes the time
 * left from the two times, so late ticks add up to no error.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { NextJobRecord } from '@/shell/store/rows/washroom';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, margin, radius, space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Picture } from '@/shell/widgets/Picture';

import { IconLine } from '../IconLine';
import { convertTimeToNextWo, RemainingTimingFn } from '../jobTimes';

/**
 * In milliseconds. The display has whole minutes, so it can lag behind the real time by up to half
 * a minute.
 */
const tick = 30_000;

/**
 * `share` is a fraction, with 1 for a full bar. `status` is shown as given and is not checked
 * against it.
 */
type Props = { share: number; status: string; job: NextJobRecord | undefined };

/** The day's progress and the next job. Remount it for another job, which restarts its clock. */
export function Banner({ share, status, job }: Props) {
  const [now, setNow] = useState(() => new Date());
  const time = job?.NextJob;
  useEffect(() => {
    // Without a job time nothing counts down, so no interval is started.
    if (!time) return undefined;
    const clock = setInterval(() => setNow(new Date()), tick);
    // Stops the interval on unmount or when the time changes, or several would run side by side.
    return () => clearInterval(clock);
  }, [time]);
  const { hour, minute, meridiem } = convertTimeToNextWo(time);
  // Depends on `now`, unlike the start time above, so this is the part that changes with each
  // tick.
  const { hours, minutes } = RemainingTimingFn(time, now);
  // One rounded value serves both the bar's width and the screen reader, so they agree: 3 of 10
  // jobs is 0.3 and gives 30, and a third gives 33.
  const percent = Math.round(share * 100);

  // The skyline comes first, so the texts are drawn over it, and it lets touches through. Empty
  // names fall back to 'Not Assigned' just like missing ones.
  return (
    <View style={styles.banner}>
      <View pointerEvents="none" style={styles.skyline}>
        <Picture name="skyline" width="100%" height="100%" />
      </View>
      <View>
        <AppText kind="title" color="white" role="heading">
          Today's Job Status
        </AppText>
        <View style={styles.row}>
          <View
            role="progressbar"
            accessibilityLabel="Closed jobs"
            aria-valuemin={0}
            aria-valuemax={100}
            aria-valuenow={percent}
            style={styles.track}
          >
            <View style={[styles.fill, { width: `${percent}%` }]} />
          </View>
          <AppText kind="strong" color="white">
            {status}
          </AppText>
        </View>
      </View>
      <View>
        <AppText kind="input" color="white">
          Your
        </AppText>
        <AppText kind="figure" color="white">
          {'Next Job is at: '}
          <AppText kind="figure" style={styles.time}>{`${hour} : ${minute} ${meridiem}`}</AppText>
        </AppText>
      </View>
      <IconLine icon={{ font: 'material', name: 'location-pin' }} iconColor={ink.white} kind="input" color="white">
        {job?.BuildingName || 'Not Assigned'}
      </IconLine>
      <View style={styles.row}>
        <View style={styles.half}>
          <IconLine icon={{ name: 'basket-outline' }} iconColor={ink.white} kind="input" color="white">
            {job?.DisciplineName || 'Not Assigned'}
          </IconLine>
        </View>
        <View style={[styles.half, styles.remaining]}>
          <AppText kind="label">{'Time Remaining at: '}</AppText>
          <AppText kind="title" color="red" style={styles.figures}>{`${hours}hr : ${minutes}min`}</AppText>
        </View>
      </View>
    </View>
  );
}

/**
 * The banner's hidden overflow cuts the skyline to the rounded corners, and the track's does the
 * same for the fill. An aspect ratio of 4 makes the skyline a quarter as high as it is wide.
 * Tabular figures have equal widths, so a changing digit does not shift the text.
 */
const styles = StyleSheet.create({
  banner: {
    gap: space.card,
    marginHorizontal: margin,
    padding: space.sheet,
    borderRadius: radius.sheet,
    overflow: 'hidden',
    backgroundColor: ColorPalette.darkblue,
  },
  skyline: { position: 'absolute', left: 0, right: 0, bottom: 0, aspectRatio: 4, opacity: 0.08 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  track: { flex: 1, height: space.part, borderRadius: radius.pill, overflow: 'hidden', backgroundColor: surface.card },
  fill: { height: '100%', backgroundColor: ink.blue },
  time: { color: ColorPalette.HKHeaderLightColor },
  half: { flex: 1 },
  remaining: { alignItems: 'center', paddingVertical: space.part, borderRadius: radius.card, backgroundColor: surface.card },
  figures: { fontVariant: ['tabular-nums'] },
});
