/*
 * Two labels share one base style and differ in weight: `StatusBadge` is white text on the full
 * `ink` colour, `Chip` is coloured text on the pale `tint`. The badge's negative right margin
 * cancels the padding of the `Card` around it, so both must keep using `space.card`.
 */
import { StyleSheet, View } from 'react-native';

import { ink, radius, space, tint, type Hue } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

type Props = { text: string; color?: Hue };

/** A work order's status, flush with the right edge of its `Card`. */
export function StatusBadge({ text, color = 'blue' }: Props) {
  return (
    <View style={[styles.badge, styles.flush, { backgroundColor: ink[color] }]}>
      <AppText kind="label" color="white">
        {text}
      </AppText>
    </View>
  );
}

/** A small inline label. */
export function Chip({ text, color = 'blue' }: Props) {
  return (
    <View style={[styles.badge, styles.chip, { backgroundColor: tint[color] }]}>
      <AppText kind="label" color={color} numberOfLines={1}>
        {text}
      </AppText>
    </View>
  );
}

/**
 * Half of this is the badge's left corner radius, which makes a one-line badge end in a half
 * circle.
 */
const height = moderatescale(26);
const styles = StyleSheet.create({
  badge: { minHeight: height, alignItems: 'center', justifyContent: 'center' },
  flush: {
    minWidth: moderatescale(64),
    // Leaves room for the number beside it.
    maxWidth: '50%',
    paddingVertical: space.pair,
    marginRight: -space.card,
    paddingHorizontal: space.card,
    borderTopLeftRadius: height / 2,
    borderBottomLeftRadius: height / 2,
  },
  chip: { alignSelf: 'flex-start', flexShrink: 1, borderRadius: radius.pill, paddingHorizontal: space.card },
});
