import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { line, space, surface } from '../theme/look';

/** The buttons that end or leave a page, side by side at the foot of the screen: Back left, Next right. */
export function ActionBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: space.part + bottom }]}>
      {Children.map(children, (button) => button && <View style={styles.button}>{button}</View>)}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: space.cards,
    paddingTop: space.part,
    // In line with the cards above it.
    paddingHorizontal: '2.5%',
    backgroundColor: surface.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: line.hair,
  },
  button: { flex: 1 },
});
