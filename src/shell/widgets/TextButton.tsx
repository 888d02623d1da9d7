/*
 * A pressable text without a frame that dims while pressed. It keeps no state; the caller supplies
 * the text, the colour and the action.
 */
import { Pressable, StyleSheet } from 'react-native';

import { textTarget } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

type Props = {
  text: string;
  /** The accessibility label, if the text is not enough. */
  label?: string;
  color?: 'blue' | 'red';
  onPress(): void;
};

/** A small action beside a heading. */
export function TextButton({ text, label, color = 'blue', onPress }: Props) {
  // `void` drops whatever the handler returns, such as the promise of an async one.
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={() => void onPress()}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <AppText kind="tile" color={color}>
        {text}
      </AppText>
    </Pressable>
  );
}

/**
 * The minimum width keeps a short word easy to hit, and `flex-end` puts the word at the right edge
 * of that wider target.
 */
const styles = StyleSheet.create({
  target: { ...textTarget, minWidth: moderatescale(44), alignItems: 'flex-end' },
  pressed: { opacity: 0.6 },
});
