import type { ExpoConfig } from 'expo/config';

const mapKey = process.env.EXPO_PUBLIC_MAP_API_KEY;

const config: ExpoConfig = {
  name: 'TavroV4New',
  slug: 'tavro-technician',
  version: '1.67',
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: { package: process.env.ANDROID_PACKAGE ?? 'com.example.tavro', googleServicesFile: process.env.GOOGLE_SERVICES_FILE },
  ios: { bundleIdentifier: process.env.IOS_BUNDLE_IDENTIFIER ?? 'com.example.tavro', supportsTablet: true },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  plugins: [['react-native-maps', { androidGoogleMapsApiKey: mapKey, iosGoogleMapsApiKey: mapKey }]],
};

export default config;
