import { Platform, RefreshControl } from 'react-native';

import { usePull } from '@/platform/pull';

import { useBusy } from '../hooks/useBusy';
import { timeLimits } from '../service/client';
import { ink } from '../theme/look';
import { WaitingMark } from './WaitingMark';

/**
 * Pulling the content down asks for it again. The spinner stays until `onRefresh` has ended, but not so long
 * that a dead connection keeps the user from pulling again. Give `scroll` to the scroll view or list, `area`
 * to the view around it, and render `mark` in that view.
 */
export function usePullToRefresh(onRefresh: (() => Promise<unknown>) | undefined) {
  const [refreshing, run] = useBusy();
  const refresh = () =>
    void run(async () => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      await Promise.race([onRefresh?.(), new Promise((resolve) => (timer = setTimeout(resolve, timeLimits.panel)))]);
      clearTimeout(timer);
    });
  const { onScroll, area } = usePull(refresh);
  if (!onRefresh) return { scroll: {}, area: {}, mark: undefined };
  return {
    scroll: {
      onScroll,
      refreshControl: <RefreshControl refreshing={refreshing} onRefresh={refresh} colors={[ink.blue]} tintColor={ink.blue} />,
    },
    area,
    mark: Platform.OS === 'web' && refreshing && <WaitingMark label="Refreshing" />,
  };
}
