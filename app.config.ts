import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest } from 'expo/config-plugins';

import versions from './src/platform/versions.json';

const microphonePermission = 'The microphone records your voice notes and writes down what you dictate.';
const cameraPermission = 'The camera takes photos and videos of your work and scans the codes of assets.';

const config: ExpoConfig = {
  name: 'TavroV4New',
  slug: 'tavro-technician',
  version: versions.android,
  // Sizes are computed once at startup, for portrait.
  orientation: 'portrait',
  platforms: ['android', 'ios', 'web'],
  icon: './src/images/phone/icon.png',
  // The app has only a light theme.
  userInterfaceStyle: 'light',
  primaryColor: '#0466DE',
  android: {
    package: process.env.ANDROID_PACKAGE ?? 'com.example.tavro',
    // Google Play needs an integer that increases with each version.
    versionCode: Math.round(Number(versions.android) * 100),
    adaptiveIcon: { foregroundImage: './src/images/phone/adaptive-icon.png', backgroundColor: '#0466DE' },
    googleServicesFile: process.env.GOOGLE_SERVICES_FILE,
    // Libraries request these, but the app doesn't need them.
    blockedPermissions: [
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.DOWNLOAD_WITHOUT_NOTIFICATION',
      'android.permission.READ_MEDIA_VISUAL_USER_SELECTED',
    ],
  },
  ios: {
    bundleIdentifier: process.env.IOS_BUNDLE_IDENTIFIER ?? 'com.example.tavro',
    version: versions.ios,
    buildNumber: versions.ios,
    supportsTablet: true,
    requireFullScreen: true,
    // The Files app shows the downloaded documents.
    infoPlist: { UIFileSharingEnabled: true, LSSupportsOpeningDocumentsInPlace: true },
  },
  web: { bundler: 'metro', output: 'single', favicon: './src/images/phone/icon.png' },
  // Turned off only for the baselines in bench/.
  experiments: { reactCompiler: process.env.REACT_COMPILER !== 'off' },
  plugins: [
    // Android crops the splash image to a circle 192 dp wide.
    ['expo-splash-screen', { image: './src/images/phone/splash.png', imageWidth: 180, backgroundColor: '#FFFFFF' }],
    [
      'expo-notifications',
      {
        icon: './src/images/phone/notification.png',
        color: '#0466DE',
        defaultChannel: 'channel-id',
        enableBackgroundRemoteNotifications: true,
      },
    ],
    ['expo-camera', { cameraPermission, microphonePermission }],
    [
      'expo-image-picker',
      { cameraPermission, microphonePermission, photosPermission: 'Photos that you choose are added to your work orders.' },
    ],
    ['expo-media-library', { savePhotosPermission: 'Photos that you take are copied to your album.', granularPermissions: [] }],
    ['expo-audio', { microphonePermission, enableBackgroundPlayback: false }],
    ['expo-speech-recognition', { microphonePermission, speechRecognitionPermission: 'What you dictate is turned into text.' }],
    ['expo-secure-store', { faceIDPermission: false }],
    [
      'react-native-maps',
      { androidGoogleMapsApiKey: process.env.EXPO_PUBLIC_MAP_API_KEY, iosGoogleMapsApiKey: process.env.EXPO_PUBLIC_MAP_API_KEY },
    ],
  ],
};

/** Changes that would otherwise restart the app and lose the user's entries. A Bluetooth keyboard or scanner changes `navigation`. */
const handledChanges = ['navigation', 'fontScale', 'fontWeightAdjustment', 'density', 'locale', 'layoutDirection'];

export default withAndroidManifest(config, (project) => {
  const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(project.modResults);
  const changes = new Set([...(activity['android:configChanges'] ?? '').split('|'), ...handledChanges]);
  activity['android:configChanges'] = [...changes].join('|');
  return project;
});
