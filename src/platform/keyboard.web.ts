import type * as Phone from './keyboard';

/** A browser keeps the focused field above its keyboard by itself. */
export const useKeyboardOverlap = (): number => 0;

export const useScrollToFocusedField: typeof Phone.useScrollToFocusedField = () => undefined;
