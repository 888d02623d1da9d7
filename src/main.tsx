import { registerRootComponent } from 'expo';
import { useEffect } from 'react';
import { LogBox } from 'react-native';

import { registerBackgroundPush } from '@/platform/backgroundPush';
import { syncWithOtherTabs } from '@/platform/otherTabs';
import { readPurpose } from '@/platform/photoPurpose';
import { listenForSpaceKey } from '@/platform/spaceKey';
import { App } from '@/shell/App';
import { isCurrentRoute } from '@/shell/navigation';
import { preloadScreens } from '@/shell/navigation/preloadScreens';
import { preloadIcons } from '@/shell/widgets/Icon';

LogBox.ignoreAllLogs();
registerBackgroundPush();
syncWithOtherTabs();
listenForSpaceKey();
preloadIcons();
registerRootComponent(Main);

/** Android may have killed the app while the camera was open. */
async function recoverLostPhoto() {
  const purpose = await readPurpose();
  if (purpose !== null) await (require('@/capture/photos/lostPhoto') as typeof import('@/capture/photos/lostPhoto')).saveLostPhoto(purpose);
}

function Main() {
  // Only with a screen: a push message can load this file while the camera is still open.
  useEffect(() => void recoverLostPhoto(), []);
  // Once home has had time to load its own data.
  useEffect(() => {
    const timer = setInterval(() => {
      if (!isCurrentRoute('home')) return;
      clearInterval(timer);
      void preloadScreens();
    }, 2000);
    return () => clearInterval(timer);
  }, []);
  return <App />;
}
