/** How a text is changed before it is sent, such as `cleanText`. */
export type Cleaning = (text: string) => string;

/** Letters and digits of any script, and accents that are typed apart from their letter. */
const letter = /[\p{L}\p{N}\u0300-\u036f]/gu;
/** A number with its signs and separators. A hyphen or dot right after a word ("AHU-4", "No.5") is not part of it. */
const number = /(?:[<>≤≥±] ?)?(?:(?<![A-Za-z\d.])[-−–]?\.?)?\d+(?:[.,]\d+)*(?: ?%)?/g;

const differ = (pattern: RegExp, one: string, other: string) => one.match(pattern)?.join(' ') !== other.match(pattern)?.join(' ');

/** Whether the cleaning drops the white space between two words. */
const joinsWords = (typed: string, sent: string, clean: Cleaning) => differ(/\S+/g, typed.split(/\s+/).map(clean).join(' '), sent);

/** Tells what will be sent if cleaning drops letters, changes a number or joins words. Empty if only punctuation is lost. */
export function cleaningNotice(typed: string, clean: Cleaning | undefined): string {
  const sent = clean?.(typed) ?? typed;
  if (!clean || sent === typed) return '';
  if (!differ(letter, typed, sent) && !differ(number, typed, sent) && !joinsWords(typed, sent, clean)) return '';
  return sent.trim() === ''
    ? 'None of this text can be sent. Please use the letters A to Z and digits.'
    : `This will be sent as:\n“${sent.trim()}”`;
}
