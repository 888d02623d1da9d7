import { openLayersKey } from './backKey';

type Tap = { x: number; y: number; at: number; layers: string };

const doubleTapTime = 350;
/** How far apart two taps on the same spot can be. */
export const thumb = 40;
let last: Tap = { x: 0, y: 0, at: -Infinity, layers: '' };

export const lastTap = (): Tap | undefined => (last.at === -Infinity ? undefined : last);

/**
 * Whether this is the second tap of a double tap whose first tap opened or closed a layer. It would hit whatever has just
 * appeared there, such as the Accept button.
 */
export function isStrayTap(x: number, y: number, at = performance.now()): boolean {
  const { layers, ...before } = last;
  const follows = at - before.at < doubleTapTime && Math.hypot(x - before.x, y - before.y) < thumb;
  const isStray = follows && layers !== openLayersKey();
  // After a stray tap, keep comparing against the layers of the first tap.
  last = { x, y, at, layers: isStray ? layers : openLayersKey() };
  return isStray;
}
