const { setFlagsFromString } = require('node:v8');

const preset = require('jest-expo/android/jest-preset');

// Jest gives a worker half a second to exit, but V8 needs longer to free the garbage that it tolerates on a large machine.
// So collect it earlier, and leave the rest to the operating system. Jest still reports an open timer or server: the worker
// doesn't get to its exit. Without workers Jest sets its exit code while it exits, so that mustn't be cut short.
setFlagsFromString('--heap-growing-percent=50');
if (process.argv[1]?.endsWith('processChild.js')) process.once('exit', (code) => process.exit(code));

module.exports = require(preset.testEnvironment);
