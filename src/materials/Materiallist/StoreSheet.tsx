/*
 * Shows stock rows as a sheet of buttons, one for each storage location, and hands the pressed row
 * back unchanged. It keeps no state: a press calls `onChoose` alone, so the parent has to close
 * the sheet by taking it out of the tree.
 */
import { StyleSheet } from 'react-native';

import type { MaterialStockRow } from '@/shell/store/rows/materials';
import { line, space, surface } from '@/shell/theme/look';
import { CardButton } from '@/shell/widgets/CardButton';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';
import { ValueLine } from '@/shell/widgets/ValueLine';

/**
 * The rows are complete stock rows and not just location names, because the chosen one goes on to
 * become the picked material, with its own location and stock.
 */
type Props = { rows: readonly MaterialStockRow[]; onChoose(row: MaterialStockRow): void; onClose(): void };

/** The locations in which a material lies, with the stock of each. */
export const StoreSheet = ({ rows, onChoose, onClose }: Props) => (
  <Sheet title="Store Location :" onClose={onClose}>
    <SheetBody flush>
      {rows.map((row, index) => (
        <CardButton
          key={index}
          accessibilityLabel={`${row.StorageLocation ?? ''}, stock ${row.CurrentStock ?? 0}`}
          onPress={() => onChoose(row)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <ValueLine label="StorageLocation : " value={row.StorageLocation} />
          <ValueLine label="Stock : " value={row.CurrentStock} />
        </CardButton>
      ))}
    </SheetBody>
  </Sheet>
);

const styles = StyleSheet.create({
  row: { gap: space.pair, paddingVertical: space.card, paddingHorizontal: space.sheet, borderBottomWidth: 1, borderBottomColor: line.hair },
  pressed: { backgroundColor: surface.canvas },
});
