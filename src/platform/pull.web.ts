import { useRef } from 'react';
import type { GestureResponderEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const enough = 80;

/** A mouse drag also selects text, and releasing it over a button would click it. */
function undoDrag() {
  window.getSelection()?.removeAllRanges();
  const drop = (event: Event) => event.stopPropagation();
  window.addEventListener('click', drop, true);
  setTimeout(() => window.removeEventListener('click', drop, true));
}

/** Pull-to-refresh for the web: a downward touch or mouse drag from the top of the content. */
export function usePull(onPulled: () => void) {
  const scrolled = useRef(0);
  const start = useRef<number | undefined>(undefined);
  const begin = (y: number) => {
    start.current = scrolled.current <= 0 ? y : undefined;
  };
  const end = (y: number): boolean => {
    const pulled = start.current !== undefined && y - start.current > enough;
    start.current = undefined;
    if (pulled) onPulled();
    return pulled;
  };
  const fingerY = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageY ?? 0;
  return {
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled.current = nativeEvent.contentOffset.y;
    },
    area: {
      onTouchStart: (event: GestureResponderEvent) => begin(fingerY(event)),
      onTouchEnd: (event: GestureResponderEvent) => void end(fingerY(event)),
      onMouseDown: (event: { pageY: number }) => begin(event.pageY),
      onMouseUp: (event: { pageY: number }) => void (end(event.pageY) && undoDrag()),
    },
  };
}
