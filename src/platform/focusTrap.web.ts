import { useEffect, type RefObject } from 'react';
import type { View } from 'react-native';

const open: HTMLElement[] = [];

/** Pickers that are drawn above the app hold the focus themselves. */
function isInPicker(element: Element | null): boolean {
  const dialog = element?.closest('[aria-modal="true"]');
  return Boolean(dialog) && !open.some((one) => one.contains(dialog ?? null));
}

/** Keeps a browser's keyboard inside the newest dialog, and gives the focus back to the button that opened it. */
export function useFocusTrap(dialog: RefObject<View | null>): void {
  useEffect(() => {
    // In a browser a view is its element.
    const element = dialog.current as unknown as HTMLElement;
    const opener = document.activeElement;
    const hold = () => {
      const focused = document.activeElement;
      if (open.at(-1) === element && !element.contains(focused) && !isInPicker(focused)) element.focus({ preventScroll: true });
    };
    open.push(element);
    hold();
    document.addEventListener('focusin', hold);
    return () => {
      document.removeEventListener('focusin', hold);
      open.splice(open.indexOf(element), 1);
      if (opener instanceof HTMLButtonElement) opener.focus({ preventScroll: true });
    };
  }, [dialog]);
}
