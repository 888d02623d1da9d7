import { Platform, type KeyboardTypeOptions } from 'react-native';

/** Readings can be decimal or negative. The numeric pad of iOS has no minus sign, and a browser's has no decimal point. */
export const readingKeyboard = Platform.select<KeyboardTypeOptions>({
  ios: 'numbers-and-punctuation',
  web: 'decimal-pad',
  default: 'numeric',
});
