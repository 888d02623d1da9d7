import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink, lift, margin, radius, space, surface, tint } from '../theme/look';
import { CardButton } from './CardButton';

type Props = {
  children: ReactNode;
  /** Makes the whole card a button; needs a `label`. */
  onPress?(): void;
  label?: string;
  /** Still to be filled in: a red border. */
  mandatory?: boolean;
  /** Adds spacing between children, for fields and buttons. */
  apart?: boolean;
};

export function Card({ children, onPress, label, mandatory = false, apart = false }: Props) {
  const look = [styles.card, apart && styles.apart, mandatory && styles.mandatory];
  if (!onPress) return <View style={look}>{children}</View>;
  return (
    <CardButton accessibilityLabel={label} onPress={onPress} style={({ pressed }) => [...look, styles.target, pressed && styles.pressed]}>
      {children}
    </CardButton>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: margin,
    backgroundColor: surface.card,
    borderRadius: radius.card,
    padding: space.card,
    boxShadow: lift,
  },
  apart: { gap: space.card },
  mandatory: { borderWidth: 1.3, borderColor: ink.red },
  target: { minHeight: 44 },
  pressed: { backgroundColor: tint.blue },
});
