const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The barcode reader of the browser is a WebAssembly file that goes with the app.
config.resolver.assetExts.push('wasm');

// A browser test can show parts of the app on a stage of its own: a file that takes the place of `src/main`.
if (process.env.STAGE) {
  config.resolver.resolveRequest = (context, name, platform) =>
    context.resolveRequest(context, name === './src/main' ? process.env.STAGE : name, platform);
}

module.exports = config;
