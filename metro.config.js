const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The barcode reader of the browser is a WebAssembly file that goes with the app.
config.resolver.assetExts.push('wasm');

// Metro's cache ignores the settings that are compiled into the code: a build would keep those of the previous one.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(Object.fromEntries(settings));

// A browser test can show parts of the app on a stage of its own: a file that takes the place of `src/main`.
if (process.env.STAGE) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === './src/main' ? process.env.STAGE : name, platform);
}

module.exports = config;
