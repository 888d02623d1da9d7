import { useRef } from 'react';

import { exitApp } from '@/platform/backKey';
import { showToast, useBackKey } from '@/shell/dialogs';

/** Exits the app on a second back press within `time`; the first press shows a hint. */
export function useDoubleBackExit({ time = 3000, allowsSwipe = false } = {}): void {
  const pressedAt = useRef(-Infinity);
  useBackKey(() => {
    const now = performance.now();
    if (now - pressedAt.current < time) return exitApp();
    pressedAt.current = now;
    showToast('Press back again to exit App');
  }, allowsSwipe);
}
