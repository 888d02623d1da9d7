import { useEffect, useEffectEvent, useState } from 'react';

import { isDialogOpen } from './queue';

type Handler = () => boolean | void;

const handlers = new Map<number, Handler>();
let lastPriority = 0;
const nextPriority = () => (lastPriority += 1);

/** Changes whenever a screen, sheet or dialog opens or closes. */
export const openLayersKey = (): string => [...handlers.keys()].join();

/** Calls the handlers, most recent first, and returns whether one handled the key. An open confirmation blocks the key. */
export function pressBackKey(): boolean {
  if (isDialogOpen()) return true;
  const newestFirst = [...handlers].sort(([one], [other]) => other - one);
  return newestFirst.some(([, handler]) => handler() !== false);
}

/** Handles the back key while mounted. Priority is fixed at mount; the latest `handler` is called. Return false to pass the key on. */
export function useBackKey(handler: Handler): void {
  const [priority] = useState(nextPriority);
  const latest = useEffectEvent(handler);
  useEffect(() => {
    handlers.set(priority, () => latest());
    return () => void handlers.delete(priority);
  }, [priority]);
}
