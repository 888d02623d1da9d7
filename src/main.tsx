import { registerRootComponent } from 'expo';
import { useEffect } from 'react';
import { LogBox, Platform } from 'react-native';

import { registerBackgroundPush } from '@/platform/backgroundPush';
import { syncWithOtherTabs } from '@/platform/otherTabs';
import { hasLostPhotos } from '@/platform/photoPurpose';
import { listenForSpaceKey } from '@/platform/spaceKey';
import { App } from '@/shell/App';
import { preloadIcons } from '@/shell/widgets/Icon';

LogBox.ignoreAllLogs();
registerBackgroundPush();
syncWithOtherTabs();
listenForSpaceKey();
// On the web they load after startup, with the remaining screens.
if (Platform.OS !== 'web') preloadIcons();
registerRootComponent(Main);

/** Android may have killed the app while the camera was open. */
async function recoverLostPhotos() {
  if (await hasLostPhotos()) await (require('@/capture/photos/lostPhoto') as typeof import('@/capture/photos/lostPhoto')).saveLostPhoto();
}

function Main() {
  // Only with a screen: a push message can load this file while the camera is still open.
  useEffect(() => void recoverLostPhotos(), []);
  return <App />;
}
