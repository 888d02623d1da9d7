/** Standard base64 of a text, one byte per character; a character beyond U+00FF can't be encoded and throws. */
export const toBase64 = (text: string): string => btoa(text);
export const fromBase64 = (text: string): string => atob(text);

/** The first character of a text that `toBase64` can't encode. */
export const firstNonLatin1 = (text: string): string | undefined => Array.from(text).find((character) => character > 'ÿ');
