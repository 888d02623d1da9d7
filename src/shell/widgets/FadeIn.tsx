/*
 * Wraps its children in an animated view whose opacity runs from 0.2 to 1 over 150 ms once it has
 * mounted.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Platform, type StyleProp, type ViewStyle } from 'react-native';

/** Fades its children in on mount. */
export function FadeIn({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  // Held in state so that re-renders reuse one value; a new one would restart the fade.
  const [opacity] = useState(() => new Animated.Value(0.2));
  useEffect(() => {
    // Web has no native animation driver, so it is requested on phones only.
    Animated.timing(opacity, { toValue: 1, duration: 150, useNativeDriver: Platform.OS !== 'web' }).start();
  }, [opacity]);
  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}
