/*
 * Shows the lines that identify what has to be scanned, with the caller's buttons beneath them.
 * The scan purpose selects a table of labels and columns, and the row supplies the values, so a
 * new purpose needs a table only if the asset lines don't suit it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { InspectionWorkOrderRow, WorkOrderRow } from '@/shell/store/records';
import { line, space, surface } from '@/shell/theme/look';
import { ValueLine } from '@/shell/widgets/ValueLine';

import type { ScanPurpose } from './scanDecision';

type Props = {
  purpose: ScanPurpose;
  /**
   * May be undefined; the labels are then still shown, with no value.
   */
  row: WorkOrderRow | InspectionWorkOrderRow | undefined;
  /** The buttons. They stand below the lines, which need the full width for a code. */
  children: ReactNode;
};

const ofAsset: Record<string, string> = {
  'QR / Barcode : ': 'AssetBarcode',
  'Asset Tag No : ': 'AssetTagNo',
  'Division : ': 'DivisionName',
};
const ofBuilding: Record<string, string> = { 'Locality : ': 'LocalityName', 'Building : ': 'BuildingName', 'Division : ': 'DivisionName' };

/** Shows which asset or building has to be scanned. */
export function ScannedFor({ purpose, row, children }: Props) {
  // The height of the system area at the bottom of the screen is added to the padding, which keeps
  // the buttons clear of it.
  const { bottom } = useSafeAreaInsets();
  // House_Keeping shows no lines, only the buttons, and FAworkorder describes a building. Any
  // other purpose falls through to the asset lines.
  const lines: Record<string, string> = purpose === 'House_Keeping' ? {} : purpose === 'FAworkorder' ? ofBuilding : ofAsset;
  return (
    <View style={[styles.block, { paddingBottom: space.card + bottom }]}>
      <View style={styles.lines}>
        {Object.entries(lines).map(([label, column]) => (
          <ValueLine key={label} label={label} value={row?.[column]} lines={2} />
        ))}
      </View>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    gap: space.part,
    padding: space.card,
    backgroundColor: surface.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: line.hair,
  },
  lines: { gap: space.pair },
  buttons: { flexDirection: 'row', alignItems: 'center' },
});
