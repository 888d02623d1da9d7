import { useRef } from 'react';
import type { GestureResponderEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

const enough = 80;

/** Browsers don't know pulling down: a finger or the mouse that moves down from the top of the content does it. */
export function usePull(onPulled: () => void) {
  const scrolled = useRef(0);
  const start = useRef<number | undefined>(undefined);
  const begin = (y: number) => {
    start.current = scrolled.current <= 0 ? y : undefined;
  };
  const end = (y: number) => {
    if (start.current !== undefined && y - start.current > enough) onPulled();
    start.current = undefined;
  };
  const fingerY = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.changedTouches[0]?.pageY ?? 0;
  return {
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled.current = nativeEvent.contentOffset.y;
    },
    area: {
      onTouchStart: (event: GestureResponderEvent) => begin(fingerY(event)),
      onTouchEnd: (event: GestureResponderEvent) => end(fingerY(event)),
      onMouseDown: (event: { pageY: number }) => begin(event.pageY),
      onMouseUp: (event: { pageY: number }) => end(event.pageY),
    },
  };
}
