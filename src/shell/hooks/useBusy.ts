import { useState, useSyncExternalStore } from 'react';

import { onLogout } from '../store/logout';
import { observable } from '../store/observable';

const underway = observable<readonly unknown[]>([]);
onLogout(() => underway.set([]));

/**
 * `run` does one thing at a time: a second call while the first one works does nothing. The busy state ends
 * with every outcome. Leaving the screen doesn't stop a request, so what must not be sent twice gets a name:
 * whoever uses the same one is busy with it too, such as the same screen when it is opened again.
 */
export function useBusy(name?: string): [busy: boolean, run: (work: () => Promise<unknown>) => Promise<void>] {
  const [own] = useState(() => Symbol());
  const action = name ?? own;
  const isBusy = () => underway.get().includes(action);
  const busy = useSyncExternalStore(underway.subscribe, isBusy, isBusy);

  const run = async (work: () => Promise<unknown>) => {
    if (isBusy()) return;
    underway.set([...underway.get(), action]);
    try {
      await work();
    } finally {
      underway.set(underway.get().filter((one) => one !== action));
    }
  };

  return [busy, run];
}
