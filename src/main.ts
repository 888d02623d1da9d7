import { registerRootComponent } from 'expo';
import { LogBox, Platform } from 'react-native';

import { takePushInBackground } from './platform/backgroundPush';
import { followOtherTabs } from './platform/otherTabs';
import { readPurpose } from './platform/photoPurpose';
import { App } from './shell/App';
import { readyIcons } from './shell/widgets/Icon';

LogBox.ignoreAllLogs();
takePushInBackground();
followOtherTabs();
// A browser gets them with the code of the other screens, after the start.
if (Platform.OS !== 'web') readyIcons();
registerRootComponent(App);
void readPurpose().then((purpose) => {
  // Android ended the app while its camera was open.
  if (purpose !== null) return (require('./capture/photos/lostPhoto') as typeof import('./capture/photos/lostPhoto')).saveLostPhoto();
});
