import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';

/** Buttons of equal width side by side; a missing one leaves its room to the others. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{Children.map(children, (button) => button && <View style={styles.button}>{button}</View>)}</View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.cards }, button: { flex: 1 } });
