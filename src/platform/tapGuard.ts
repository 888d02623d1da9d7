import type { GestureResponderEvent } from 'react-native';

export type TapJudge = (x: number, y: number) => boolean;

/** What the view around the app needs so that nothing in it gets a tap that `isStray` tells. */
export const useTapGuard = (isStray: TapJudge) => ({
  onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => isStray(nativeEvent.pageX, nativeEvent.pageY),
});
