/** Strips spaces from entity keys, user names and passwords. */
export const withoutBlanks = (text: string): string => text.replaceAll(' ', '');
