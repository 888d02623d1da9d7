/** A browser keeps the focused field above its keyboard by itself. */
export const useKeyboardOverlap = (): number => 0;
