/** Entity keys, user names and passwords have no blanks: what slips in while typing is taken out. */
export const withoutBlanks = (text: string): string => text.replaceAll(' ', '');
