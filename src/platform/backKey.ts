import { BackHandler } from 'react-native';

/** Calls `press` on the hardware back key; true ends it there, false leaves the app. Returns how to stop. */
export function listenForBackKey(press: () => boolean): () => void {
  const listener = BackHandler.addEventListener('hardwareBackPress', press);
  return () => listener.remove();
}

export const exitApp = (): void => BackHandler.exitApp();
