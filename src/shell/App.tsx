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
import { paperSettings } from './widgets/Icon';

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
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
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
