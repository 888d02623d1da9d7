import type { RefObject } from 'react';
import type { View } from 'react-native';

/** No-op: the screen readers of phones go by the position on the screen. */
export const useRowOrder = (_cell: RefObject<View | null> | undefined, _index: number): void => {};
