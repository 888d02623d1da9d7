import { FlashList } from '@shopify/flash-list';
import type { ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { Dots } from './Dots';
import { EmptyState } from './EmptyState';
import { LoadFailure } from './LoadFailure';
import { usePullToRefresh } from './usePullToRefresh';
import { WaitingMark } from './WaitingMark';

type Props<Row> = {
  /** Names the list for a screen reader. */
  label?: string;
  rows: readonly Row[];
  keyOf(row: Row): string;
  /**
   * Draws a row. Rows that scroll out of sight lend their components to others, so a row must hold no state
   * of its own: keep it in the screen.
   */
  renderRow(row: Row): ReactElement;
  /** No answer yet: the loader stands in place of the rows. */
  loading?: boolean;
  /** Other rows are on their way, such as those of a search; these stay on view until then. */
  replacing?: boolean;
  /** The user pulled the list down. */
  onRefresh?(): Promise<unknown>;
  /** The last rows come into sight. Called once for each state of `rows`. */
  onEnd?(): void;
  /** The next page is on its way. */
  loadingMore?: boolean;
  /** Why the last request failed: shown in place of the rows, or under them. */
  failure?: string;
  onRetry?(): void;
  /** Scrolls with the rows, above them. */
  header?: ReactElement;
};

/** A long list of cards: fast to scroll at any length, with the next page at its end. */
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
  header,
}: Props<Row>) {
  const { scroll, area, mark } = usePullToRefresh(onRefresh);
  return (
    <View role={label ? 'region' : undefined} accessibilityLabel={label} style={styles.fill} {...area}>
      {loading || rows.length === 0 ? (
        <ScrollView {...scroll} style={styles.fill} contentContainerStyle={styles.grow}>
          <EmptyState loading={loading} failure={failure} onRetry={onRetry} />
        </ScrollView>
      ) : (
        <FlashList
          {...scroll}
          data={rows}
          keyExtractor={keyOf}
          renderItem={({ item }) => renderRow(item)}
          ItemSeparatorComponent={Gap}
          ListHeaderComponent={header}
          ListFooterComponent={
            <View style={styles.foot}>{loadingMore ? <Dots /> : failure ? <LoadFailure message={failure} onRetry={onRetry} /> : null}</View>
          }
          onEndReached={onEnd}
          onEndReachedThreshold={0.1}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.content}
        />
      )}
      {mark || (replacing && !loading && <WaitingMark label="Loading" />)}
    </View>
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  grow: { flexGrow: 1 },
  content: { paddingTop: space.card },
  gap: { height: space.cards },
  foot: { minHeight: space.dialog * 2, justifyContent: 'center' },
});
