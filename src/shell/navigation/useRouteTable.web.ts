import { useEffect, useState } from 'react';

import { log } from '@/platform/log';
import { wait } from '@/platform/wait';

import { firstRoutes, type RouteEntry } from './firstRoutes';
import { useLoadingRoute } from './index';
import { hasFailed, LoadingScreen } from './LoadingScreen';

/** Loads the code of the remaining screens, retrying while offline. */
async function fetchTable(): Promise<readonly RouteEntry[]> {
  for (;;) {
    try {
      return (await import('./routeTable')).routeTable;
    } catch (failure) {
      log('The other screens are not here yet', failure);
      hasFailed.set(true);
      await wait(3000);
    }
  }
}

/** The available screens: the startup ones and the one being opened first, then all once their code has loaded. */
export function useRouteTable(): readonly RouteEntry[] {
  const [table, setTable] = useState<readonly RouteEntry[]>();
  const loading = useLoadingRoute();
  useEffect(() => {
    void wait(500).then(fetchTable).then(setTable);
  }, []);
  useEffect(() => loading?.open(), [loading]);
  return table ?? (loading ? [...firstRoutes, { name: loading.name, getComponent: () => LoadingScreen }] : firstRoutes);
}
