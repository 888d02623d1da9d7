import { Pressable, StyleSheet, View } from 'react-native';

import { ink, line, radius, space, surface, tint } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Dots } from './Dots';
import { Icon, type Glyph } from './Icon';

const looks = {
  primary: { fill: ink.blue, ink: 'white', border: undefined },
  accept: { fill: ink.green, ink: 'white', border: undefined },
  second: { fill: tint.blue, ink: 'blue', border: undefined },
  refuse: { fill: tint.red, ink: 'red', border: undefined },
  neutral: { fill: surface.card, ink: 'text', border: line.button },
} as const;

export type ButtonProps = {
  title: string;
  onPress(): void;
  /** One filled button (primary or accept) in a row; a second action is `second` or `refuse`, Back and Cancel are `neutral`. */
  kind?: keyof typeof looks;
  /** Shows a loader and ignores further taps. */
  busy?: boolean;
  disabled?: boolean;
  /** Looks disabled but still takes a tap. */
  dimmed?: boolean;
  icon?: Glyph;
  /** An icon after the title, such as Next's arrow. */
  iconAfter?: Glyph;
  /** The accessibility label, if the title is not enough. */
  label?: string;
};

export function Button({
  title,
  onPress,
  kind = 'primary',
  busy = false,
  disabled = false,
  dimmed = false,
  icon,
  iconAfter,
  label = title.trim(),
}: ButtonProps) {
  if (busy) {
    return (
      <View style={styles.button}>
        <Dots label={`${label}: please wait`} />
      </View>
    );
  }
  const look = looks[kind];
  const isGrey = disabled || dimmed;
  const color = isGrey ? 'quiet' : look.ink;
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      disabled={disabled}
      onPress={() => void onPress()}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: isGrey ? surface.off : pressed && kind === 'primary' ? surface.pressed : look.fill },
        look.border && !isGrey && { borderWidth: 1, borderColor: look.border },
        pressed && kind !== 'primary' && styles.pressed,
      ]}
    >
      {icon && <Icon {...icon} size={20} color={ink[color]} />}
      <AppText kind="strong" color={color} numberOfLines={2} style={styles.title}>
        {title}
      </AppText>
      {iconAfter && <Icon {...iconAfter} size={20} color={ink[color]} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: moderatescale(48),
    borderRadius: radius.card,
    paddingHorizontal: space.card,
    gap: space.part,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.85 },
  title: { textAlign: 'center' },
});
