/** What most remarks keep on their way to the service: letters, digits and blanks. */
export const cleanText = (text: string): string => text.replace(/[^A-Za-z0-9 ]/g, '');
