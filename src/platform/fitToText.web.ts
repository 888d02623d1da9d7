import type * as Phone from './fitToText';

/** See `field-sizing` in `public/index.html`. */
const growsByItself = CSS.supports('field-sizing', 'content');

export const fitToText: typeof Phone.fitToText = (field) => {
  if (growsByItself || !(field instanceof HTMLTextAreaElement)) return;
  const parent = field.parentElement!;
  // Otherwise a page at its end would scroll while the field is measured.
  parent.style.minHeight = `${parent.offsetHeight}px`;
  field.style.height = '0';
  field.style.height = `${field.scrollHeight}px`;
  parent.style.minHeight = '';
};
