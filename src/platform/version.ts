import { Platform } from 'react-native';

import versions from './versions.json';

/** The version of this build, such as 1.67. */
export const version = Platform.OS === 'ios' ? versions.ios : versions.android;

/** The version as the first screens show it. */
export const versionText = `Version ${version}`;
