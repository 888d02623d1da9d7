/*
 * Draws one closed work order as a card that can be pressed, with the columns that its module
 * defines. It keeps no state: the tick comes in as the row's `Checked` and a press hands the
 * opposite to `onCheck`, so the box changes only when the parent passes a changed row.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { hasValue } from '@/shell/store/compare';
import type { AcknowledgeWorkOrderRow, ClosedModule } from '@/shell/store/rows/acknowledgement';
import { margin, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { StatusBadge } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CheckBox } from '@/shell/widgets/ChoiceRow';
import { Gridview } from '@/shell/widgets/Gridview';

import { closedModules, numberOf } from '../closedModules';

type Props = {
  module: ClosedModule;
  row: AcknowledgeWorkOrderRow;
  onPress(): void;
  /** Adds a check box, which shows the row's `Checked`. */
  onCheck?(checked: boolean): void;
};

export function ClosedCard({ module, row, onPress, onCheck }: Props) {
  const { cardRows } = closedModules[module];
  const number = numberOf(module, row);
  // A row without `Checked` counts as not ticked.
  const checked = row.Checked === true;
  // Spoken details skip the empty columns, though the card still draws their rows. `trim` drops
  // the space that some titles start with: ' Contract' with the value North is read as "Contract:
  // North".
  const details = cardRows.filter(({ column }) => hasValue(row[column])).map(({ title, column }) => `${title.trim()}: ${row[column]}`);
  return (
    <View>
      <Card label={[`Work order ${number}, Closed`, ...details].join('. ')} onPress={onPress}>
        <View style={styles.heading}>
          <AppText kind="strong" style={styles.number}>{`W.O NO : ${number}`}</AppText>
          {onCheck && <View style={styles.boxSpace} />}
          <StatusBadge text="Closed" color="green" />
        </View>
        {cardRows.map(({ icon, title, column }) => (
          <Gridview key={column} icon={icon} title={title} specvalue={row[column]} />
        ))}
      </Card>
      {/* Laid over the card: a screen reader can't reach a control inside a button. */}
      {onCheck && (
        <Pressable
          role="checkbox"
          accessibilityLabel={`Select ${number}`}
          aria-checked={checked}
          onPress={() => onCheck(!checked)}
          style={styles.box}
        >
          <CheckBox value={checked} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * Used for the box and for the gap left in the heading, so that a long number does not run under
 * the box.
 */
const boxSide = moderatescale(50);
/**
 * Shifts the box to the left of the badge. It is a fixed width, so a longer badge text needs a
 * larger one.
 */
const badgeWidth = moderatescale(66);
const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', marginBottom: space.pair },
  number: { flex: 1 },
  boxSpace: { width: boxSide },
  box: {
    position: 'absolute',
    top: 0,
    right: margin,
    marginRight: badgeWidth,
    width: boxSide,
    height: boxSide,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
