import { registerRootComponent } from 'expo';
import { LogBox, Platform } from 'react-native';

import { registerBackgroundPush } from '@/platform/backgroundPush';
import { syncWithOtherTabs } from '@/platform/otherTabs';
import { hasLostPhotos } from '@/platform/photoPurpose';
import { App } from '@/shell/App';
import { preloadIcons } from '@/shell/widgets/Icon';

LogBox.ignoreAllLogs();
registerBackgroundPush();
syncWithOtherTabs();
// On the web they load after startup, with the remaining screens.
if (Platform.OS !== 'web') preloadIcons();
registerRootComponent(App);
void hasLostPhotos().then((hasAny) => {
  // Android killed the app while the camera was open.
  if (hasAny) return (require('@/capture/photos/lostPhoto') as typeof import('@/capture/photos/lostPhoto')).saveLostPhoto();
});
