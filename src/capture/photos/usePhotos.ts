import { useState } from 'react';

import type { PickedPhoto } from '@/platform/photos';
import { confirm, alertFailure } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { AssetImageRow, Id, PhotoEntry } from '@/shell/store/records';

import type { Owner } from '../currentWork/work';
import { deleteMedia } from '../media/mediaStore';
import { isVideo, listed, LoadWorkOrderMedia, ownerKey, showOwner } from './loadMedia';
import type { PhotoList, PhotoSpec, Source } from './photoSpec';
import { dropUnderway, useUnderway, type PhotoUnderway } from './photosUnderway';
import { addPhoto, settling } from './savePhotos';

type Entry = PhotoEntry | AssetImageRow;

/** One square of a strip: a photo of the list, or one on its way there. */
export type PhotoTile = { key: string; address: string; entry?: Entry; underway?: PhotoUnderway; removable: boolean };

const tileOf = (entry: Entry, index: number): PhotoTile =>
  'FilePath' in entry
    ? { key: `asset ${index}`, address: entry.FilePath ?? '', entry, removable: false }
    : { key: String(entry.AdminImageIDPK || `new ${index}`), address: entry.ImgPath ?? '', entry, removable: true };

/**
 * The photos of one owner on a screen. They are listed when the screen opens and after each change. `owner`
 * belongs to the row on view: a screen that shows another one renders the caller anew, by its `key`.
 */
export function usePhotos<Name extends string>(spec: PhotoSpec<Name>, owner: Owner) {
  const fields = Object.values<PhotoList>(spec.lists).map(({ field }) => field);
  const held = useFields(...fields);
  const [ownerId, setOwnerId] = useState<Id>();
  const underway = useUnderway(fields, ownerId);
  const isMounted = useIsMounted();

  const reload = async () => {
    // Without a record there is nothing to list yet; the next save asks for it again.
    const id = await owner().catch(() => undefined);
    // The fields may show another owner's photos by now.
    if (id === undefined || !isMounted()) return;
    setOwnerId(id);
    showOwner(spec, id);
    await LoadWorkOrderMedia(spec, id);
  };
  useWatch([], () => void (spec.kept || reload()));
  /** After a save: it may have got the record that was missing when the screen opened. */
  const listFirst = async () => {
    if (!spec.kept && ownerId === undefined) await reload();
  };

  const place = ownerKey(spec, ownerId);
  const media = listed.useValue()[place] ?? [];

  const DeleteMedia = async (id: Id, kind?: 'audio' | 'video') => {
    const ImageName = media.find(({ AdminImageIDPK }) => sameId(AdminImageIDPK, id))?.ImageName ?? '';
    const answer = await (spec.service?.remove({ AdminImageIDPK: id, ImageName, TransID: ownerId ?? '' }) ?? deleteMedia(id, spec.removal));
    if (!answer.ok) {
      alertFailure(answer);
      return reload();
    }
    listed.set({ ...listed.get(), [place]: media.filter(({ AdminImageIDPK }) => !sameId(AdminImageIDPK, id)) });
    if (kind === 'audio' && spec.audio) cdispatch({ type: spec.audio, payload: [] });
    if (kind === 'video' && spec.video) cdispatch({ type: spec.video, payload: false });
    if (!kind) setTimeout(() => void reload(), settling);
  };

  const remove = async (name: Name, { entry, underway: photo }: PhotoTile) => {
    const { field, removeTitle: title = 'Remove Image', removeText: text = 'Do you want to remove this image ?' } = spec.lists[name];
    const sure = await confirm({ title, text, no: 'No', yes: 'Yes' });
    if (!sure) return;
    if (photo) {
      photo.pending.forget(photo.key);
      dropUnderway(photo.key);
      if (photo.id !== undefined) await DeleteMedia(photo.id);
    }
    if (!entry || 'FilePath' in entry) return;
    const id = entry.AdminImageIDPK;
    const left = (getState()[field] as readonly PhotoEntry[]).filter((one) => one !== entry && !sameId(one.AdminImageIDPK, id));
    cdispatch({ type: field, payload: left });
    if (id !== '') await DeleteMedia(id);
  };

  return {
    spec,
    owner,
    saving: underway.some(({ state }) => state === 'saving'),
    tiles: (name: Name): PhotoTile[] => {
      const { field } = spec.lists[name];
      const ofList = underway.filter((photo) => photo.field === field);
      return [
        ...(held[field] as readonly Entry[]).map(tileOf),
        ...ofList.map((photo) => ({ key: photo.key, address: photo.address, underway: photo, removable: photo.state !== 'saving' })),
      ];
    },
    isFull: (name: Name) => {
      const { field, limit = Infinity } = spec.lists[name];
      return getState()[field].length + underway.filter((photo) => photo.field === field).length >= limit;
    },
    add: async (name: Name, source: Source, picked: PickedPhoto) => {
      await addPhoto(spec, spec.lists[name], source, picked, owner);
      await listFirst();
    },
    /** Sends a photo again that was not accepted. */
    again: async ({ key, pending }: PhotoUnderway) => {
      const answer = await pending.again(key);
      if (answer && !answer.ok) alertFailure(answer);
      await listFirst();
    },
    remove,
    /** The owner's video, with the address at which it plays. */
    video: media.find(isVideo),
    DeleteMedia,
    reload,
  };
}

export type Photos<Name extends string> = ReturnType<typeof usePhotos<Name>>;
