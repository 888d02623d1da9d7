/*
 * Swallows stray clicks on the window in the capture phase, before the page's elements get them. A
 * single click passes even where `isStray` returns true.
 */
import { useEffect } from 'react';

import type { TapFilter } from './tapGuard';

export function useTapGuard(isStray: TapFilter) {
  useEffect(() => {
    const click = (event: MouseEvent) => {
      // `event.detail` counts consecutive clicks.
      if (!isStray(event.clientX, event.clientY) || event.detail < 2) return;
      event.stopPropagation();
      event.preventDefault();
    };
    window.addEventListener('click', click, true);
    return () => window.removeEventListener('click', click, true);
  }, [isStray]);
  return {};
}
