import { useEffect, useEffectEvent, useState } from 'react';

import { isDialogOpen } from './queue';

type Handler = () => boolean | void;

const places = new Map<number, Handler>();
let lastPlace = 0;
const takePlace = () => (lastPlace += 1);

/** Differs as soon as a screen, sheet or dialog has opened or closed. */
export const openLayersKey = (): string => [...places.keys()].join();

/**
 * Asks the handlers, newest place first. Says whether one of them took the key. A question on view is answered by
 * its buttons alone, whatever has opened below it since.
 */
export function pressBackKey(): boolean {
  if (isDialogOpen()) return true;
  const newestFirst = [...places].sort(([one], [other]) => other - one);
  return newestFirst.some(([, handler]) => handler() !== false);
}

/**
 * Takes the back key while the caller is mounted. The place is taken when a screen or sheet opens and kept;
 * the newest `handler` is the one called. Returning false passes the key on to what lies below.
 */
export function useBackKey(handler: Handler): void {
  const [place] = useState(takePlace);
  const newest = useEffectEvent(handler);
  useEffect(() => {
    places.set(place, () => newest());
    return () => void places.delete(place);
  }, [place]);
}
