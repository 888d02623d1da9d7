/** Reduces remarks to letters, digits and spaces before sending. */
export const cleanText = (text: string): string => text.replace(/[^A-Za-z0-9 ]/g, '');

/** For a mandatory text: typed blanks pass, but not a text whose every word is cleaned away, such as one in another script. */
export function isEmptyWhenSent(text: string, clean = cleanText): boolean {
  const sent = clean(text);
  return text === '' || (sent !== text && sent.trim() === '');
}
