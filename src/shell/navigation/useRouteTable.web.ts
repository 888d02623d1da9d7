import { useEffect, useState } from 'react';

import { log } from '@/platform/log';
import { wait } from '@/platform/wait';

import { preloadIcons } from '../widgets/Icon';
import { firstRoutes, type RouteEntry } from './firstRoutes';
import { openPendingRoute } from './index';

/** Loads the code and icons of the remaining screens, retrying while offline. */
async function fetchTable(): Promise<readonly RouteEntry[]> {
  for (;;) {
    try {
      const { routeTable } = await import('./routeTable');
      preloadIcons();
      return routeTable;
    } catch (failure) {
      log('The other screens are not here yet', failure);
      await wait(3000);
    }
  }
}

/** The available screens: the startup ones first, then all once their code has loaded. */
export function useRouteTable(): readonly RouteEntry[] {
  const [table, setTable] = useState<readonly RouteEntry[]>(firstRoutes);
  useEffect(() => {
    void wait(500).then(fetchTable).then(setTable);
  }, []);
  useEffect(openPendingRoute, [table]);
  return table;
}
