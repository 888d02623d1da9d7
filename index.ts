import { showPhoneFrame } from './src/platform/phoneFrame';

// On a desktop the app runs in an iframe; the outer page must not start it too.
if (!showPhoneFrame()) require('./src/main');
