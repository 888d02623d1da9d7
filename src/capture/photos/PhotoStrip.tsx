import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { radius, space, tint } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';

import { AddPhoto } from './AddPhoto';
import { MediaFailure } from './MediaFailure';
import type { PhotoList } from './photoSpec';
import { PictureViewer } from './PictureViewer';
import { Tile } from './Tile';
import { UnsavedPhotosNotice } from './UnsavedPhotosNotice';
import { useAddPhoto } from './useAddPhoto';
import type { Photos } from './usePhotos';
import { usePhotoScroll } from './usePhotoScroll';

type Props<Name extends string> = {
  photos: Photos<Name>;
  list: Name;
  disabled?: boolean;
  /** False for a view-only strip. */
  canAdd?: boolean;
  /** False where the page already says that the owner's media could not be loaded. */
  showsFailure?: boolean;
};

/** One photo list: heading, count, an add tile and the photos. It belongs in a `Card`, where a tap beside the photos adds one too. */
export function PhotoStrip<Name extends string>({ photos, list: name, disabled = false, canAdd = true, showsFailure = true }: Props<Name>) {
  const list: PhotoList = photos.spec.lists[name];
  const tiles = photos.tiles(name);
  const [viewed, setViewed] = useState<number>();
  const [addOverlay, startAdding] = useAddPhoto(photos, name);
  const { size, scroll, onLayout, reveal } = usePhotoScroll(canAdd);
  const add = () => void startAdding();
  const text = canAdd ? list.text(tiles.length) : list.title;
  const [heading = text, count = ''] = /^(.*?\s)(\(?\d+ ?\/.*)$/.exec(text)?.slice(1) ?? [];

  return (
    <View onLayout={onLayout} style={styles.strip}>
      {canAdd && !disabled && (
        // Screen readers and the keyboard use the add tile.
        <Pressable accessible={false} tabIndex={-1} onPress={add} style={({ pressed }) => [styles.background, pressed && styles.pressed]} />
      )}
      <View pointerEvents="none" style={styles.heading}>
        <AppText kind="label">{heading}</AppText>
        <AppText kind="label" color="quiet">
          {photos.loadFailed ? '' : count.trimEnd()}
        </AppText>
      </View>
      <View pointerEvents="box-none" style={styles.row}>
        {canAdd && <AddPhoto label={heading.trim()} size={size} disabled={disabled} onPress={add} />}
        <ScrollView {...scroll} horizontal keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.tiles}>
          {tiles.map((tile, index) => (
            <Tile
              key={tile.key}
              tile={tile}
              label={`${list.title} ${index + 1}`}
              size={size}
              onUnsaved={() => reveal(index)}
              onOpen={() => {
                if (tile.underway?.state === 'failed') void tile.underway.retry();
                else if (tile.address !== '') setViewed(index);
              }}
              onRemove={() => void photos.remove(name, tile)}
            />
          ))}
        </ScrollView>
      </View>
      <UnsavedPhotosNotice tiles={tiles} />
      {photos.loadFailed && showsFailure && (
        <MediaFailure photos={photos} what={photos.spec.signatures ? 'pictures and signatures' : 'pictures'} />
      )}
      {canAdd && addOverlay}
      {viewed !== undefined && (
        <PictureViewer
          title={list.title}
          pictures={tiles.map(({ address }) => address)}
          start={viewed}
          onClose={() => setViewed(undefined)}
          onRemove={(index) => {
            setViewed(undefined);
            const tile = tiles[index];
            if (tile) void photos.remove(name, tile);
          }}
          isRemovable={(index) => tiles[index]?.removable ?? false}
        />
      )}
    </View>
  );
}

/** A `PhotoStrip` in a card of its own. */
export const PhotoStripCard = <Name extends string>(props: Props<Name>) => (
  <Card>
    <PhotoStrip {...props} />
  </Card>
);

const styles = StyleSheet.create({
  // Reaches over the card's padding, so that the background takes taps up to the card's edge.
  strip: { margin: -space.card, padding: space.card, gap: space.card },
  background: { position: 'absolute', inset: 0, borderRadius: radius.card },
  pressed: { backgroundColor: tint.blue },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: space.part, marginTop: space.part - space.card },
  // Only as wide as its tiles, which leaves the rest of the row to the background.
  scroll: { flexGrow: 0, marginTop: -space.part },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: space.part },
  // The padding keeps the remove buttons inside the scroll view, which clips touches.
  tiles: { gap: space.part, paddingTop: space.part, paddingRight: space.part },
});
