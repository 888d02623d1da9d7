const { basename, join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's barcode decoder is a WebAssembly file bundled with the app.
config.resolver.assetExts.push('wasm');

// Metro's cache ignores the settings that are compiled into the code: a build would keep those of the previous one.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(Object.fromEntries(settings));

config.resolver.resolveRequest = (context, name, platform) => {
  // Browser builds get the icons of `scripts/cutIcons.ts` as code: the complete fonts are large, and would arrive late.
  if (platform === 'web' && !context.dev && /react-native-vector-icons\/(Fonts|glyphmaps)\//.test(name)) {
    return context.resolveRequest(context, join(__dirname, '.expo/icons', `${basename(name)}.js`), platform);
  }
  // Browser tests and benchmarks can set STAGE to an entry file that replaces `src/main`.
  return context.resolveRequest(context, name === './src/main' ? (process.env.STAGE ?? name) : name, platform);
};

module.exports = config;
