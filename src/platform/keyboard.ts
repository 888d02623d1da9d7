import { useSyncExternalStore } from 'react';
import { Keyboard, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

function subscribe(onChange: () => void) {
  const listeners = [Keyboard.addListener('keyboardDidShow', onChange), Keyboard.addListener('keyboardDidHide', onChange)];
  return () => listeners.forEach((listener) => listener.remove());
}

const readHeight = () => Keyboard.metrics()?.height ?? 0;

/** How much of the safe area the keyboard covers, also for a view that mounts while it is open. */
export function useKeyboardOverlap(): number {
  const height = useSyncExternalStore(subscribe, readHeight);
  const { bottom } = useSafeAreaInsets();
  // Only iOS counts the bottom inset in the keyboard's height.
  return Platform.OS === 'ios' ? Math.max(0, height - bottom) : height;
}
