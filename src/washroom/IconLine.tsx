/*
 * Sets a small icon before a text of at most two lines. The fixed size follows the spread of
 * `icon`, so it wins over a size given there. `color` is a key of `ink` for the text, while
 * `iconColor` is a colour value for the icon.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space, type ink, type TextKind } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Icon, type Glyph } from '@/shell/widgets/Icon';

type Props = { icon: Glyph; iconColor?: string; kind?: TextKind; color?: keyof typeof ink; children: ReactNode };

/** A text behind a small icon. */
export const IconLine = ({ icon, iconColor, kind, color, children }: Props) => (
  <View style={styles.line}>
    <Icon {...icon} size={18} color={iconColor} />
    <AppText kind={kind} color={color} numberOfLines={2}>
      {children}
    </AppText>
  </View>
);

const styles = StyleSheet.create({ line: { flexDirection: 'row', alignItems: 'center', gap: space.part, flexShrink: 1 } });
