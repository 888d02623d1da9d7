import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Only a keyboard in a browser moves a focus that could leave a dialog; a phone needs nothing. */
export const useFocusTrap = (_dialog: RefObject<View | null>): void => {};
