/*
 * Draws one history table from two inputs: the table's definition, which knows its header and how
 * to turn rows into lines, and the section with the rows or failure of its request. While rows are
 * missing, the definition still yields its lines, so the table keeps its shape with blank cells. A
 * failure is added below the table, not put in its place.
 */
import { StyleSheet, View } from 'react-native';

import type { Value } from '@/shell/store/records';
import { ink, line, margin, radius, space, surface, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { LoadFailure } from '@/shell/widgets/LoadFailure';

import type { HistoryTable } from './tables';
import type { Section } from './useAssetHistory';

type Props = { table: HistoryTable; section: Section; onRetry?(): void };

/** A heading bar and its table. */
export function TableSection({ table: { title, header, hasLabels, lines }, section, onRetry }: Props) {
  // The man power table has eight columns and gets the small text; the others have four or five
  // and keep the normal size.
  const isDense = header.length > 5;
  // Null, undefined and empty text become a non-breaking space, so that the cell still holds a
  // line of text. Zero is kept, because `??` replaces only null and undefined: 0 gives '0'.
  const renderCell = (value: Value, index: number, role: 'columnheader' | 'rowheader' | 'cell') => (
    <View key={index} role={role} style={[styles.cell, role !== 'cell' && styles.labelCell]}>
      <AppText kind={isDense ? 'small' : role === 'cell' ? 'value' : 'label'} style={[styles.text, role === 'cell' && styles.figure]}>
        {String(value ?? '') || '\u00A0'}
      </AppText>
    </View>
  );
  return (
    <>
      <View style={styles.heading}>
        <AppText kind="strong" color="white" role="heading" style={styles.text}>
          {title}
        </AppText>
      </View>
      <View role="table" accessibilityLabel={title} style={styles.table}>
        <View role="row" style={styles.row}>
          {header.map((text, index) => renderCell(text, index, 'columnheader'))}
        </View>
        {lines(section.rows).map((cells, position) => (
          <View key={position} role="row" style={styles.row}>
            {cells.map((value, index) => renderCell(value, index, hasLabels && index === 0 ? 'rowheader' : 'cell'))}
          </View>
        ))}
      </View>
      {section.failure !== undefined && <LoadFailure message={section.failure} onRetry={onRetry} />}
    </>
  );
}

/**
 * The table draws the top and left edges and each cell its right and bottom ones, so neighbouring
 * cells share a single line instead of a double one.
 */
const styles = StyleSheet.create({
  heading: { marginHorizontal: '5%', marginTop: space.pair, padding: space.part, borderRadius: radius.cell, backgroundColor: ink.blue },
  table: { marginHorizontal: margin, borderTopWidth: 1, borderLeftWidth: 1, borderColor: line.button, backgroundColor: surface.card },
  row: { flexDirection: 'row' },
  cell: {
    flex: 1,
    justifyContent: 'center',
    paddingVertical: space.part,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: line.button,
  },
  labelCell: { backgroundColor: tint.blue },
  text: { textAlign: 'center' },
  figure: { fontWeight: '400', fontVariant: ['tabular-nums'] },
});
