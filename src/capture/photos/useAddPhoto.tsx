/*
 * Carries one photo from a tap on a page's control into its list. `start` settles camera
 * permission and opens the chooser or the camera, `choose` fetches the picture, and `photos.add`
 * takes it over. A try counter shared by `choose` and `closeChooser` decides whether a picture
 * that arrives late still counts.
 */
import { useRef, useState, type ReactNode } from 'react';
import { Platform } from 'react-native';

import { log } from '@/platform/log';
import { choosePhoto, releasePhoto } from '@/platform/photos';
import { alert, showToast } from '@/shell/dialogs';

import { allowCamera } from './allowCamera';
import { withStoredPurpose } from './lostPhoto';
import type { Notice, PhotoList, Source } from './photoSpec';
import { SourceChooser, sourcesAllowed } from './SourceChooser';
import { useCamera } from './useCamera';
import type { Photos } from './usePhotos';

const notify = (notice: Notice) => ('toast' in notice ? showToast(notice.toast) : void alert(notice.alert));

/** Adds a photo to a list. Render `overlay` (source chooser and camera) and call `start` from any control. */
export function useAddPhoto<Name extends string>(photos: Photos<Name>, name: Name): [overlay: ReactNode, start: () => Promise<void>] {
  const list: PhotoList = photos.spec.lists[name];
  const [sources] = useState(() => (list.bothSources ? (['camera', 'library'] as const) : sourcesAllowed()));
  const [choosing, setChoosing] = useState(false);
  const [picking, setPicking] = useState<Source>();
  const [camera, takePhoto] = useCamera();
  const lastTry = useRef(0);

  const closeChooser = () => {
    // Closing counts as a new try, so a picture that is still on its way is released instead of
    // added.
    lastTry.current += 1;
    setChoosing(false);
    setPicking(undefined);
  };

  const openSource = (source: Source) => {
    const options = { quality: photos.spec.quality ?? 0.4, toAlbum: list.toAlbum };
    if (source === 'library') return choosePhoto(options);
    const { form, kept, service } = photos.spec;
    // These specs take the photo without a stored purpose; the others pass owner, form, code and
    // prefix along with it.
    if (kept || service) return takePhoto(options);
    const code = typeof list.code === 'string' ? list.code : list.code.camera;
    const purpose = async () => ({ owner: await photos.owner(), form, code, prefix: list.prefix });
    return withStoredPurpose(purpose, () => takePhoto(options));
  };

  const choose = async (source: Source) => {
    const ownTry = (lastTry.current += 1);
    const isCancelled = () => ownTry !== lastTry.current;
    setPicking(source);
    try {
      // On Android `start` has asked already, unless the list asks on use. A refusal returns
      // through `finally`, which clears the busy mark.
      if (source === 'camera' && (Platform.OS === 'ios' || list.asksForCameraOnUse) && !(await allowCamera())) return;
      const picked = await openSource(source);
      if (!picked) return;
      // Preparing a large photo takes a while, and by now the page may show another record.
      if (isCancelled()) return releasePhoto(picked.uri);
      closeChooser();
      // Checked again after picking, because the list may have filled up meanwhile: with a limit
      // of 5, four listed photos and one unlisted make it full, and the new picture is released.
      if (!photos.isFull(name)) return void photos.add(name, source, picked);
      releasePhoto(picked.uri);
      notify(list.full?.[source] ?? { toast: `maximum ${list.limit} images allowed` });
    } catch (failure) {
      log('No photo', failure);
      showToast('This picture can’t be read. Please take another one.');
    } finally {
      // Skipped when a newer try has begun, whose busy mark must stay.
      if (!isCancelled()) setPicking(undefined);
    }
  };

  const start = async () => {
    if (photos.saving) return alert('Previous image is saving please wait...');
    // Without a `tap` notice a full list still opens the chooser, and the limit is applied after
    // picking.
    if (photos.isFull(name) && list.full?.tap) return notify(list.full.tap);
    const needsCamera = list.cameraOnly || (sources.includes('camera') && !list.asksForCameraOnUse);
    if (Platform.OS === 'android' && needsCamera && !(await allowCamera())) return;
    if (list.cameraOnly) await choose('camera');
    else setChoosing(true);
  };

  const overlay = (
    <>
      {choosing && (
        <SourceChooser
          texts={list.chooser}
          sources={sources}
          libraryFirst={list.libraryFirst}
          busy={picking}
          onChoose={(source) => void choose(source)}
          onClose={closeChooser}
        />
      )}
      {camera}
    </>
  );
  return [overlay, start];
}
