/*
 * Shows the rows of one work-order section as cards, or a placeholder when there are none. The
 * placeholder covers three cases, told apart by the section's fields: still loading, failed, or
 * answered without rows. With rows, the window's width decides the number of columns, and each
 * card prints the same four labelled values.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { lift, margin, radius, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Columns, columnsThatFit } from '@/shell/widgets/Columns';
import { EmptyState } from '@/shell/widgets/EmptyState';

import type { Section } from './useAssetHistory';

/**
 * Maps each label to the row's column, in the order shown on the card. The blanks inside the
 * labels are part of the displayed text.
 */
const cardLines = { 'W.O No :': 'WorkOrderNo', 'Type    :': 'WoType', 'Date    :': 'WorkOrderDateTime', 'Stage  :': 'StageName' };

/** Work-order cards, as many across as fit. */
export function WorkOrderGrid({ section: { rows, loading, failure }, onRetry }: { section: Section; onRetry?(): void }) {
  // The hook renders again when the window changes size, so the column count follows a rotation.
  const { width } = useWindowDimensions();
  if (rows.length === 0) return <EmptyState inPage loading={loading} failure={failure} onRetry={onRetry} />;
  // The fit is reckoned on 95% of the window, as the grid has margins: a width of 400 leaves 380
  // for the cards and the gaps between them.
  const columns = columnsThatFit(width * 0.95, moderatescale(155), space.part);
  return (
    <View style={styles.grid}>
      <Columns count={columns} gap={space.part}>
        {rows.map((row, index) => (
          <View key={index} style={styles.card}>
            {Object.entries(cardLines).map(([label, column]) => (
              <View key={column} style={styles.line}>
                <AppText kind="label" color="blue" style={styles.label}>
                  {label}
                </AppText>
                <AppText kind="label" style={styles.value}>
                  {String(row[column] ?? '')}
                </AppText>
              </View>
            ))}
          </View>
        ))}
      </Columns>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { marginHorizontal: margin },
  card: {
    flexGrow: 1,
    gap: space.pair,
    padding: space.part,
    borderRadius: radius.card,
    backgroundColor: surface.card,
    boxShadow: lift,
  },
  line: { flexDirection: 'row', gap: space.pair },
  label: { minWidth: moderatescale(50), flexShrink: 0, fontWeight: '700' },
  value: { fontWeight: '400' },
});
