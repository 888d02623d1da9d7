/*
 * Shows how far a checklist has been answered, as a done/total pair, a bar and a percentage,
 * beside a field that sets one status for the whole list. It keeps no state of its own: the
 * figures are read from the checklist it is given, and a chosen status goes up through `onSetAll`,
 * so the bar moves once the caller passes a changed checklist.
 */
import { StyleSheet, View } from 'react-native';

import { ColorPalette } from '@/shell/theme/ColorPalette';
import { line, radius, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import type { Checklist } from '@/steps/checklist/checklistReducer';
import type { Verdict } from '@/steps/checklist/line';
import { SetAllField } from '@/steps/checklist/SetAllField';

type Props = { checklist: Checklist; onSetAll(status: Verdict): void };

export function AuditProgress({ checklist: { lines, doneIds, total, percent }, onSetAll }: Props) {
  // Cut off, not rounded, so 99.6 reads 99% and 100% appears only once `percent` gets there. The
  // bar's width takes the uncut value, capped at 100.
  const whole = Math.trunc(percent);
  return (
    <Card>
      <View style={styles.row}>
        <View style={styles.status}>
          <AppText kind="label" style={styles.figures}>{`Check Points status: ${doneIds.size}/${total}`}</AppText>
          <View style={styles.row}>
            <View
              role="progressbar"
              accessibilityLabel="Progress"
              aria-valuemin={0}
              aria-valuemax={100}
              aria-valuenow={whole}
              style={styles.track}
            >
              <View style={[styles.fill, { width: `${Math.min(100, percent)}%` }]} />
            </View>
            <AppText kind="small" style={styles.figures}>{`${whole}%`}</AppText>
          </View>
        </View>
        <View style={styles.setAll}>
          <SetAllField placeholder="Set Status" disabled={lines.length === 0} onChoose={onSetAll} />
        </View>
      </View>
    </Card>
  );
}

/**
 * Digits of equal width keep the figures from shifting as they count up, and the hidden overflow
 * clips the square fill to the track's round ends.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.part },
  status: { flex: 1, gap: space.pair },
  setAll: { flex: 1 },
  figures: { fontVariant: ['tabular-nums'] },
  track: { flex: 1, height: moderatescale(8), borderRadius: radius.pill, backgroundColor: line.hair, overflow: 'hidden' },
  fill: { height: '100%', backgroundColor: ColorPalette.commongreen },
});
