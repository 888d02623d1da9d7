import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';

import { App } from './shell/App';

LogBox.ignoreAllLogs();
registerRootComponent(App);
