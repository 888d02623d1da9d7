/*
 * Shows a rating as a row of stars, and lets the user pick one when `onChange` is given. Both
 * forms draw the stars alike; the read-only row is a single element for screen readers, while the
 * other makes each star a radio button.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { line, star } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { Icon } from './Icon';

type Props = {
  value: number;
  of: number;
  /** Without it the stars only show a rating. */
  onChange?(value: number): void;
};

export function Stars({ value, of, onChange }: Props) {
  // Places count from 1, so a place is also the rating that a tap on it reports: `of` 3 gives 1,
  // 2, 3.
  const stars = Array.from({ length: of }, (_, place) => place + 1);
  // Fills each star up to the value: 3 of 5 fills the first three, as does 3.5, and 0 fills none.
  const drawn = (place: number) => (
    <Icon name={place <= value ? 'star' : 'star-outline'} size={of > 5 ? 26 : 40} color={place <= value ? star.lit : line.edge} />
  );
  if (!onChange) {
    return (
      <View accessible accessibilityLabel={`${value} of ${of} stars`} style={styles.row}>
        {stars.map((place) => (
          <View key={place} style={styles.star}>
            {drawn(place)}
          </View>
        ))}
      </View>
    );
  }
  // Only the star equal to the value is checked, although those before it are filled too, since a
  // radio group has one choice.
  return (
    <View role="radiogroup" style={styles.row}>
      {stars.map((place) => (
        <Pressable
          key={place}
          role="radio"
          aria-checked={place === value}
          accessibilityLabel={`${place} of ${of} stars`}
          onPress={() => onChange(place)}
          style={styles.star}
        >
          {drawn(place)}
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  star: { flex: 1, maxWidth: moderatescale(52), height: moderatescale(48), alignItems: 'center', justifyContent: 'center' },
});
