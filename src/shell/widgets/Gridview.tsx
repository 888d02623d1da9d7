import { Pressable, StyleSheet, View } from 'react-native';

import type { Value } from '../store/records';
import { ink, space, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Icon, type Glyph } from './Icon';

type Props = {
  title: string;
  /** The value as it is shown, usually from `behindColon`. */
  specvalue: string;
  icon?: Glyph;
  /** How many lines the value may take. */
  lines?: number;
  /** Makes the value a link. */
  onPress?(): void;
};

/** A label and its value, half of the row each. */
export function Gridview({ title, specvalue, icon, lines = 1, onPress }: Props) {
  const value = (
    <AppText numberOfLines={lines} color={onPress ? 'blue' : 'text'}>
      {specvalue}
    </AppText>
  );
  return (
    <View style={styles.row}>
      {icon && (
        <View style={styles.icon}>
          <Icon {...icon} size={16} />
        </View>
      )}
      <View style={styles.half}>
        <AppText kind="label" numberOfLines={1} style={styles.title}>
          {title}
        </AppText>
      </View>
      {onPress ? (
        <Pressable role="button" accessibilityLabel={`${title.trim()} ${specvalue}`} hitSlop={reach} onPress={onPress} style={styles.half}>
          {value}
        </Pressable>
      ) : (
        <View style={styles.half}>{value}</View>
      )}
    </View>
  );
}

/** A value as it stands behind its label. A missing one leaves the colon and keeps its row. */
export const behindColon = (value: Value): string => `: ${value ?? ''}`;

const height = moderatescale(26);
const { lineHeight } = type.value;
const reach = (moderatescale(44) - lineHeight) / 2;
const styles = StyleSheet.create({
  // The label stands beside the first line of a long value.
  row: { flexDirection: 'row', paddingVertical: (height - lineHeight) / 2, gap: space.cards },
  icon: { height: lineHeight, justifyContent: 'center' },
  half: { flex: 1 },
  title: { color: ink.text, lineHeight },
});
