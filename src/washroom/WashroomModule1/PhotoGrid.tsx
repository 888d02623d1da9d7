/*
 * Shows one list of a job's photos and lets the user add, open, retry or remove them. The `photos`
 * object owns the tiles and the rules of the list, so the same card serves "Before" and "After".
 * The card's own state is just the position of the photo being viewed. Adding goes through
 * `useAddPhoto`, whose overlay has to be rendered here for its choices to appear.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { PictureViewer } from '@/capture/photos/PictureViewer';
import { fillingSquare, square, Tile } from '@/capture/photos/Tile';
import { UnsavedPhotosNotice } from '@/capture/photos/UnsavedPhotosNotice';
import { useAddPhoto } from '@/capture/photos/useAddPhoto';
import type { Photos } from '@/capture/photos/usePhotos';
import { ink, radius, space, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Columns } from '@/shell/widgets/Columns';
import { Icon } from '@/shell/widgets/Icon';

type List = 'Before' | 'After';

/** The card of the before or after photos: a bar that adds one, and the photos three to a row. */
export function PhotoGrid({ photos, list }: { photos: Photos<List>; list: List }) {
  // A list without a limit counts as unlimited. With a limit of 5, the square for another photo
  // shows beside one to four tiles and is gone at five; with no tiles the whole grid is left out.
  // The bar above stays in every case.
  const { text, title, limit = Infinity } = photos.spec.lists[list];
  const tiles = photos.tiles(list);
  const [overlay, Pick_image] = useAddPhoto(photos, list);
  // A position in `tiles`, where 0 is the first photo, so it has to be compared with `undefined`
  // and not tested for truth.
  const [viewed, setViewed] = useState<number>();

  // Tapping a tile whose upload has failed tries it again. Any other tile opens the viewer if it
  // has an address, and otherwise nothing happens. The viewer gets one entry for each tile, even
  // one without an address, because leaving some out would shift the positions and open the wrong
  // photo.
  return (
    <Card apart>
      <AppText kind="strong" role="heading">
        {text(tiles.length)}
      </AppText>
      <Pressable
        role="button"
        accessibilityLabel={`Add / Capture: ${title}`}
        onPress={Pick_image}
        style={({ pressed }) => [styles.bar, pressed && styles.pressed]}
      >
        <Icon name="camera-outline" />
        <AppText kind="strong" color="blue" style={styles.barText}>
          Add / Capture
        </AppText>
        <Icon name="plus" />
      </Pressable>
      {tiles.length > 0 && (
        <Columns count={3} gap={space.part}>
          {tiles.map((tile, index) => (
            <Tile
              key={tile.key}
              tile={tile}
              size="fill"
              label={`${title} ${index + 1}`}
              onOpen={() => (tile.underway?.state === 'failed' ? void tile.underway.retry() : tile.address && setViewed(index))}
              onRemove={() => void photos.remove(list, tile)}
            />
          ))}
          {tiles.length < limit && (
            <Pressable
              role="button"
              accessibilityLabel={`Add another ${title}`}
              onPress={Pick_image}
              style={[square, fillingSquare, styles.add]}
            >
              <Icon name="plus" size={32} color={ink.quiet} />
            </Pressable>
          )}
        </Columns>
      )}
      <UnsavedPhotosNotice tiles={tiles} />
      {overlay}
      {viewed !== undefined && (
        <PictureViewer title={title} pictures={tiles.map(({ address }) => address)} start={viewed} onClose={() => setViewed(undefined)} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    minHeight: moderatescale(48),
    paddingHorizontal: space.card,
    borderRadius: radius.card,
    backgroundColor: tint.blue,
  },
  barText: { flex: 1 },
  pressed: { opacity: 0.85 },
  add: { alignItems: 'center', justifyContent: 'center' },
});
