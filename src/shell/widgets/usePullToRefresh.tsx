import { Platform, RefreshControl, StyleSheet, View } from 'react-native';

import { usePull } from '../../platform/pull';
import { ink, space } from '../theme/look';
import { useBusy } from '../useBusy';
import { Dots } from './Dots';

/**
 * Pulling the content down asks for it again; the spinner stays until `onRefresh` has ended. Give `scroll` to
 * the scroll view or list, `area` to the view around it, and render `mark` in that view.
 */
export function usePullToRefresh(onRefresh: (() => Promise<unknown>) | undefined) {
  const [refreshing, run] = useBusy();
  const refresh = () =>
    void run(async () => {
      await onRefresh?.();
    });
  const { onScroll, area } = usePull(refresh);
  if (!onRefresh) return { scroll: {}, area: {}, mark: undefined };
  return {
    scroll: {
      onScroll,
      refreshControl: <RefreshControl refreshing={refreshing} onRefresh={refresh} colors={[ink.blue]} tintColor={ink.blue} />,
    },
    area,
    mark: Platform.OS === 'web' && refreshing && (
      <View style={styles.mark}>
        <Dots label="Refreshing" />
      </View>
    ),
  };
}

const styles = StyleSheet.create({ mark: { position: 'absolute', top: space.part, alignSelf: 'center' } });
