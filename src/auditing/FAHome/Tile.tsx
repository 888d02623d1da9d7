/*
 * Draws the tappable tiles of the home page and the row that holds them. Whether `count` is given
 * decides everything about a tile's form: picture size, layout, the figure and the spoken label.
 * Tiles share the width of their row equally, so they are meant to stand inside a `TileRow`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { lift, margin, radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { CardButton } from '@/shell/widgets/CardButton';
import { Picture, type PictureName } from '@/shell/widgets/Picture';

/**
 * Only a missing `count` makes the small kind. A count of "0" is still a string, so that tile
 * stays large and shows its zero.
 */
type Props = { title: string; picture: PictureName; count?: string; onPress(): void };

export const TileRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/** A tile without a count is the smaller kind. */
export const Tile = ({ title, picture, count, onPress }: Props) => (
  <CardButton
    accessibilityLabel={count === undefined ? title : `${title}: ${count}`}
    onPress={onPress}
    style={({ pressed }) => [styles.tile, count === undefined && styles.small, pressed && styles.pressed]}
  >
    <View style={styles.top}>
      <Picture name={picture} size={count === undefined ? 30 : 40} />
      {count !== undefined && (
        <AppText kind="figure" color="blue" numberOfLines={1}>
          {count}
        </AppText>
      )}
    </View>
    <AppText kind="tile">{title}</AppText>
  </CardButton>
);

/**
 * Later entries in a tile's style list win, so the order there matters: `small` turns the column
 * into a row and replaces the gap, and `pressed` comes last to cover the card's background while a
 * finger is down.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.cards, marginHorizontal: margin },
  tile: { flex: 1, gap: space.card, padding: space.card, borderRadius: radius.card, backgroundColor: surface.card, boxShadow: lift },
  small: { flexDirection: 'row', alignItems: 'center', gap: space.part, minHeight: moderatescale(62) },
  pressed: { backgroundColor: tint.blue },
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
