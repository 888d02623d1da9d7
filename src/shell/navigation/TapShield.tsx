import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { lastTap, thumb } from '../dialogs/strayTap';

const reactionTime = 500;

/**
 * Covers the spot of the last tap for a moment after it mounts with a new page. A page that opens after a save comes too late
 * for the double-tap check, and a repeated tap would hit its button unseen.
 */
export function TapShield() {
  const [tap, setTap] = useState(lastTap);
  useEffect(() => {
    const timer = setTimeout(() => setTap(undefined), reactionTime);
    return () => clearTimeout(timer);
  }, []);
  return tap && <View collapsable={false} style={[styles.shield, { left: tap.x - thumb, top: tap.y - thumb }]} />;
}

const styles = StyleSheet.create({
  shield: { position: 'absolute', width: 2 * thumb, height: 2 * thumb },
});
