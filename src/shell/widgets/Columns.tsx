import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { count: number; gap: number; children: ReactNode };

/** How many columns of at least the `narrowest` width fit. */
export const columnsThatFit = (width: number, narrowest: number, gap: number): number =>
  Math.max(1, Math.floor((width + gap) / (narrowest + gap)));

/** Rows of equally wide children. Their width is a share of the parent's, so it follows a window that is resized. */
export const Columns = ({ count, gap, children }: Props) => (
  <View style={[styles.rows, { rowGap: gap, marginHorizontal: -gap / 2 }]}>
    {Children.map(children, (child) => (
      // Slightly under its share, or native rounding wraps the last column.
      <View style={{ width: `${99.99 / count}%`, paddingHorizontal: gap / 2 }}>{child}</View>
    ))}
  </View>
);

const styles = StyleSheet.create({ rows: { flexDirection: 'row', flexWrap: 'wrap' } });
