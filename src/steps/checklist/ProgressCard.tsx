/*
 * Shows the progress of a checklist as figures and as a ring, with a field for setting all lines
 * where the caller allows it. The numbers come ready from the checklist state; only the rounding
 * happens here.
 */
import { StyleSheet, View } from 'react-native';

import { ink, radius, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { ProgressRing } from '@/shell/widgets/ProgressRing';

import type { Checklist } from './checklistReducer';
import type { Verdict } from './line';
import { SetAllField } from './SetAllField';

type Props = {
  checklist: Checklist;
  /** Left out where the list is read-only. */
  onSetAll?(status: Verdict): void;
};

/**
 * The percentage is cut, not rounded, so 199 of 200 shows 99% and not 100%, while the ring gets
 * the exact share of 0.995. Figures and ring can differ: after Set All Done on four loaded lines
 * with a total of 5, the pill reads "4 / 5" and the ring 100%.
 */
export const ProgressCard = ({ checklist: { lines, doneIds, total, percent }, onSetAll }: Props) => (
  <Card>
    <View style={[styles.row, !onSetAll && styles.centred]}>
      <View style={styles.total}>
        <AppText kind="label">Total :</AppText>
        <View style={styles.pill}>
          <AppText kind="label" color="white" style={styles.figures}>{`${doneIds.size} / ${total}`}</AppText>
        </View>
      </View>
      <ProgressRing share={percent / 100}>
        <AppText kind="small">{`${Math.trunc(percent)}%`}</AppText>
      </ProgressRing>
      {onSetAll && (
        <View style={styles.setAll}>
          <SetAllField disabled={lines.length === 0} onChoose={onSetAll} />
        </View>
      )}
    </View>
  </Card>
);

/**
 * Without the set-all field, which otherwise stretches over the remaining width, `centred` spreads
 * the other two items. Tabular figures keep the digits equally wide as the count changes.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  centred: { justifyContent: 'space-evenly' },
  total: { alignItems: 'center', gap: space.pair },
  pill: {
    height: moderatescale(26),
    minWidth: moderatescale(64),
    paddingHorizontal: space.part,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: ink.blue,
  },
  figures: { fontVariant: ['tabular-nums'] },
  setAll: { flex: 1 },
});
