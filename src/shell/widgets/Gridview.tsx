import { StyleSheet, View } from 'react-native';

import type { Value } from '../store/records';
import { space, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Icon, type Glyph } from './Icon';

type Props = {
  title: string;
  /** Shown after a colon; the row stays when it is missing. */
  specvalue: Value;
  /** The flex weight of both columns. */
  size?: number;
  icon?: Glyph;
  lines?: number;
};

/** A label and its value, half of the row each. */
export function Gridview({ title, specvalue, size = 1, icon, lines = 1 }: Props) {
  return (
    <View style={styles.row}>
      {icon && (
        <View style={styles.icon}>
          <Icon {...icon} size={16} />
        </View>
      )}
      <AppText kind="label" numberOfLines={1} style={[{ flex: size }, styles.title]}>
        {title}
      </AppText>
      {lines === 1 ? (
        <AppText numberOfLines={1} style={{ flex: size }}>{`: ${specvalue ?? ''}`}</AppText>
      ) : (
        // A value that wraps stays clear of the colon.
        <View style={[{ flex: size }, styles.wrapping]}>
          <AppText style={styles.colon}>{': '}</AppText>
          <AppText numberOfLines={lines}>{String(specvalue ?? '')}</AppText>
        </View>
      )}
    </View>
  );
}

const { lineHeight } = type.value;
const styles = StyleSheet.create({
  // Aligns the label with the first line of a long value.
  row: { flexDirection: 'row', paddingVertical: (moderatescale(26) - lineHeight) / 2, gap: space.cards },
  // Glyphs of different fonts differ in width.
  icon: { width: moderatescale(16), height: lineHeight, alignItems: 'center', justifyContent: 'center' },
  wrapping: { flexDirection: 'row' },
  colon: { flexShrink: 0 },
  title: { lineHeight },
});
