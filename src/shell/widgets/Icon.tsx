import FontAwesome from '@expo/vector-icons/FontAwesome';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';

import { log } from '@/platform/log';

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

/** Preloads the icon fonts, so that icons don't shift the layout. */
export function preloadIcons(): void {
  for (const font of [MaterialCommunityIcons, MaterialIcons, FontAwesome]) {
    font.loadFont().catch((failure: unknown) => log('No icons', failure));
  }
}

/** A glyph from one of the three icon fonts. Hidden from screen readers; its control carries the label. */
export function Icon({ size = 24, color = ink.blue, ...glyph }: IconProps) {
  const drawn = { size: moderatescale(size), color, 'aria-hidden': true, allowFontScaling: false } as const;
  if (glyph.font === 'material') return <MaterialIcons {...drawn} name={glyph.name} />;
  if (glyph.font === 'awesome') return <FontAwesome {...drawn} name={glyph.name} />;
  return <MaterialCommunityIcons {...drawn} name={glyph.name} />;
}

/** The control library's own icons are unnamed images to a screen reader. Their buttons carry the labels. */
export const paperSettings = {
  icon: ({ name, size, color }: { name: string; size: number; color?: string }) => (
    <MaterialCommunityIcons aria-hidden allowFontScaling={false} name={name as Glyphs['community']} size={size} color={color} />
  ),
};
