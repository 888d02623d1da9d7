import { BackHandler } from 'react-native';

/** Calls `press` on the hardware back key; returning false exits the app. Returns an unsubscribe function. */
export function listenForBackKey(press: () => boolean): () => void {
  const listener = BackHandler.addEventListener('hardwareBackPress', press);
  return () => listener.remove();
}

export const exitApp = (): void => BackHandler.exitApp();
