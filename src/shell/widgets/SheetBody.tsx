import { use, type ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useScrollToFocusedField } from '@/platform/keyboard';

import { space } from '../theme/look';
import { keyboardScroll } from './keyboardScroll';
import { BottomPadding } from './Sheet';

type Props = {
  /** Without padding and gaps, for rows that reach from side to side. */
  flush?: boolean;
  children: ReactNode;
};

/** A sheet's content. It scrolls once the sheet has reached its maximum height. */
export function SheetBody({ flush = false, children }: Props) {
  const toFocusedField = useScrollToFocusedField();
  const padding = use(BottomPadding);
  return (
    <ScrollView
      {...keyboardScroll}
      {...toFocusedField}
      keyboardShouldPersistTaps="handled"
      style={[styles.scroll, { marginBottom: -padding }]}
      contentContainerStyle={[!flush && styles.content, padding > 0 && { paddingBottom: padding }]}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: space.sheet, gap: space.card },
});
