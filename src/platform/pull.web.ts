import { useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';

const enough = 80;
/** A list often rests a few pixels below its top, where the user takes it to be at the top. */
const nearTop = 20;

/** A mouse drag also selects text, and releasing it over a button would click it. */
function undoDrag() {
  window.getSelection()?.removeAllRanges();
  const drop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', drop, true);
  setTimeout(() => window.removeEventListener('click', drop, true));
}

function isAtTop(touched: Element | null): boolean {
  for (let element = touched; element; element = element.parentElement) if (element.scrollTop > nearTop) return false;
  return true;
}

/** Pull-to-refresh for the web: a downward touch or mouse drag from near the top of the content. */
export function usePull(onPulled: () => void) {
  const start = useRef<number | undefined>(undefined);
  const begin = (y: number, touched: unknown) => {
    start.current = isAtTop(touched as Element) ? y : undefined;
  };
  const end = (y: number): boolean => {
    const pulled = start.current !== undefined && y - start.current > enough;
    start.current = undefined;
    if (pulled) onPulled();
    return pulled;
  };
  const fingerY = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageY ?? 0;
  return {
    onTouchStart: (event: GestureResponderEvent) => begin(fingerY(event), event.target),
    onTouchEnd: (event: GestureResponderEvent) => void end(fingerY(event)),
    onMouseDown: (event: { pageY: number; target: unknown }) => begin(event.pageY, event.target),
    onMouseUp: (event: { pageY: number }) => void (end(event.pageY) && undoDrag()),
  };
}
