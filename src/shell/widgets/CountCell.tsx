/*
 * Draws a count on a pale ground of its own hue. With `onPress` the cell is a button; without it,
 * a plain view of the same size and look, so both kinds line up in one row.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { radius, tint, type Hue } from '../theme/look';
import { moderatescale, verticalscale } from '../theme/scaling';
import { AppText } from './AppText';

type Props = {
  count: string | number;
  color: Hue;
  /** What is counted, for a screen reader. */
  label: string;
  onPress?(): void;
};

/** A coloured count that opens its list. */
export function CountCell({ count, color, label, onPress }: Props) {
  const ground = { backgroundColor: tint[color] };
  const figure = (
    <AppText kind="strong" color={color} numberOfLines={1} style={styles.figure}>
      {count}
    </AppText>
  );
  // Spoken in place of the bare figure, for example "Open: 5" for the label "Open" and a count of
  // 5.
  const name = `${label}: ${count}`;
  if (!onPress) {
    return (
      <View accessible role="group" accessibilityLabel={name} style={[styles.cell, ground]}>
        {figure}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      accessibilityLabel={name}
      onPress={onPress}
      style={({ pressed }) => [styles.cell, ground, pressed && styles.pressed]}
    >
      {figure}
    </Pressable>
  );
}

/**
 * The height never drops below 44, however small the scaled 40 becomes. Tabular digits keep
 * figures equally wide.
 */
const styles = StyleSheet.create({
  cell: {
    minWidth: moderatescale(60),
    height: Math.max(verticalscale(40), 44),
    borderRadius: radius.cell,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.7 },
  figure: { fontVariant: ['tabular-nums'] },
});
