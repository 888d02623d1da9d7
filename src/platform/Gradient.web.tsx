import { View, type ViewStyle } from 'react-native';

import type { GradientProps } from './Gradient';

/**
 * Drawn by the browser itself. The library measures first, and a covered page has no size: on the way back to it,
 * its colours would run from left to right for a moment.
 */
export function Gradient({ colors, locations, style, children }: GradientProps) {
  const stops = colors.map((color, index) => (locations ? `${color} ${(locations[index] ?? 1) * 100}%` : color));
  const ground: object = { backgroundImage: `linear-gradient(${stops.join()})` };
  return <View style={[style, ground as ViewStyle]}>{children}</View>;
}
