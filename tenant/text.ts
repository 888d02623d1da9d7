/** Sign-in fields are base64-encoded, one byte per character. */
export const encoded = (text: string | number): string => Buffer.from(String(text), 'latin1').toString('base64');
export const decoded = (text: unknown): string => Buffer.from(String(text), 'base64').toString('latin1');

/** Escapes a string for HTML. */
export const escaped = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Compares as strings: the app sends ids as numbers and as texts. */
export const same = (one: unknown, other: unknown): boolean => String(one) === String(other);
