import { useState, useSyncExternalStore } from 'react';

import { onLogout } from '../store/logout';
import { observable } from '../store/observable';

const inFlight = observable<readonly unknown[]>([]);
onLogout(() => inFlight.set([]));

/** Whether the action of this name is running. */
export const isRunning = (name: string): boolean => inFlight.get().includes(name);

/**
 * `run` ignores calls while one is running, and clears the busy state on every outcome. Requests outlive their screen, so
 * pass a `name` to share the busy state, for example with the same screen reopened.
 */
export function useBusy(name?: string): [busy: boolean, run: (work: () => Promise<unknown>) => Promise<void>] {
  const [own] = useState(() => Symbol());
  const action = name ?? own;
  const isBusy = () => inFlight.get().includes(action);
  const busy = useSyncExternalStore(inFlight.subscribe, isBusy, isBusy);

  const run = async (work: () => Promise<unknown>) => {
    if (isBusy()) return;
    inFlight.set([...inFlight.get(), action]);
    try {
      await work();
    } finally {
      inFlight.set(inFlight.get().filter((one) => one !== action));
    }
  };

  return [busy, run];
}
