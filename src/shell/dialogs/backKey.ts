import { useEffect, useEffectEvent, useState } from 'react';

import { isDialogOpen } from './queue';

type Handler = () => boolean | void;

const places = new Map<number, Handler>();
let lastPlace = 0;
const takePlace = () => (lastPlace += 1);

/** Changes whenever a screen, sheet or dialog opens or closes. */
export const openLayersKey = (): string => [...places.keys()].join();

/** Calls the handlers, most recent first, and returns whether one handled the key. An open confirmation blocks the key. */
export function pressBackKey(): boolean {
  if (isDialogOpen()) return true;
  const newestFirst = [...places].sort(([one], [other]) => other - one);
  return newestFirst.some(([, handler]) => handler() !== false);
}

/** Handles the back key while mounted. Priority is fixed at mount; the latest `handler` is called. Return false to pass the key on. */
export function useBackKey(handler: Handler): void {
  const [place] = useState(takePlace);
  const newest = useEffectEvent(handler);
  useEffect(() => {
    places.set(place, () => newest());
    return () => void places.delete(place);
  }, [place]);
}
