import { StyleSheet, View } from 'react-native';

import { hasValue } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';
import { radius, space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { StatusBadge } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CardButton } from '@/shell/widgets/CardButton';
import { Gridview } from '@/shell/widgets/Gridview';

import type { CardRow } from './definition';

type Props = {
  row: WorkOrderRow;
  number: string;
  badge: string;
  cardRows: readonly CardRow[];
  onPress?(): void;
  /** Only the part below the number can be tapped. */
  belowNumber?: boolean;
};

/** A work order's card in a list: number, status and key details. */
export function WorkOrderCard({ row, number, badge, cardRows, onPress, belowNumber = false }: Props) {
  const known = cardRows
    .filter(({ column }) => hasValue(row[column]))
    .map(({ title, column }) => `${title.trim()}: ${String(row[column])}`);
  const label = [`Work order ${number}, ${badge}`, ...known].join('. ');
  const heading = (
    <View style={styles.heading}>
      <AppText kind="strong" style={styles.number}>
        {`W.O NO: ${number}`}
      </AppText>
      <StatusBadge text={badge} />
    </View>
  );
  const details = cardRows.map(({ icon, title, column }) => <Gridview key={column} icon={icon} title={title} specvalue={row[column]} />);
  if (!belowNumber || !onPress) {
    return (
      <Card onPress={onPress} label={label}>
        {heading}
        {details}
      </Card>
    );
  }
  return (
    <Card>
      {heading}
      <CardButton accessibilityLabel={label} onPress={onPress} style={({ pressed }) => [styles.details, pressed && styles.pressed]}>
        {details}
      </CardButton>
    </Card>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.part, marginBottom: space.pair },
  number: { flex: 1 },
  // Extends to the card's edges.
  details: {
    margin: -space.card,
    marginTop: 0,
    padding: space.card,
    paddingTop: 0,
    borderBottomLeftRadius: radius.card,
    borderBottomRightRadius: radius.card,
  },
  pressed: { backgroundColor: tint.blue },
});
