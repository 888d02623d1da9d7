import { showPhoneFrame } from './src/platform/phoneFrame';

// On a desktop the page around the phone's frame must not start the app itself.
if (!showPhoneFrame()) require('./src/main');
