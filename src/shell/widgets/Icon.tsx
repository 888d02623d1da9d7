import FontAwesome from '@expo/vector-icons/FontAwesome';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Platform } from 'react-native';

import { log } from '../../platform/log';
import { ink } from '../theme/look';
import { moderatescale } from '../theme/scaling';

type Glyphs = {
  community: keyof typeof MaterialCommunityIcons.glyphMap;
  material: keyof typeof MaterialIcons.glyphMap;
  awesome: keyof typeof FontAwesome.glyphMap;
};

export type Glyph = {
  [Font in keyof Glyphs]: Font extends 'community' ? { font?: Font; name: Glyphs[Font] } : { font: Font; name: Glyphs[Font] };
}[keyof Glyphs];

export type IconProps = Glyph & { size?: number; color?: string };

/**
 * Reads the icon fonts that a phone has in the app, so that the first icons are there at once and move nothing. A
 * browser loads each with its first icon.
 */
export function readyIcons(): void {
  if (Platform.OS === 'web') return;
  for (const font of [MaterialCommunityIcons, MaterialIcons, FontAwesome]) {
    font.loadFont().catch((failure: unknown) => log('No icons', failure));
  }
}

/** A glyph of one of the three icon fonts. It says nothing to a screen reader: its control carries the label. */
export function Icon({ size = 24, color = ink.blue, ...glyph }: IconProps) {
  const drawn = { size: moderatescale(size), color, 'aria-hidden': true, allowFontScaling: false } as const;
  if (glyph.font === 'material') return <MaterialIcons {...drawn} name={glyph.name} />;
  if (glyph.font === 'awesome') return <FontAwesome {...drawn} name={glyph.name} />;
  return <MaterialCommunityIcons {...drawn} name={glyph.name} />;
}
