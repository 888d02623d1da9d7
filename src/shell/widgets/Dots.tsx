/*
 * One clock value runs from 0 to 3 in a loop, and each dot derives its opacity from it. The label
 * is both announced and set on the progress bar.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';

import { useAnnounced } from '@/platform/announce';

import { ink, space } from '../theme/look';
import { moderatescale } from '../theme/scaling';

/**
 * Milliseconds per dot, so a full round takes 900.
 */
const beat = 300;

/** The loader: three dots that light up in turn. */
export function Dots({ label = 'Loading', color = ink.blue }: { label?: string; color?: string }) {
  // Kept in state so that rerenders reuse the same value and the loop is not restarted.
  const [clock] = useState(() => new Animated.Value(0));
  useAnnounced(label);
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(clock, { toValue: 3, duration: 3 * beat, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' }),
    );
    turning.start();
    return () => turning.stop();
  }, [clock]);
  return (
    <View role="progressbar" aria-live="polite" accessibilityLabel={label} style={styles.row}>
      {[0, 1, 2].map((dot) => {
        // Turn 3 equals turn 0 through the remainder, so the loop restarts without a jump: dot 0
        // goes 1, 0.3, 0.3, 1.
        const lit = clock.interpolate({ inputRange: [0, 1, 2, 3], outputRange: [0, 1, 2, 3].map((turn) => (turn % 3 === dot ? 1 : 0.3)) });
        return <Animated.View key={dot} style={[styles.dot, { backgroundColor: color, opacity: lit }]} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.pair * 1.5, alignItems: 'center', justifyContent: 'center' },
  dot: { width: moderatescale(10), height: moderatescale(10), borderRadius: moderatescale(5) },
});
