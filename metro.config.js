const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The browser's barcode decoder is a WebAssembly file bundled with the app.
config.resolver.assetExts.push('wasm');

// Metro's cache ignores the settings that are compiled into the code: a build would keep those of the previous one.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion += JSON.stringify(Object.fromEntries(settings));

// Browser tests and benchmarks can set STAGE to an entry file that replaces `src/main`.
if (process.env.STAGE) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === './src/main' ? process.env.STAGE : name, platform);
}

module.exports = config;
