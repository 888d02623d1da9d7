import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type GradientProps = {
  colors: readonly [string, string, ...string[]];
  /** Where each colour stands, from 0 to 1; evenly spread unless given. */
  locations?: readonly [number, number, ...number[]];
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A ground that runs through several colours from top to bottom. */
export const Gradient = (props: GradientProps) => <LinearGradient {...props} />;
