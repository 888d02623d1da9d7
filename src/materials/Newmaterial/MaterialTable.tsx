/*
 * Lays out the materials of a work order as labelled cells, three lines to a material. The rows
 * are plain arrays, so the position of a value decides its header, and the length of a row decides
 * whether it can be deleted. Deleting is left to the parent, which gets the whole row back.
 */
import { StyleSheet, View } from 'react-native';

import type { Value } from '@/shell/store/records';
import type { MaterialTableRow } from '@/shell/store/rows/materials';
import { IconNames } from '@/shell/tables/IconNames';
import { ink, line, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';

type Props = { rows: readonly MaterialTableRow[]; onDelete(row: MaterialTableRow): void };

/** Seven columns don't fit a phone, so each material takes three lines with the headers above their values. */
export const MaterialTable = ({ rows, onDelete }: Props) =>
  rows.map((row, index) => {
    // A row of six cells has no delete button. A seventh cell brings one even when it is an empty
    // string, since the test is for undefined: [..., 'Yet To Request', ''] can be deleted, [...,
    // 'MR Raised'] can't.
    const [code, name, quantity, stock, store, status, deleteCell] = row;
    return (
      <View key={index} style={styles.material}>
        <View style={styles.line}>
          <Cell header="Code" value={code} />
          <Cell header="Material name" value={name} wide />
        </View>
        <View style={styles.line}>
          <Cell header="QTY req" value={quantity} />
          <Cell header="Available stock" value={stock} wide />
        </View>
        <View style={styles.line}>
          <Cell header="Store info" value={store} />
          <Cell header="Status" value={status} color={status === 'Material Requested' ? 'green' : 'yellow'} wide />
        </View>
        {deleteCell !== undefined && (
          <View style={styles.delete}>
            <IconButton
              icon={{ font: 'material', name: IconNames.delete }}
              label={`delete ${code ?? ''}`}
              color={ink.quiet}
              onPress={() => onDelete(row)}
            />
          </View>
        )}
      </View>
    );
  });

/**
 * Without a `color` the value is drawn in the plain value style; the status cell alone passes one.
 */
type CellProps = { header: string; value: Value; color?: 'green' | 'yellow'; wide?: boolean };

/**
 * Lines pair a narrow cell with a wide one, so they share the width 2 to 3, about 40 and 60
 * percent, and the columns line up from one line to the next.
 */
const Cell = ({ header, value, color, wide = false }: CellProps) => (
  <View style={{ flex: wide ? 3 : 2 }}>
    <AppText kind="small" color="quiet">
      {header}
    </AppText>
    <AppText kind={color ? 'tile' : 'value'} color={color}>
      {String(value ?? '')}
    </AppText>
  </View>
);

/**
 * The delete button is placed absolutely in the corner of its material, so it takes no line of its
 * own and rows with and without it are equally high.
 */
const styles = StyleSheet.create({
  material: { gap: space.part, paddingTop: space.card, borderTopWidth: 1, borderTopColor: line.hair },
  line: { flexDirection: 'row', gap: space.part },
  delete: { position: 'absolute', right: 0, bottom: -space.pair },
});
