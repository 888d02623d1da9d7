/*
 * Draws an icon inside a round pressable whose size doesn't depend on the icon's. The header and
 * tint flags choose the icon's default color and the backgrounds at rest and while pressed.
 */
import { Pressable, StyleSheet } from 'react-native';

import { ink, surface, tint } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { Icon, type Glyph } from './Icon';

type Props = {
  icon: Glyph;
  /** What it does, for a screen reader and for tests. */
  label: string;
  onPress(): void;
  size?: number;
  /**
   * Wins over the default that `onBlue` selects.
   */
  color?: string;
  /** For use on a blue header. */
  onBlue?: boolean;
  /** Adds a tinted circle. */
  tinted?: boolean;
};

/**
 * `color` has to come after `onBlue` here, because its default reads that value.
 */
export function IconButton({
  icon,
  label,
  onPress,
  size = 24,
  onBlue = false,
  tinted = false,
  color = onBlue ? ink.white : ink.blue,
}: Props) {
  // Later styles win, so the pressed background replaces the tint.
  return (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPress={() => void onPress()}
      style={({ pressed }) => [
        styles.target,
        tinted && { backgroundColor: tint.blue },
        pressed && { backgroundColor: onBlue ? 'rgba(255, 255, 255, 0.15)' : tinted ? surface.off : tint.blue },
      ]}
    >
      <Icon {...icon} size={size} color={color} />
    </Pressable>
  );
}

/**
 * The target stays 44 before scaling; an icon of 24 leaves 10 on each side.
 */
const side = moderatescale(44);
const styles = StyleSheet.create({
  target: { width: side, height: side, borderRadius: side / 2, alignItems: 'center', justifyContent: 'center' },
});
