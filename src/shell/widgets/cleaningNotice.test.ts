/*
 * Pins down when `cleaningNotice` speaks up: for lost letters, changed numbers and joined words,
 * but not for mere punctuation. The first two tables run the real `cleanText`; the last test swaps
 * in another cleaning, or none.
 */
import { cleanText } from '../service/cleanText';
import { cleaningNotice } from './cleaningNotice';

test.each([
  ['2.5 bar, -4 C', '25 bar 4 C'],
  ['at -4 C', 'at 4 C'],
  ['gap .5 mm', 'gap 5 mm'],
  ['1/2 inch', '12 inch'],
  ['from 10:30', 'from 1030'],
  ['valve 1\n2 litres', 'valve 12 litres'],
  ['valve\nopen', 'valveopen'],
  ['load 80%', 'load 80'],
  ['below <5 ppm', 'below 5 ppm'],
  ['12 m²', '12 m'],
  ['Café', 'Caf'],
  ['Cafe\u0301', 'Cafe'],
  ['Pump ٣ مضخة', 'Pump'],
])('%j is announced as %j', (typed, sent) => {
  // The quotation marks are part of the match, so the whole trimmed text must agree: “Caf” isn't
  // found in “Café”.
  expect(cleaningNotice(typed, cleanText)).toContain(`“${sent}”`);
});

test.each([
  '',
  '...',
  'Seal #2 (old), changed. It’s OK!',
  'AHU-4, No.5: done',
  '1. Checked 2. Set to 21.',
  'Wait...5 min',
  'Good 👍️',
  ' Two  blanks. \n',
])('%j loses only punctuation and gets no notice', (typed) => expect(cleaningNotice(typed, cleanText)).toBe(''));

test('a text of which nothing is left says so', () => {
  expect(cleaningNotice('تم الإصلاح', cleanText)).toMatch(/^None of this text/);
});

// This cleaning keeps the é and the dot, so losing the blank at the end changes nothing that
// counts. Blanks between words do count, as their loss joins the words.
test("the notice follows the field's own cleaning", () => {
  const withoutBlanks = (text: string) => text.replaceAll(' ', '');
  expect(cleaningNotice('2.5 bar', undefined)).toBe('');
  expect(cleaningNotice('Café2.5 ', withoutBlanks)).toBe('');
  expect(cleaningNotice('Chilled water pump 4', withoutBlanks)).toContain('“Chilledwaterpump4”');
});
