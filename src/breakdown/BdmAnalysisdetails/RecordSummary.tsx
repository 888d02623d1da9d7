import { StyleSheet, View } from 'react-native';

import { ink, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';

import { isClosedInAnalysis, type RecordView, type Row } from './recordViews';

type Props = { view: RecordView; record: Row | undefined; isAssetRelated: boolean; showsIntimation: boolean };

/** The record itself: when the stage was worked on, by whom, and what was found. */
export function RecordSummary({ view: { times, details }, record, isAssetRelated, showsIntimation }: Props) {
  const text = (column: string) => String(record?.[column] ?? '');
  const isClosed = isClosedInAnalysis(record);
  return (
    <>
      <Card apart>
        <Chip text={isAssetRelated ? 'Asset Related Complaint' : 'General Complaint'} />
        {showsIntimation && <Fact label="Intimate to Close" value={record ? (isClosed ? 'Yes' : 'No') : ''} />}
        <Fact label="Duration" value={`${text(times.minutes)} Mins`} />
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
            <AppText>{text(times.start)}</AppText>
            <AppText style={styles.right}>{text(times.end)}</AppText>
          </View>
        </View>
      </Card>
      <Card>
        <AppText kind="strong" role="heading" style={styles.heading}>
          Technician Details
        </AppText>
        {details.map(([label, column]) => (
          <Gridview key={column} title={label} specvalue={text(column)} lines={4} />
        ))}
        {isClosed && <Gridview title="Corrective Action" specvalue={text('CCMCorrectiveAction')} lines={4} />}
      </Card>
    </>
  );
}

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.ends}>
    <AppText kind="label">{label}</AppText>
    <AppText>{value}</AppText>
  </View>
);

const dot = moderatescale(10);
const styles = StyleSheet.create({
  heading: { paddingBottom: space.pair },
  span: { gap: space.pair },
  ends: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline', gap: space.part },
  right: { textAlign: 'right' },
  timeline: { flexDirection: 'row', alignItems: 'center' },
  dot: { width: dot, height: dot, borderRadius: dot / 2, backgroundColor: ink.green },
  line: { flex: 1, height: 2, backgroundColor: ink.green },
});
