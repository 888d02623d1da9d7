import { sameId } from '@/shell/store/compare';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import type { Pending } from '../currentWork/pending';
import { usePendingSaves } from '../currentWork/work';
import type { PhotoField } from './photoSpec';

/** A photo between the camera and its list: being saved, not accepted, or accepted and not listed yet. */
export type PhotoUnderway = {
  key: string;
  field: PhotoField;
  address: string;
  state: 'saving' | 'failed' | 'saved';
  /** Remembers the save under `key`. Each work order has its own. */
  pending: Pending;
  /** Whose it is, as soon as that is known. */
  owner?: Id;
  /** Its record, once it is accepted. */
  id?: Id;
};

const photos = observable<readonly PhotoUnderway[]>([]);

export const showUnderway = (photo: PhotoUnderway): void => photos.set([...photos.get(), photo]);

export const changeUnderway = (key: string, change: Partial<PhotoUnderway>): void =>
  photos.set(photos.get().map((photo) => (photo.key === key ? { ...photo, ...change } : photo)));

export const dropUnderway = (key: string): void => photos.set(photos.get().filter((photo) => photo.key !== key));

/** Photos that a list shows now need no tile of their own any more. */
export const dropStored = (ids: readonly Id[]): void =>
  photos.set(photos.get().filter(({ id }) => !ids.some((listed) => sameId(listed, id))));

/** The photos underway to lists of an owner. */
export function useUnderway(fields: readonly PhotoField[], owner: Id | undefined): readonly PhotoUnderway[] {
  const pending = usePendingSaves();
  return photos
    .useValue()
    .filter(
      (photo) =>
        fields.includes(photo.field) &&
        photo.pending === pending &&
        (photo.owner === undefined || owner === undefined || sameId(photo.owner, owner)),
    );
}
