import type { Ref } from 'react';
import { Platform, StyleSheet, Text, type TextProps } from 'react-native';

import { ink, type, type TextKind } from '../theme/look';

type Props = TextProps & { ref?: Ref<Text>; kind?: TextKind; color?: keyof typeof ink };

/**
 * The app's text component. `kind` sets size and weight; the system font scale is ignored. Leading spaces are kept but take
 * no width.
 */
export function AppText({ kind = 'value', color = 'text', style, children, ...rest }: Props) {
  const blanks = typeof children === 'string' ? (/^ +(?=\S)/.exec(children)?.[0] ?? '') : '';
  return (
    <Text allowFontScaling={false} style={[type[kind], { color: ink[color] }, styles.text, style]} {...rest}>
      {blanks ? (
        <>
          <Text style={styles.blanks}>{blanks}</Text>
          {String(children).slice(blanks.length)}
        </>
      ) : (
        children
      )}
    </Text>
  );
}

const styles = StyleSheet.create({
  // On the web, a long word would otherwise push its siblings away.
  text: { flexShrink: 1, minWidth: 0 },
  // On the web, a smaller nested font with the same line height makes the line taller.
  blanks: { fontSize: 1, lineHeight: Platform.OS === 'web' ? 1 : undefined },
});
