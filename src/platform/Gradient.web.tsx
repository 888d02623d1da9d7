import { View, type ViewStyle } from 'react-native';

import type { GradientProps } from './Gradient';

/** Uses a CSS gradient. The library measures its view first, and until then its gradient is horizontal. */
export function Gradient({ colors, locations, style, children }: GradientProps) {
  const stops = colors.map((color, index) => (locations ? `${color} ${(locations[index] ?? 1) * 100}%` : color));
  const ground: object = { backgroundImage: `linear-gradient(${stops.join()})` };
  return <View style={[style, ground as ViewStyle]}>{children}</View>;
}
