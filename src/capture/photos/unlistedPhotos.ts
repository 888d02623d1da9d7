import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import type { Pending } from '../currentWork/pending';
import { pendingOf, usePendingSaves } from '../currentWork/work';
import type { PhotoField } from './photoSpec';

/** A photo that is not in its list yet: held back, being saved, failed, or saved and waiting for the next list response. */
export type UnlistedPhoto = {
  key: string;
  field: PhotoField;
  address: string;
  state: 'held' | 'saving' | 'failed' | 'saved';
  /** The retry queue of its work order, which holds the save under `key`. */
  pending: Pending;
  /** Set as soon as it is known. */
  owner?: Id;
  /** The record id, once saved. */
  id?: Id;
  /** Drops it, and deletes it from the service if it got there. */
  discard?(): void;
};

const photos = observable<readonly UnlistedPhoto[]>([]);
onLogout(() => photos.set([]));

export const addUnlisted = (photo: UnlistedPhoto): void => photos.set([...photos.get(), photo]);

export const updateUnlisted = (key: string, change: Partial<UnlistedPhoto>): void =>
  photos.set(photos.get().map((photo) => (photo.key === key ? { ...photo, ...change } : photo)));

export const dropUnlisted = (key: string): void => photos.set(photos.get().filter((photo) => photo.key !== key));

export const dropListedPhotos = (ids: readonly Id[]): void =>
  photos.set(photos.get().filter(({ id }) => !ids.some((listed) => sameId(listed, id))));

/** The current work order's unlisted photos for these fields and this owner. */
export function useUnlistedPhotos(fields: readonly PhotoField[], owner: Id | undefined, standalone = false): readonly UnlistedPhoto[] {
  const ofCurrentWork = usePendingSaves();
  const pending = standalone ? pendingOf() : ofCurrentWork;
  return photos
    .useValue()
    .filter(
      (photo) =>
        fields.includes(photo.field) &&
        photo.pending === pending &&
        (photo.owner === undefined || owner === undefined || sameId(photo.owner, owner)),
    );
}
