import type { TextInput } from 'react-native';

/** Makes a multiline field as tall as its text, in browsers that don't do that by themselves. */
export const fitToText = (_field: TextInput | null): void => {};
