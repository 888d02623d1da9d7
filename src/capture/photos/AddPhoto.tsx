import { useState } from 'react';
import { Platform, Pressable, StyleSheet } from 'react-native';

import { log } from '@/platform/log';
import { choosePhoto, releasePhoto } from '@/platform/photos';
import { alert, showToast } from '@/shell/dialogs';
import { ink, tint } from '@/shell/theme/look';
import { Icon } from '@/shell/widgets/Icon';

import { allowCamera } from './allowCamera';
import { whileRemembering } from './lostPhoto';
import type { PhotoList, Source } from './photoSpec';
import { SourceChooser, sourcesAllowed } from './SourceChooser';
import { square } from './Tile';
import { useCamera } from './useCamera';
import type { Photos } from './usePhotos';

type Props<Name extends string> = { photos: Photos<Name>; list: Name; label: string; disabled: boolean };

/** The square that adds a photo to a list: from where, then the camera or the phone's pictures. */
export function AddPhoto<Name extends string>({ photos, list: name, label, disabled }: Props<Name>) {
  const list: PhotoList = photos.spec.lists[name];
  const [sources] = useState(() => (list.bothSources ? (['camera', 'library'] as const) : sourcesAllowed()));
  const [choosing, setChoosing] = useState(false);
  const [picking, setPicking] = useState<Source>();
  const [camera, takePhoto] = useCamera();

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
    <>
      <Pressable
        role="button"
        accessibilityLabel={label}
        disabled={disabled}
        onPress={() => void openChooser()}
        style={({ pressed }) => [square, styles.add, pressed && styles.pressed]}
      >
        <Icon name="camera-plus-outline" size={28} color={disabled ? ink.quiet : ink.blue} />
      </Pressable>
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
    </>
  );
}

const tell = (told: { toast: string } | { alert: string }) => ('toast' in told ? showToast(told.toast) : void alert(told.alert));

const styles = StyleSheet.create({
  add: { backgroundColor: tint.blue, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.85 },
});
