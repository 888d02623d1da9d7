import { use, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { space } from '../theme/look';
import { FieldScroll } from './FieldScroll';
import { keyboardScroll } from './keyboardScroll';
import { BottomPadding } from './Sheet';

type Props = {
  /** Without padding and gaps, for rows that reach from side to side. */
  flush?: boolean;
  children: ReactNode;
};

/** A sheet's content. It scrolls once the sheet has reached its maximum height. */
export function SheetBody({ flush = false, children }: Props) {
  const padding = use(BottomPadding);
  return (
    <FieldScroll
      {...keyboardScroll}
      style={[styles.scroll, { marginBottom: -padding }]}
      contentContainerStyle={[!flush && styles.content, padding > 0 && { paddingBottom: padding }]}
    >
      {children}
    </FieldScroll>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { padding: space.sheet, gap: space.card },
});
