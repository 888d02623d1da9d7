const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
// The barcode reader of the browser is a WebAssembly file that goes with the app.
config.resolver.assetExts.push('wasm');
module.exports = config;
