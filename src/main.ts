import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';

import { takePushInBackground } from './platform/backgroundPush';
import { App } from './shell/App';

LogBox.ignoreAllLogs();
takePushInBackground();
registerRootComponent(App);
