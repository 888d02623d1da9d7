/*
 * Lists three deadlines of a work order in a sheet of its own, reading each straight from its
 * column in the row.
 */
import { StyleSheet, View } from 'react-native';

import type { WorkOrderRow } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { Gridview } from '@/shell/widgets/Gridview';
import { Sheet } from '@/shell/widgets/Sheet';

/**
 * The order here is the order on screen. With as const the column names stay literal types, so
 * row[column] is checked against WorkOrderRow.
 */
const deadlines = [
  ['Attend By ', 'SLACCMStartDateTime'],
  ['Analysis By ', 'SLACCMEndDateTime'],
  ['Complete By ', 'SLABDMEndDateTime'],
] as const;

/** The agreed response and resolution times. */
export function SLADetailsBottomsheet({ row, onClose }: { row: WorkOrderRow; onClose(): void }) {
  return (
    <Sheet title="SLA Details" onClose={onClose}>
      <View style={styles.rows}>
        {deadlines.map(([title, column]) => (
          <Gridview key={column} title={title} specvalue={row[column]} />
        ))}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ rows: { paddingHorizontal: space.sheet } });
