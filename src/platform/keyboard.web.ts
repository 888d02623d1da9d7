import type * as Phone from './keyboard';
import { prefersReducedMotion } from './reducedMotion';

/** A browser keeps the focused field above its keyboard by itself. */
export const useKeyboardOverlap = (): number => 0;

export const useFieldScroll: typeof Phone.useFieldScroll = () => [undefined, scrollToField];

/** On the web, a View ref is the DOM element. */
const scrollToField = (field: unknown) =>
  (field as HTMLElement).scrollIntoView({ block: 'center', behavior: prefersReducedMotion() ? 'auto' : 'smooth' });
