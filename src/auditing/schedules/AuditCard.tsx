/*
 * Shows one audit as a card with its date, status, number and a row for each detail. The same list
 * of details feeds both the visible rows and the label for screen readers, so the two stay in
 * step. The label leaves out missing values, while the visible rows keep their places.
 */
import { StyleSheet, View } from 'react-native';

import { hasValue } from '@/shell/store/compare';
import type { AuditRow } from '@/shell/store/rows/auditing';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { StatusBadge } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';

/**
 * Titles must be unique, since they serve as the keys of the rows. `as const` keeps the icon names
 * as literal types instead of widening them to string.
 */
const detailsOf = (row: AuditRow) =>
  [
    ['Customer Name', 'account-outline', row.CustomerName],
    ['Contract Name', 'file-outline', row.ContractName],
    ['Location Name', 'map-marker-outline', row.LocalityName],
    ['Building Name', 'office-building-outline', row.BuildingName],
    ['Audit Category', 'shape-outline', row.CategoryName],
    ['Audit Sub Category', 'file-tree-outline', row.SubCategoryName],
    ['SLA', 'timer-outline', row.SLA],
    ['Priority', 'flag-outline', row.PriorityName],
    ['Assigned', 'account-check-outline', String(row.AssignedToMe ?? '').toUpperCase()],
  ] as const;

/** An audit in a schedule list. Without `onPress` it can't be tapped. */
export function AuditCard({ row, onPress }: { row: AuditRow; onPress?(): void }) {
  const details = detailsOf(row);
  const number = row.RMComplaintNo ?? '';
  // Commas join the parts of the heading and full stops the details, as in 'Work order 00123,
  // Open. Priority: High'. A detail without a value becomes an empty array, which `flatMap` drops.
  const label = [
    [`Work order ${number}`, row.RMStatus, row.RMComplainedDateTime].filter(hasValue).join(', '),
    ...details.flatMap(([title, , value]) => (hasValue(value) ? `${title}: ${value}` : [])),
  ].join('. ');
  return (
    <Card label={label} onPress={onPress}>
      <View style={styles.firstLine}>
        <AppText kind="strong" style={styles.date}>
          {row.RMComplainedDateTime}
        </AppText>
        {hasValue(row.RMStatus) && <StatusBadge text={row.RMStatus} color="red" />}
      </View>
      <AppText kind="tile" style={styles.number}>{`W.O.No : ${number}`}</AppText>
      {details.map(([title, name, value]) => (
        <Gridview key={title} icon={{ name }} title={title} specvalue={value} lines={2} />
      ))}
    </Card>
  );
}

/**
 * The date takes the free width, which pushes the status badge to the right edge.
 */
const styles = StyleSheet.create({
  firstLine: { flexDirection: 'row', alignItems: 'center', gap: space.part },
  date: { flex: 1 },
  number: { marginBottom: space.pair },
});
