import { useState, useSyncExternalStore } from 'react';

import { onLogout } from '../store/logout';
import { observable } from '../store/observable';

/** The running actions, and whether each is a save. */
const inFlight = observable<ReadonlyMap<unknown, boolean>>(new Map());
onLogout(() => inFlight.set(new Map()));

export const isRunning = (name: string): boolean => inFlight.get().has(name);

/** Whether any save is running, also on a screen that was left. */
export const isSaving = (): boolean => [...inFlight.get().values()].includes(true);

type Options = {
  /** The logout warns while a save is running. Default: every action with a name is one. */
  isSave?: boolean;
};

/**
 * `run` ignores calls while one is running, and clears the busy state on every outcome. Requests outlive their screen, so
 * pass a `name` to share the busy state, for example with the same screen reopened. `work` calls `saved` when the service has
 * accepted everything and it only waits for the user to read that.
 */
export function useBusy(
  name?: string,
  { isSave = name !== undefined }: Options = {},
): [busy: boolean, run: (work: (saved: () => void) => Promise<unknown>) => Promise<void>] {
  const [own] = useState(() => Symbol());
  const action = name ?? own;
  const isBusy = () => inFlight.get().has(action);
  const busy = useSyncExternalStore(inFlight.subscribe, isBusy, isBusy);

  const run = async (work: (saved: () => void) => Promise<unknown>) => {
    if (isBusy()) return;
    const mark = (asSave: boolean) => inFlight.set(new Map(inFlight.get()).set(action, asSave));
    mark(isSave);
    try {
      await work(() => mark(false));
    } finally {
      inFlight.set(new Map([...inFlight.get()].filter(([one]) => one !== action)));
    }
  };

  return [busy, run];
}
