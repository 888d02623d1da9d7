import { openLayersKey } from './backKey';

type Tap = { x: number; y: number; at: number; layers: string };

const doubleTapTime = 350;
const thumb = 40;
let last: Tap = { x: 0, y: 0, at: -Infinity, layers: '' };

/**
 * Whether a tap is the second one of a double tap whose first has opened or closed something: it would press what has
 * just come under the thumb, such as the button that accepts a work order.
 */
export function isStrayTap(x: number, y: number, at = performance.now()): boolean {
  const { layers, ...before } = last;
  const follows = at - before.at < doubleTapTime && Math.hypot(x - before.x, y - before.y) < thumb;
  const isStray = follows && layers !== openLayersKey();
  // After a stray tap the next one is still judged by what the first one was meant for.
  last = { x, y, at, layers: isStray ? layers : openLayersKey() };
  return isStray;
}
