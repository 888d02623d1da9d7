import { StyleSheet, View } from 'react-native';

import { ink, space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

/** The start and end of a job, under a line between two dots. */
export const TimeSpan = ({ start, end }: { start: string; end: string }) => (
  <View style={styles.span}>
    <View style={styles.ends}>
      <AppText kind="label">Start</AppText>
      <AppText kind="label">End</AppText>
    </View>
    <View style={styles.timeline}>
      <View style={styles.dot} />
      <View style={styles.line} />
      <View style={styles.dot} />
    </View>
    <View style={styles.ends}>
      <AppText>{start}</AppText>
      <AppText style={styles.right}>{end}</AppText>
    </View>
  </View>
);

/** A label at the left and its value at the right, in line with a `TimeSpan`. */
export const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.ends}>
    <AppText kind="label">{label}</AppText>
    <AppText>{value}</AppText>
  </View>
);

const dot = moderatescale(10);
const styles = StyleSheet.create({
  span: { gap: space.pair },
  ends: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline', gap: space.part },
  right: { textAlign: 'right' },
  timeline: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: dot, height: dot, borderRadius: dot / 2, backgroundColor: ink.green },
  line: { flex: 1, height: 2, backgroundColor: ink.green },
});
