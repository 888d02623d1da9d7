import type { Value } from '@/shell/store/records';

/** How many stars the tenant's `StarRating` setting asks for. */
export const starCount = (scale: Value): 5 | 10 => (Number(scale) === 10 ? 10 : 5);

const words = {
  5: ['Bad', 'Bad', 'Average', 'Average', 'Good'],
  10: ['Bad', 'Bad', 'Bad', 'Bad', 'Bad', 'Average', 'Average', 'Good', 'Good', 'Good'],
};

/** The word under the stars. Empty for no rating, or one outside the scale. */
export const ratingWord = (scale: Value, rating: Value): string => words[starCount(scale)][Number(rating) - 1] ?? '';
