import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useScrollToFocusedField } from '@/platform/keyboard';

import { space } from '../theme/look';
import { FieldGroup } from './FieldGroup';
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
  const toFocusedField = useScrollToFocusedField();
  return (
    <View style={styles.page} {...area}>
      <ScrollView
        {...scroll}
        {...keyboardScroll}
        {...toFocusedField}
        style={styles.page}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
      >
        <FieldGroup>{children}</FieldGroup>
      </ScrollView>
      {mark}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingVertical: space.card, gap: space.cards, flexGrow: 1 },
});
