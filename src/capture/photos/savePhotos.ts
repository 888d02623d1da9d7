import { readBase64 } from '@/platform/files';
import { log } from '@/platform/log';
import { releasePhoto, type PickedPhoto } from '@/platform/photos';
import { alertFailure, showToast } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { dropAfterLogout } from '@/shell/store/logout';
import type { Id, MediaListRow, NewPhoto, PhotoEntry } from '@/shell/store/records';

import type { Pending } from '../currentWork/pending';
import { pendingOf, pendingSaves, type Owner } from '../currentWork/work';
import { markDeleted } from '../media/mediaCache';
import { rowOf } from '../media/mediaRecord';
import { createMediaSave } from '../media/mediaSave';
import { deleteMedia, resolveUnanswered, saveMedia, saveRegistryMedia, type Medium } from '../media/mediaStore';
import { LoadWorkOrderMedia, reloadAfterSave } from './loadMedia';
import type { PhotoList, PhotoSpec, Source } from './photoSpec';
import { preparePhoto } from './preparePhoto';
import { addUnlisted, dropUnlisted, updateUnlisted } from './unlistedPhotos';

const mediumOf = (photo: NewPhoto, owner: Id, form: number, time: string): Medium => ({
  kind: 'image',
  code: photo.ImgCode,
  name: photo.filename,
  source: photo.ImgPath,
  owner,
  form,
  time,
});

const updateField = (field: PhotoList['field'], change: (photos: readonly PhotoEntry[]) => readonly PhotoEntry[]) =>
  cdispatch({ type: field, payload: change(getState()[field] as readonly PhotoEntry[]) });

export const deleteRow = (spec: PhotoSpec, row: MediaListRow): Promise<Answer<unknown>> =>
  spec.service?.remove(row) ?? deleteMedia(row.AdminImageIDPK, spec.removal);

const readOriginal = async ({ uri }: PickedPhoto) => `data:image/png;base64,${await readBase64(uri)}`;

let photoCount = 0;

/** Stamps a picked photo, then saves it, or puts it into its field if the spec keeps photos on the phone. */
export async function addPhoto(spec: PhotoSpec, list: PhotoList, source: Source, picked: PickedPhoto, owner: Owner): Promise<void> {
  const { field, code, prefix, numbered = false, detailed = [] } = list;
  const time = formatDateTime();
  const key = `photo ${(photoCount += 1)}`;
  const pending = spec.standalone ? pendingOf() : pendingSaves();
  // No preview yet: rendering the full-size photo would block the page.
  addUnlisted({ key, field, address: '', state: 'saving', pending });
  let photo: NewPhoto;
  try {
    const ImgPath = await dropAfterLogout(list.original ? readOriginal(picked) : preparePhoto(picked, time, detailed.includes(source)));
    const filename = `${prefix}${numbered ? getState()[field].length + 1 : ''}${picked.ending}`;
    photo = { ImgPath, filename, ImgCode: typeof code === 'string' ? code : code[source], AdminImageIDPK: '' };
  } catch (failure) {
    log('Compression Error:', failure);
    dropUnlisted(key);
    showToast('This picture can’t be read. Please take another one.');
    return;
  } finally {
    releasePhoto(picked.uri);
  }
  if (spec.kept) {
    dropUnlisted(key);
    updateField(field, (photos) => [...photos, photo]);
    return;
  }
  updateUnlisted(key, { address: photo.ImgPath });
  if (spec.holdUntil && !(await hold(key, await owner(), spec.holdUntil()))) return;
  const answer = await savePhoto(spec, key, pending, async () => ({ ...mediumOf(photo, await owner(), spec.form, time), first: true }));
  if (!answer.ok) alertFailure(answer);
}

/** Resolves with true on release, or with false if the photo is removed before that. */
const hold = (key: string, owner: Id, released: Promise<void>) =>
  new Promise<boolean>((resolve) => {
    const discard = () => {
      dropUnlisted(key);
      resolve(false);
    };
    updateUnlisted(key, { state: 'held', owner, discard });
    void released.then(() => resolve(true));
  });

function savePhoto(spec: PhotoSpec, key: string, pending: Pending, toMedium: () => Promise<Medium>) {
  let removed: MediaListRow | undefined;
  const save = createMediaSave({
    prepare: async () => {
      const medium = await toMedium();
      updateUnlisted(key, { owner: medium.owner });
      return medium;
    },
    save: spec.service?.save,
    remove: (id, medium) => deleteRow(spec, (removed = rowOf(medium, id))),
    onSaved: ({ owner }, id) => {
      updateUnlisted(key, { state: 'saved', id });
      spec.onStored?.(owner);
      reloadAfterSave(spec, owner, spec.standalone ? undefined : pending);
    },
  });
  const discard = async () => {
    dropUnlisted(key);
    const answer = await pending.save(key, save.withdraw());
    if (answer.ok || !spec.standalone) return;
    // No upload will retry this deletion, so the user is told and the photo is listed again.
    pending.forget(key);
    alertFailure(answer);
    if (!removed) return;
    markDeleted(removed.AdminImageIDPK);
    await LoadWorkOrderMedia(spec, removed.TransID);
  };
  updateUnlisted(key, { discard });
  return pending.save(key, async () => {
    updateUnlisted(key, { state: 'saving' });
    const answer = await save.send();
    if (!answer.ok) updateUnlisted(key, { state: 'failed' });
    return answer;
  });
}

const sending = new WeakSet<NewPhoto>();

/**
 * Saves the photos that were kept on the phone until their owner existed. Saved photos leave their field; the
 * others stay for a retry. Resolves with the first failure, if any.
 */
export async function saveKept(spec: PhotoSpec, owner: Id): Promise<Answer<unknown> | undefined> {
  const { together = false, registry = false, values } = spec.kept ?? {};
  const time = formatDateTime();
  const save = registry ? saveRegistryMedia : saveMedia;
  let failed: Answer<unknown> | undefined;
  for (const { field } of Object.values<PhotoList>(spec.lists)) {
    const waiting = newPhotos(getState()[field]).filter((photo) => !sending.has(photo));
    const requests = together ? [waiting] : waiting.map((photo) => [photo]);
    for (const photos of requests) {
      if (photos.length === 0) continue;
      photos.forEach((photo) => sending.add(photo));
      const answer = await save(
        ...photos.map((photo, index) => ({ ...mediumOf(photo, owner, spec.form, time), ...values, first: index === 0 })),
      );
      photos.forEach((photo) => sending.delete(photo));
      if (answer.ok) updateField(field, (all) => all.filter((one) => !photos.includes(one as NewPhoto)));
      else failed ??= answer;
    }
  }
  return failed;
}

/** After an unanswered `saveKept`: takes the photos that the service has stored out of their fields. Resolves with whether none is left. */
export async function dropStoredKept(spec: PhotoSpec, owner: Id): Promise<boolean> {
  const fields = Object.values<PhotoList>(spec.lists).map(({ field }) => field);
  let isComplete = true;
  for (const [field, photo] of fields.flatMap((name) => newPhotos(getState()[name]).map((one) => [name, one] as const))) {
    const found = await resolveUnanswered(mediumOf(photo, owner, spec.form, ''));
    if (!found.ok) return false;
    if (found.rows.length > 0) updateField(field, (all) => all.filter((one) => one !== photo));
    else isComplete = false;
  }
  return isComplete;
}

const isNew = (entry: object): entry is NewPhoto => 'AdminImageIDPK' in entry && entry.AdminImageIDPK === '';
const newPhotos = (entries: readonly unknown[]) => (entries as readonly object[]).filter(isNew);
