import { useRef, useState } from 'react';

import type { PickedPhoto } from '@/platform/photos';
import { alertFailure, confirm } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { isInconclusive, type Answer } from '@/shell/service';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { AssetImageRow, Id, MediaListRow, PhotoEntry } from '@/shell/store/records';

import { pendingOf, pendingSaves, type Owner } from '../currentWork/work';
import { markDeleted, reloadWhenListed } from '../media/mediaCache';
import { allUnsavedIn, keyOfSaved, queueName, useUnsavedIn, type Unsaved } from '../media/unsavedMedia';
import { failedLists, isVideo, listed, LoadWorkOrderMedia, mediumName, ownerKey, showOwner, updateListed } from './loadMedia';
import type { PhotoList, PhotoSpec, Source } from './photoSpec';
import { addPhoto, deleteRow } from './savePhotos';

type Entry = PhotoEntry | AssetImageRow;

/** One tile of a strip: an `entry` of the list, or a photo that is still `underway`. */
export type PhotoTile = { key: string; address: string; entry?: Entry; underway?: Unsaved; removable: boolean };

const tileOf = (entry: Entry, index: number): PhotoTile =>
  'FilePath' in entry
    ? { key: `asset ${index}`, address: entry.FilePath ?? '', entry, removable: false }
    : {
        key: keyOfSaved(entry.AdminImageIDPK) ?? String(entry.AdminImageIDPK || `new ${index}`),
        address: entry.ImgPath ?? '',
        entry,
        removable: true,
      };

/**
 * One owner's media on a screen, loaded on mount and after each change. To show another owner, remount the
 * caller with a new `key`.
 */
export function usePhotos<Name extends string>(spec: PhotoSpec<Name>, owner: Owner) {
  const fields = Object.values<PhotoList>(spec.lists).map(({ field }) => field);
  const lists = useFields(...fields);
  const [ownerId, setOwnerId] = useState<Id>();
  const queue = spec.standalone ? pendingOf() : undefined;
  const isOfOwner = ({ owner: id }: Unsaved) => id === undefined || ownerId === undefined || sameId(id, ownerId);
  const unlisted = useUnsavedIn(fields, queue).filter(isOfOwner);
  const media = listed.useValue()[ownerKey(spec, ownerId)] ?? [];
  const [isLoading, setLoading] = useState(!spec.kept);
  const loadFailure = failedLists.useValue()[ownerKey(spec, ownerId)];
  const [removingId, setRemovingId] = useState<Id>();
  const isMounted = useIsMounted();
  const hasFailed = useRef(false);

  const reload = async () => {
    if (!isMounted()) return;
    // Without an owner record there is nothing to list; the next save asks for it again.
    const id = await owner().catch(() => undefined);
    hasFailed.current = id === undefined;
    // After an unmount the fields may belong to another owner.
    if (id === undefined || !isMounted()) return;
    setOwnerId(id);
    showOwner(spec, id);
    await LoadWorkOrderMedia(spec, id);
  };
  useWatch([], () => void (spec.kept || reload().then(() => setLoading(false))));
  // A claim that failed on mount may succeed for a later save.
  useWatch(['WORKINPROCESSIDPK'], () => {
    if (hasFailed.current && getState().WORKINPROCESSIDPK !== '') void reload();
  });

  /**
   * Without an answer, the deletion stays in the work order's queue. A standalone owner has no upload that would repeat it, so
   * there the record is shown again.
   */
  const DeleteMedia = async (row: MediaListRow, hide?: () => void) => {
    const { AdminImageIDPK: id, TransID } = row;
    const pending = pendingSaves();
    const listOwner = ownerId ?? TransID;
    const what = mediumName(row);
    let isKept = false;
    const keep = (failure: Answer<unknown>) => {
      isKept = true;
      markDeleted(id);
      // After a server error it may be gone: the list shows that.
      alertFailure(failure, isInconclusive(failure) ? undefined : `The ${what} is not removed.`);
      void LoadWorkOrderMedia(spec, listOwner, pending);
    };

    const send = () => deleteRow(spec, row);
    if (spec.standalone) {
      const answer = await send();
      if (!answer.ok) keep(answer);
    } else await pending.change(queueName(`removed ${what}`), send, keep);
    if (isKept) return;
    hide?.();
    updateListed(spec, listOwner, pending, { id });
    reloadWhenListed(reload);
  };

  const remove = async (name: Name, { key, entry, underway }: PhotoTile) => {
    const { field, limit, removeTitle: title = 'Remove Image', removeText: text = 'Do you want to remove this image ?' } = spec.lists[name];
    if (!(await confirm({ title, text, no: 'No', yes: 'Yes', destructive: true }))) return;
    // An unsaved photo may have been saved and listed while the question was open.
    const isUnsaved = allUnsavedIn([field], queue).some((photo) => photo.key === key && photo.state !== 'saved');
    if (!isUnsaved) spec.onRemove?.();
    underway?.discard();
    if (entry && 'FilePath' in entry) return;
    const isOther = (one: PhotoEntry) =>
      one !== entry && !sameId(one.AdminImageIDPK, entry?.AdminImageIDPK) && keyOfSaved(one.AdminImageIDPK) !== key;
    const hide = () => cdispatch({ type: field, payload: (getState()[field] as readonly PhotoEntry[]).filter(isOther) });
    if (!entry || !('ImageName' in entry)) return hide();
    // An owner's only photo stays until its deletion has ended, so that a refused deletion can't make room for a second photo.
    // After an unanswered one there is room, because the queue deletes the old photo before the upload.
    if (limit !== 1) hide();
    setRemovingId(entry.AdminImageIDPK);
    await DeleteMedia(entry, hide);
    setRemovingId(undefined);
  };

  return {
    spec,
    owner,
    /** True until the first list request has ended. */
    isLoading,
    saving: unlisted.some(({ state }) => state === 'saving'),
    tiles: (name: Name): PhotoTile[] => {
      const { field } = spec.lists[name];
      const ofList = unlisted.filter((photo) => photo.group === field);
      return [
        ...(lists[field] as readonly Entry[])
          .map(tileOf)
          .map((tile) => (sameId(tile.entry?.AdminImageIDPK, removingId) ? { ...tile, removable: false } : tile)),
        ...ofList.map((photo) => ({ key: photo.key, address: photo.preview, underway: photo, removable: photo.state !== 'saving' })),
      ];
    },
    /** Counts afresh: photos may have been listed while the camera was open. */
    isFull: (name: Name) => {
      const { field, limit = Infinity } = spec.lists[name];
      return getState()[field].length + allUnsavedIn([field], queue).filter(isOfOwner).length >= limit;
    },
    add: (name: Name, source: Source, picked: PickedPhoto) => addPhoto(spec, spec.lists[name], source, picked, owner),
    remove,
    /** The owner's video, if it has one. */
    video: media.find(isVideo),
    DeleteMedia,
    /** The saved media could not be loaded, so some may be missing from view. `reload` tries again. */
    loadFailed: loadFailure !== undefined,
    /** A refusal must not block anything: some services refuse a list that has no rows. */
    loadFailure,
    /** What the latest accepted list held, without the records deleted since. */
    lastListed: media,
    reload,
  };
}

export type Photos<Name extends string> = ReturnType<typeof usePhotos<Name>>;
