import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Value } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Picture, type PictureName } from '@/shell/widgets/Picture';
import { ValueLine } from '@/shell/widgets/ValueLine';

type Props = {
  picture?: PictureName;
  name: string | null;
  /** The lines under the name. A missing one keeps its place. */
  lines?: readonly (string | null)[];
  /** The right column, by label. */
  values: Readonly<Record<string, Value>>;
  label?: string;
  onPress?(): void;
  /** Ends the right column. */
  children?: ReactNode;
};

/** A row of the registry's lists: what it is at the left, labelled values at the right. */
export function SummaryCard({ picture, name, lines = [], values, label, onPress, children }: Props) {
  return (
    <Card label={label} onPress={onPress}>
      <View style={styles.row}>
        {picture && <Picture name={picture} size={32} />}
        <View style={[styles.column, styles.names]}>
          <AppText kind="tile" numberOfLines={1} style={styles.name}>
            {name || blankLine}
          </AppText>
          {lines.map((text, index) => (
            <AppText key={index} color="quiet" numberOfLines={1}>
              {text || blankLine}
            </AppText>
          ))}
        </View>
        <View style={styles.column}>
          {Object.entries(values).map(([title, value]) => (
            <ValueLine key={title} label={title} value={value} lines={1} />
          ))}
          {children}
        </View>
      </View>
    </Card>
  );
}

const blankLine = '\u00A0';

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.part },
  column: { flex: 1, alignSelf: 'flex-start', gap: space.pair },
  names: { flex: 1.15 },
  name: { fontWeight: '700' },
});
