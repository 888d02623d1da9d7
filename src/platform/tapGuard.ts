import type { GestureResponderEvent } from 'react-native';

export type TapFilter = (x: number, y: number) => boolean;

/** Props for the root view that swallow the taps for which `isStray` returns true. */
export const useTapGuard = (isStray: TapFilter) => ({
  onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => isStray(nativeEvent.pageX, nativeEvent.pageY),
});
