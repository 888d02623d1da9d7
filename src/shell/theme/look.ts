import { StyleSheet } from 'react-native';

import { moderatescale } from './scaling';

/** Colours of texts, icons and fills under white text. */
export const ink = {
  text: '#111111',
  quiet: '#52606F',
  blue: '#0466DE',
  green: '#2F7A12',
  red: '#B3261E',
  yellow: '#7A5C00',
  white: '#FFFFFF',
};
/** The background for the `ink` colour of the same name. */
export const tint = { blue: '#E6F0FD', green: '#EDF7E2', red: '#FDECEA', yellow: '#FDF6D8' };
/** Blue: tappable or upcoming. Green: done. Red: late or missing. Yellow: waiting. */
export type Hue = keyof typeof tint;
export const surface = { canvas: '#F2F5F9', card: '#FFFFFF', off: '#DDE4ED', pressed: '#0353B5' };
export const line = { hair: '#DDE4ED', button: '#B8C3D0', edge: '#7D8A9A' };

const scaled = <Names extends string>(sizes: Record<Names, number>): Record<Names, number> =>
  Object.fromEntries(Object.entries<number>(sizes).map(([name, size]) => [name, moderatescale(size)])) as Record<Names, number>;

export const space = scaled({ pair: 4, part: 8, cards: 10, card: 12, sheet: 16, dialog: 20 });
/** The horizontal page margin of cards. */
export const margin = '2.5%';
export const radius = { ...scaled({ cell: 5, card: 10, sheet: 20 }), pill: 999 };
export const lift = '0px 1px 6px rgba(4, 102, 222, 0.10)';
export const backdrop = 'rgba(0, 0, 0, 0.5)';

const text = (size: number, weight: '400' | '600' | '700', height = 1.4) => ({
  fontSize: moderatescale(size),
  fontWeight: weight,
  lineHeight: moderatescale(size) * height,
});

export const type = StyleSheet.create({
  clock: { ...text(36, '700', 1.3), fontVariant: ['tabular-nums'] },
  figure: text(20, '700', 1.3),
  title: text(16, '700', 1.3),
  strong: text(14, '700'),
  header: text(14, '600'),
  input: text(14, '400'),
  value: text(13, '400'),
  tile: text(13, '600'),
  label: text(12, '600'),
  small: text(11, '600'),
});

/** The minimum height of anything that can be tapped. */
const touchHeight = Math.max(44, moderatescale(44));

/** Makes one line of tappable text a full touch target without making its row taller. `hitSlop` does nothing in a browser. */
export const textTarget = {
  minHeight: touchHeight,
  marginVertical: (type.tile.lineHeight - touchHeight) / 2,
  justifyContent: 'center',
  zIndex: 1,
} as const;

export type TextKind = keyof typeof type;
