import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';

import { useTopLayer } from './backKey';

/** How far apart two taps on the same spot can be. */
const thumb = 40;
const reactionTime = 350;

/**
 * Covers the spot of the last tap for a moment after a page, sheet or dialog has opened or closed. A repeated tap would hit
 * whatever has just appeared there, such as the Accept button.
 */
export function TapShield({ children }: { children: ReactNode }) {
  const lastTap = useRef<{ left: number; top: number }>(undefined);
  const [covered, setCovered] = useState<{ left: number; top: number }>();
  const topLayer = useTopLayer();
  useEffect(() => {
    setCovered(lastTap.current);
    const timer = setTimeout(() => setCovered(undefined), reactionTime);
    return () => clearTimeout(timer);
  }, [topLayer]);

  const noteTap = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    lastTap.current = { left: pageX - thumb, top: pageY - thumb };
    return false;
  };
  return (
    <View onStartShouldSetResponderCapture={noteTap} style={styles.app}>
      {children}
      {covered && <View collapsable={false} style={[styles.shield, covered]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  app: { flex: 1 },
  shield: { position: 'absolute', width: 2 * thumb, height: 2 * thumb },
});
