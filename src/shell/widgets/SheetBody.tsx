import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { space } from '../theme/look';
import { FieldScroll } from './FieldScroll';
import { keyboardScroll } from './keyboardScroll';

/** A sheet's content. It scrolls once the sheet has reached its maximum height. */
export const SheetBody = ({ children }: { children: ReactNode }) => (
  <FieldScroll {...keyboardScroll} style={styles.scroll} contentContainerStyle={styles.content}>
    {children}
  </FieldScroll>
);

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: space.sheet, gap: space.card },
});
