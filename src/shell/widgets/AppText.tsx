import { Platform, StyleSheet, Text, type TextProps } from 'react-native';

import { ink, type, type TextKind } from '../theme/look';

type Props = TextProps & { kind?: TextKind; color?: keyof typeof ink };

/**
 * Every text of the app: its size and weight by kind, whatever font size the phone is set to. Blanks with
 * which a text begins stay in it, but don't indent it.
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
  // A browser would let one long word push away what stands beside it.
  text: { flexShrink: 1, minWidth: 0 },
  // A browser makes a line higher for a smaller text with the same line height.
  blanks: { fontSize: 1, lineHeight: Platform.OS === 'web' ? 1 : undefined },
});
