import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type GradientProps = {
  colors: readonly [string, string, ...string[]];
  /** Colour stops from 0 to 1; evenly spaced by default. */
  locations?: readonly [number, number, ...number[]];
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A vertical gradient background. */
export const Gradient = (props: GradientProps) => <LinearGradient {...props} />;
