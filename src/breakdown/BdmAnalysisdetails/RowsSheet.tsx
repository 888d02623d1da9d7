/*
 * Lists arbitrary rows in a sheet, with the caller choosing which columns appear and under which
 * labels. It has no text for an empty list, so the caller opens it when there are rows.
 */
import { StyleSheet, View } from 'react-native';

import { line, radius, space } from '@/shell/theme/look';
import { Gridview } from '@/shell/widgets/Gridview';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import type { RecordView, Row } from './recordViews';

/**
 * The columns are label and column pairs in the same shape as a view's `details`; their order is
 * the order on screen.
 */
type Props = { title: string; rows: readonly Row[]; columns: RecordView['details']; onClose(): void };

/** One bordered box of labels and values for each row. */
export function RowsSheet({ title, rows, columns, onClose }: Props) {
  return (
    <Sheet title={title} onClose={onClose}>
      <SheetBody>
        {rows.map((row, index) => (
          <View key={index} style={styles.box}>
            {columns.map(([label, column]) => (
              <Gridview key={column} title={label} specvalue={row[column]} lines={15} />
            ))}
          </View>
        ))}
      </SheetBody>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  box: { borderWidth: 1, borderColor: line.hair, borderRadius: radius.card, padding: space.card },
});
