import { Platform, StyleSheet, Text, type TextProps } from 'react-native';

import { ink, type, type TextKind } from '../theme/look';

type Props = TextProps & { kind?: TextKind; color?: keyof typeof ink };

/**
 * Every text of the app: its size and weight by kind, whatever font size the phone is set to. Blanks with
 * which a text begins stay in it, but don't indent it.
 */
export function AppText({ kind = 'value', color = 'text', style, children, ...rest }: Props) {
  // A browser drops them by itself from a text that is kept to one line.
  const drawn = typeof children === 'string' && (Platform.OS !== 'web' || rest.numberOfLines !== 1);
  const blanks = drawn ? children.length - children.trimStart().length : 0;
  const pulled = blanks > 0 && { marginLeft: -blanks * 0.25 * type[kind].fontSize };
  return (
    <Text allowFontScaling={false} style={[type[kind], { color: ink[color] }, styles.text, pulled, style]} {...rest}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({ text: { flexShrink: 1 } });
