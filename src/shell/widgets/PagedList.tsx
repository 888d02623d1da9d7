import { FlashList } from '@shopify/flash-list';
import { useMemo, useState, type ReactElement } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { Dots } from './Dots';
import { EmptyState, type EmptyPicture } from './EmptyState';
import { FailureBar } from './FailureBar';
import { keyboardScroll } from './keyboardScroll';
import { ListCell } from './ListCell';
import { usePullToRefresh } from './usePullToRefresh';
import { WaitingMark } from './WaitingMark';

type Props<Row> = {
  /** Names the list for a screen reader. */
  label?: string;
  rows: readonly Row[];
  keyOf(row: Row): string;
  /** Renders a row. Row components are recycled, so keep their state in the screen. */
  renderRow(row: Row): ReactElement;
  /** Shows a loader instead of the rows. */
  loading?: boolean;
  /** New rows are loading, such as search results; the current ones stay visible. */
  replacing?: boolean;
  /** Pull-to-refresh callback. */
  onRefresh?(): Promise<unknown>;
  /** Called when the end of the list becomes visible, once per value of `rows`. */
  onEnd?(): void;
  /** True while the next page loads. */
  loadingMore?: boolean;
  /** Why the last request failed: shown in place of the rows, or below the list. */
  failure?: string;
  /** Repeats that request. A loader shows until it settles. */
  onRetry?(): unknown;
  /** What the list shows without rows. */
  emptyPicture?: EmptyPicture;
  /** Scrolls with the rows, above them. */
  header?: ReactElement;
};

/** A virtualised list of cards with infinite scrolling. */
export function PagedList<Row>({
  label,
  rows,
  keyOf,
  renderRow,
  loading = false,
  replacing = false,
  onRefresh,
  onEnd,
  loadingMore = false,
  failure,
  onRetry,
  emptyPicture,
  header,
}: Props<Row>) {
  const { scroll, area, mark } = usePullToRefresh(onRefresh);
  /** The running retries. One that hangs doesn't block the next. */
  const [retries, setRetries] = useState(0);
  const retry =
    onRetry &&
    (() => {
      setRetries((running) => running + 1);
      void Promise.resolve(onRetry()).finally(() => setRetries((running) => running - 1));
    });
  // FlashList keeps the first visible row in place. At the top that is the empty one, so new rows show up below it.
  // Memoised because FlashList reports the end of the list again for each new array.
  const data = useMemo(() => [undefined, ...rows], [rows]);
  return (
    <View role={label ? 'region' : undefined} accessibilityLabel={label} style={styles.fill} {...area}>
      {loading || rows.length === 0 ? (
        <ScrollView {...scroll} keyboardShouldPersistTaps="handled" style={styles.fill} contentContainerStyle={styles.grow}>
          <EmptyState loading={loading} failure={failure} onRetry={onRetry} picture={emptyPicture} />
        </ScrollView>
      ) : (
        <FlashList
          {...keyboardScroll}
          {...scroll}
          data={data}
          keyExtractor={(row) => (row ? keyOf(row) : 'top')}
          // Keeps the empty row out of the estimated row height.
          getItemType={(row) => (row ? 'row' : 'top')}
          renderItem={({ item }) => (item ? renderRow(item) : null)}
          CellRendererComponent={ListCell}
          ItemSeparatorComponent={Gap}
          ListHeaderComponent={header}
          ListFooterComponent={<View style={styles.foot}>{loadingMore && <Dots />}</View>}
          onEndReached={onEnd}
          onEndReachedThreshold={0.1}
          keyboardShouldPersistTaps="handled"
          // In a browser "on-drag" blurs the search field on any scroll, also one caused by new results.
          keyboardDismissMode={Platform.OS === 'web' ? 'none' : 'on-drag'}
          contentContainerStyle={styles.content}
        />
      )}
      {failure && !loading && rows.length > 0 && <FailureBar message={failure} onRetry={retry} />}
      {mark || ((replacing || retries > 0) && !loading && !loadingMore && <WaitingMark label="Loading" />)}
    </View>
  );
}

const Gap = ({ leadingItem }: { leadingItem: unknown }) => (leadingItem ? <View style={styles.gap} /> : null);

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  content: { paddingTop: space.card },
  gap: { height: space.cards },
  foot: { minHeight: space.dialog * 2, justifyContent: 'center' },
});
