/*
 * Draws the stars as a radio group and puts the word for the current rating under them. It keeps
 * no state: a tap hands the star's number to `onChange`, and the stars fill only once the caller
 * passes that number back as `value`. The stars and the word both derive from `scale`, so they
 * agree on its length.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import type { Value } from '@/shell/store/records';
import { line, space, type } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

import { ratingWord, starCount } from './ratingWord';

type Props = {
  title?: string;
  /** The tenant's `StarRating` setting. */
  scale: Value;
  value: Value;
  onChange(rating: number): void;
};

/** Five or ten stars with the rating in a word. Ten stars take two rows, so that each stays big enough to tap. */
export function Rating({ title = 'Rate our service !', scale, value, onChange }: Props) {
  // Counts from 1, because a star's number is the rating it reports. A scale other than 10 gives
  // five stars.
  const stars = Array.from({ length: starCount(scale) }, (_, index) => index + 1);
  // An empty value becomes 0 and unreadable text NaN. Both leave the stars as outlines with none
  // checked, since `star <= NaN` is false.
  const rating = Number(value);
  return (
    <View style={styles.rating}>
      <AppText kind="strong">{title}</AppText>
      <View role="radiogroup" accessibilityLabel={title} style={styles.stars}>
        {stars.map((star) => (
          <Pressable
            key={star}
            role="radio"
            accessibilityLabel={star === 1 ? '1 star' : `${star} stars`}
            aria-checked={star === rating}
            onPress={() => onChange(star)}
            style={styles.star}
          >
            <Icon name={star <= rating ? 'star' : 'star-outline'} size={40} color={star <= rating ? gold : line.edge} />
          </Pressable>
        ))}
      </View>
      <AppText kind="strong" aria-live="polite" style={styles.word}>
        {ratingWord(scale, value)}
      </AppText>
    </View>
  );
}

const gold = '#FFCC66';
/**
 * Five stars of 20% fill the width, so ten wrap into a second row. The word keeps its line height
 * while empty, so the first rating doesn't shift the layout.
 */
const styles = StyleSheet.create({
  rating: { alignItems: 'center', gap: space.pair },
  stars: { width: moderatescale(260), flexDirection: 'row', flexWrap: 'wrap' },
  star: { width: '20%', height: moderatescale(46), alignItems: 'center', justifyContent: 'center' },
  word: { minHeight: type.strong.lineHeight },
});
