import { StyleSheet, View } from 'react-native';

import { IconNames } from '@/shell/tables/IconNames';
import { ink, line, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';

type Props = {
  names: readonly (string | null)[];
  /** Null leaves the header row out, as in a sheet that has a title. */
  heading?: string | null;
  /** Adds the "Remove" column. Without it the table is read-only. */
  onRemove?(index: number): void;
};

/** The first names of a work order's employees. Put it in a `Card` or a `SheetBody`. */
export function EmployeeTable({ names, heading = 'Employee Name', onRemove }: Props) {
  return (
    <View>
      {heading !== null && (
        <View style={styles.header}>
          <AppText kind="label">{heading}</AppText>
          {onRemove && <AppText kind="label">Remove</AppText>}
        </View>
      )}
      {names.map((name, index) => (
        <View key={index} style={[styles.row, (heading !== null || index > 0) && styles.divided]}>
          <AppText kind="input" numberOfLines={2}>
            {name}
          </AppText>
          {onRemove && (
            <IconButton
              icon={{ font: 'material', name: IconNames.delete }}
              label={`Remove ${name ?? ''}`.trim()}
              color={ink.quiet}
              onPress={() => onRemove(index)}
            />
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', justifyContent: 'space-between', paddingBottom: space.part },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.part, minHeight: moderatescale(48) },
  divided: { borderTopWidth: 1, borderTopColor: line.hair },
});
