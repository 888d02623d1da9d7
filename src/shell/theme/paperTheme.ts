/*
 * Maps the colours of `look` onto the colour roles of react-native-paper's light theme. The listed
 * entries come after the spread defaults and win over them; a role that is not listed keeps the
 * library's value. In a window 350 wide `roundness` stays 2, so buttons get a radius of 10.
 */
import { MD3LightTheme } from 'react-native-paper';

import { backdrop, ink, line, surface, tint } from './look';
import { moderatescale } from './scaling';

const white = surface.card;

/** The react-native-paper theme. Its buttons use five times `roundness` as their radius. */
export const paperTheme = {
  ...MD3LightTheme,
  roundness: moderatescale(2),
  colors: {
    ...MD3LightTheme.colors,
    primary: ink.blue,
    onPrimary: white,
    primaryContainer: tint.blue,
    onPrimaryContainer: ink.blue,
    secondaryContainer: tint.blue,
    onSecondaryContainer: ink.blue,
    background: surface.canvas,
    surface: white,
    surfaceVariant: surface.canvas,
    onSurface: ink.text,
    onSurfaceVariant: ink.quiet,
    outline: line.edge,
    outlineVariant: line.hair,
    error: ink.red,
    surfaceDisabled: surface.off,
    onSurfaceDisabled: ink.quiet,
    backdrop,
    elevation: { level0: white, level1: white, level2: white, level3: white, level4: white, level5: white },
  },
};
