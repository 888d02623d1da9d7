import { useEffect, useLayoutEffect, type RefObject } from 'react';
import type { View } from 'react-native';

const open: HTMLElement[] = [];

/** Pickers rendered above the app manage their own focus. */
function isInPicker(element: Element | null): boolean {
  const dialog = element?.closest('[aria-modal="true"]');
  return Boolean(dialog) && !open.some((one) => one.contains(dialog ?? null));
}

/** Focuses an element again, unless that would open a phone's keyboard. */
function restoreFocus(element: Element | null | undefined) {
  if (element instanceof HTMLElement && !element.matches('input, textarea')) element.focus({ preventScroll: true });
}

/** Traps keyboard focus in the topmost dialog, and restores it to the opening button afterwards. */
export function useFocusTrap(dialog: RefObject<View | null>): void {
  useEffect(() => {
    // On the web, a View ref is the DOM element.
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
      // A dialog that opens in this one's place may have focused its text field already.
      const isTyping = document.activeElement?.matches('[aria-modal="true"] :is(input, textarea)');
      if (!isTyping) restoreFocus(opener);
    };
  }, [dialog]);
}

/** By depth in the stack: the element that was focused when another screen opened. */
const covered: (Element | null)[] = [];

/** Returns the keyboard focus to a screen when the ones above it are closed. `depth` is that of the top screen. */
export function useScreenFocus(depth: number): void {
  useLayoutEffect(() => {
    restoreFocus(covered[depth]);
    covered.length = depth;
    return () => void (covered[depth] = document.activeElement);
  }, [depth]);
}
