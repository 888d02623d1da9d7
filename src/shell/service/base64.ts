/** Standard base64 of a text, one byte per character; a character beyond U+00FF can't be encoded and throws. */
export const toBase64 = (text: string): string => btoa(text);
export const fromBase64 = (text: string): string => atob(text);
