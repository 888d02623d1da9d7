import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { space } from '../theme/look';

/** What a sheet tells. It scrolls when the sheet can't grow any more. */
export const SheetBody = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: space.sheet, gap: space.card },
});
