/*
 * Wraps each child in a box with the same flex. A null or false child gets no box, so the
 * remaining buttons share its width.
 */
import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';

/** Equal-width buttons in a row. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{Children.map(children, (button) => button && <View style={styles.button}>{button}</View>)}</View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.cards }, button: { flex: 1 } });
