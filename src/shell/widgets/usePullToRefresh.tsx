import { Platform, RefreshControl } from 'react-native';

import { usePull } from '@/platform/pull';

import { useBusy } from '../hooks/useBusy';
import { timeLimits } from '../service/client';
import { ink } from '../theme/look';
import { WaitingMark } from './WaitingMark';

/**
 * Pull-to-refresh. The spinner shows until `onRefresh` settles, or until a time limit so that the user can pull again.
 * Spread `scroll` on the scroll view and `area` on its container, and render `mark` in the container.
 */
export function usePullToRefresh(onRefresh: (() => Promise<unknown>) | undefined) {
  const [refreshing, run] = useBusy();
  const refresh = () =>
    void run(async () => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      await Promise.race([onRefresh?.(), new Promise((resolve) => (timer = setTimeout(resolve, timeLimits.panel)))]);
      clearTimeout(timer);
    });
  const area = usePull(refresh);
  if (!onRefresh) return { scroll: {}, area: {}, mark: undefined };
  return {
    scroll: {
      refreshControl: <RefreshControl refreshing={refreshing} onRefresh={refresh} colors={[ink.blue]} tintColor={ink.blue} />,
    },
    area,
    mark: Platform.OS === 'web' && refreshing && <WaitingMark label="Refreshing" />,
  };
}
