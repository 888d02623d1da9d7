/*
 * Checks the rating's word on both scales, with text and numbers mixed, and none outside the
 * scale.
 */
import { ratingWord } from './ratingWord';

test.each([
  ['', 2, 'Bad'],
  ['5', '4', 'Average'],
  [5, 5, 'Good'],
  [5, 7, ''],
  ['10', 5, 'Bad'],
  [10, 7, 'Average'],
  ['10', 8, 'Good'],
  ['10', '0', ''],
  ['10', '', ''],
])('on the scale "%s", rating "%s" reads "%s"', (scale, rating, word) => expect(ratingWord(scale, rating)).toBe(word));
