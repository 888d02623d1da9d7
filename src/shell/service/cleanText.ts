/** Reduces remarks to letters, digits and spaces before sending. */
export const cleanText = (text: string): string => text.replace(/[^A-Za-z0-9 ]/g, '');
