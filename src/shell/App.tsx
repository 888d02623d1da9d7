import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { PaperProvider } from 'react-native-paper';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { listenForBackKey } from '@/platform/backKey';
import { GestureRoot } from '@/platform/GestureRoot';
import { log } from '@/platform/log';
import { watchNetwork } from '@/platform/network';

import { pressBackKey } from './dialogs/backKey';
import { DialogHost } from './dialogs/DialogHost';
import { goBack, navigation } from './navigation';
import { Screens, type ScreensProps } from './navigation/Screens';
import { startPush } from './push';
import { cdispatch } from './store';
import { paperTheme } from './theme/paperTheme';
import { windowHeight, windowWidth } from './theme/scaling';
import { paperSettings } from './widgets/Icon';

// Without metrics the provider mounts the navigator later. Its back key listener would then be newer than ours, and run first.
const initialMetrics = initialWindowMetrics ?? {
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
  frame: { x: 0, y: 0, width: windowWidth, height: windowHeight },
};

/** The root component: the screen stack and the global overlays. */
export function App(screens: ScreensProps) {
  // These run in the background and don't delay the first screen.
  useEffect(startPush, []);
  useEffect(
    () =>
      watchNetwork(({ connected }) => {
        log('Connectivity', connected);
        cdispatch({ type: 'Internet', payload: connected });
      }),
    [],
  );
  useEffect(
    () =>
      listenForBackKey(() => {
        if (pressBackKey()) return true;
        if (!navigation.isReady() || !navigation.canGoBack()) return false;
        goBack();
        return true;
      }),
    [],
  );
  return (
    <GestureRoot>
      <SafeAreaProvider initialMetrics={initialMetrics}>
        <PaperProvider theme={paperTheme} settings={paperSettings}>
          <StatusBar style="light" />
          <DialogHost>
            <Screens {...screens} />
          </DialogHost>
        </PaperProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}
