import type { RefObject } from 'react';
import type { View } from 'react-native';

/** No-op: only the web has a keyboard focus that can leave a dialog. */
export const useFocusTrap = (_dialog: RefObject<View | null>): void => {};
