import { useEffect, useState } from 'react';

import { log } from '@/platform/log';
import { wait } from '@/platform/wait';

import { preloadIcons } from '../widgets/Icon';
import { firstRoutes, type RouteEntry } from './firstRoutes';
import { openPendingRoute } from './index';

/** Fetches the code and the icons of the other screens, again and again while there is no connection. */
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

/** The screens that can be opened: the first ones, and all once those have had time to start and the code has come. */
export function useRouteTable(): readonly RouteEntry[] {
  const [table, setTable] = useState(firstRoutes);
  useEffect(() => {
    void wait(500).then(fetchTable).then(setTable);
  }, []);
  useEffect(openPendingRoute, [table]);
  return table;
}
