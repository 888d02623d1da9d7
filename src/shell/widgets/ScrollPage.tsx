/*
 * Wraps a page's content in a scroll view with optional pull-to-refresh. `usePullToRefresh` takes
 * the callback and returns three parts that belong together: props for the scroll view, props for
 * the view around it, and a mark that is placed outside the scrolled content.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { FieldGroup } from './FieldGroup';
import { FieldScroll } from './FieldScroll';
import { keyboardScroll } from './keyboardScroll';
import { usePullToRefresh } from './usePullToRefresh';

type Props = {
  /** Pull-to-refresh callback. */
  onRefresh?(): Promise<unknown>;
  children: ReactNode;
};

/** Content that scrolls. */
export function ScrollPage({ onRefresh, children }: Props) {
  const { scroll, area, mark } = usePullToRefresh(onRefresh);
  return (
    <View style={styles.page} {...area}>
      <FieldScroll {...scroll} {...keyboardScroll} style={styles.page} contentContainerStyle={styles.content}>
        <FieldGroup>{children}</FieldGroup>
      </FieldScroll>
      {mark}
    </View>
  );
}

/**
 * `flexGrow` lets short content fill the height of the page, while longer content still scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingVertical: space.card, gap: space.cards, flexGrow: 1 },
});
