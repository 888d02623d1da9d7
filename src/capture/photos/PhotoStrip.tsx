import { Image } from 'expo-image';
import { useState } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';

import { log } from '../../platform/log';
import { choosePhoto, releasePhoto } from '../../platform/photos';
import { alert, showToast } from '../../shell/dialogs';
import { backdrop, ink, radius, space, surface, tint } from '../../shell/theme/look';
import { moderatescale } from '../../shell/theme/scaling';
import { AppText } from '../../shell/widgets/AppText';
import { Dots } from '../../shell/widgets/Dots';
import { Icon } from '../../shell/widgets/Icon';
import { Picture } from '../../shell/widgets/Picture';
import { allowCamera } from './allowCamera';
import { whileRemembering } from './lostPhoto';
import type { PhotoList, Source } from './photoSpec';
import { PictureViewer } from './PictureViewer';
import { SourceChooser, sourcesAllowed } from './SourceChooser';
import { useCamera } from './useCamera';
import type { Photos, PhotoTile } from './usePhotos';

type Props<Name extends string> = {
  photos: Photos<Name>;
  list: Name;
  disabled?: boolean;
  /** Off where the photos are only looked at. */
  canAdd?: boolean;
};

/** One photo list: what is to be photographed, how many there are, a square to add one, and the photos. */
export function PhotoStrip<Name extends string>({ photos, list: name, disabled = false, canAdd = true }: Props<Name>) {
  const list: PhotoList = photos.spec.lists[name];
  const tiles = photos.tiles(name);
  const [sources] = useState(() => (list.bothSources ? (['camera', 'library'] as const) : sourcesAllowed()));
  const [choosing, setChoosing] = useState(false);
  const [picking, setPicking] = useState<Source>();
  const [viewed, setViewed] = useState<number>();
  const [camera, takePhoto] = useCamera();
  const text = canAdd ? list.text(tiles.length) : list.title;
  const [heading = text, count = ''] = /^(.*?\s)(\d+ ?\/.*)$/.exec(text)?.slice(1) ?? [];

  const openChooser = async () => {
    if (photos.saving) return alert('Previous image is saving please wait...');
    if (photos.isFull(name) && list.full?.tap) return tell(list.full.tap);
    if (Platform.OS === 'android' && sources.includes('camera') && !(await allowCamera())) return;
    setChoosing(true);
  };

  const closeChooser = () => {
    setChoosing(false);
    setPicking(undefined);
  };

  const openSource = (source: Source) => {
    const wishes = { quality: photos.spec.quality ?? 0.4, toAlbum: list.toAlbum };
    if (source === 'library') return choosePhoto(wishes);
    const { form, kept } = photos.spec;
    if (kept) return takePhoto(wishes);
    const code = typeof list.code === 'string' ? list.code : list.code.camera;
    const purpose = async () => ({ owner: await photos.owner(), form, code, prefix: list.prefix });
    return whileRemembering(purpose, () => takePhoto(wishes));
  };

  const choose = async (source: Source) => {
    setPicking(source);
    try {
      if (source === 'camera' && Platform.OS === 'ios' && !(await allowCamera())) return;
      const picked = await openSource(source);
      if (!picked) return;
      closeChooser();
      if (!photos.isFull(name)) return void photos.add(name, source, picked);
      releasePhoto(picked.uri);
      tell(list.full?.[source] ?? { toast: `maximum ${list.limit} images allowed` });
    } catch (failure) {
      log('No photo', failure);
      showToast('This picture can’t be read. Please take another one.');
    } finally {
      setPicking(undefined);
    }
  };

  return (
    <View style={styles.strip}>
      <View style={styles.heading}>
        <AppText kind="label">{heading}</AppText>
        <AppText kind="label" color="quiet">
          {count.trimEnd()}
        </AppText>
      </View>
      <ScrollView horizontal keyboardShouldPersistTaps="handled" contentContainerStyle={styles.tiles}>
        {canAdd && (
          <Pressable
            role="button"
            accessibilityLabel={heading.trim()}
            disabled={disabled}
            onPress={() => void openChooser()}
            style={({ pressed }) => [styles.tile, styles.add, pressed && styles.pressed]}
          >
            <Icon name="camera-plus-outline" size={28} color={disabled ? ink.quiet : ink.blue} />
          </Pressable>
        )}
        {tiles.map((tile, index) => (
          <Tile
            key={tile.key}
            tile={tile}
            label={`${list.title} ${index + 1}`}
            onOpen={() => {
              if (tile.underway?.state === 'failed') void photos.again(tile.underway);
              else if (tile.address !== '') setViewed(index);
            }}
            onRemove={() => void photos.remove(name, tile)}
          />
        ))}
      </ScrollView>
      {choosing && (
        <SourceChooser
          texts={list.chooser}
          sources={sources}
          busy={picking}
          onChoose={(source) => void choose(source)}
          onClose={closeChooser}
        />
      )}
      {camera}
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

const tell = (told: { toast: string } | { alert: string }) => ('toast' in told ? showToast(told.toast) : void alert(told.alert));

type TileProps = { tile: PhotoTile; label: string; onOpen(): void; onRemove(): void };

function Tile({ tile: { address, underway, removable }, label, onOpen, onRemove }: TileProps) {
  const failed = underway?.state === 'failed';
  return (
    <View>
      <Pressable
        role="button"
        accessibilityLabel={failed ? `${label} is not saved. Try again` : label}
        onPress={onOpen}
        style={styles.tile}
      >
        {address !== '' && <Image source={{ uri: address }} contentFit="cover" accessibilityLabel="" style={styles.picture} />}
        {address === '' && !underway && <Picture name="no-image" size={76} />}
        {underway && underway.state !== 'saved' && (
          <View style={[styles.veil, failed && styles.below]}>
            {failed ? <Icon name="refresh" size={28} color={ink.white} /> : <Dots label="Saving" />}
          </View>
        )}
      </Pressable>
      {removable && (
        <Pressable role="button" accessibilityLabel={`Remove ${label}`} hitSlop={space.part} onPress={onRemove} style={styles.remove}>
          <Icon name="close" size={18} color={ink.red} />
        </Pressable>
      )}
    </View>
  );
}

const side = moderatescale(76);
const circle = moderatescale(28);
const styles = StyleSheet.create({
  strip: { gap: space.part },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: space.part },
  tiles: { gap: space.part },
  tile: { width: side, height: side, borderRadius: radius.card, overflow: 'hidden', backgroundColor: surface.off },
  add: { backgroundColor: tint.blue, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
  picture: { width: '100%', height: '100%' },
  veil: { position: 'absolute', inset: 0, backgroundColor: backdrop, alignItems: 'center', justifyContent: 'center' },
  // Clear of the mark that removes the photo
  below: { justifyContent: 'flex-end', paddingBottom: space.pair },
  remove: {
    position: 'absolute',
    top: space.pair,
    right: space.pair,
    width: circle,
    height: circle,
    borderRadius: circle / 2,
    backgroundColor: surface.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
