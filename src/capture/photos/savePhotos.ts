import { readBase64 } from '@/platform/files';
import { log } from '@/platform/log';
import { releasePhoto, type PickedPhoto } from '@/platform/photos';
import { withTimeout } from '@/platform/withTimeout';
import { alertFailure, showToast } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { timeLimits } from '@/shell/service/client';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { dropAfterLogout } from '@/shell/store/logout';
import type { Id, MediaListRow, NewPhoto, PhotoEntry } from '@/shell/store/records';

import { pendingOf, pendingSaves, type Owner } from '../currentWork/work';
import { rowOf } from '../media/mediaRecord';
import { deleteMedia, resolveUnanswered, saveMedia, type Medium } from '../media/mediaStore';
import { addUnsaved, dropUnsaved, updateUnsaved } from '../media/unsavedMedia';
import { LoadWorkOrderMedia, reloadAfterSave } from './loadMedia';
import type { PhotoList, PhotoSpec, Source } from './photoSpec';
import { preparePhoto } from './preparePhoto';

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

/**
 * Saves a picked photo, or puts it into its field if the spec keeps photos on the phone. The save is queued at once, so
 * that an upload waits while the photo is still being stamped.
 */
export async function addPhoto(spec: PhotoSpec, list: PhotoList, source: Source, picked: PickedPhoto, owner: Owner): Promise<void> {
  const { field, code, prefix, numbered = false, original = false, detailed = [] } = list;
  const time = formatDateTime();
  const filename = `${prefix}${numbered ? getState()[field].length + 1 : ''}${picked.ending}`;
  const ImgCode = typeof code === 'string' ? code : code[source];
  const pending = spec.standalone ? pendingOf() : pendingSaves();
  const content = original ? readOriginal(picked) : preparePhoto(picked, time, detailed.includes(source));
  const photo = dropAfterLogout(content.finally(() => releasePhoto(picked.uri))).then((ImgPath): NewPhoto => ({
    ImgPath,
    filename,
    ImgCode,
    AdminImageIDPK: '',
  }));

  const { key, discard, save } = addUnsaved({
    what: 'photo',
    group: field,
    pending,
    prepare: async () => {
      const stamped = await withTimeout(timeLimits.answer, () => photo).catch(() => undefined);
      if (!stamped) throw new Error('The photo is not ready yet. Please try again !');
      return { ...mediumOf(stamped, await owner(), spec.form, time), first: true };
    },
    save: spec.service?.save,
    remove: (id, medium) => deleteRow(spec, rowOf(medium, id)),
    onSaved: (medium) => {
      spec.onStored?.(medium.owner);
      reloadAfterSave(spec, medium.owner, spec.standalone ? undefined : pending);
    },
    // No upload would retry the deletion, so the photo is listed again.
    onNotDeleted: spec.standalone ? async () => LoadWorkOrderMedia(spec, await owner()) : undefined,
  });

  const shown = photo.then(
    (stamped) => {
      // No preview before: rendering the full-size photo would block the page.
      if (!spec.kept) return updateUnsaved(key, { preview: stamped.ImgPath });
      dropUnsaved(key);
      updateField(field, (photos) => [...photos, stamped]);
    },
    (failure: unknown) => {
      log('Compression Error:', failure);
      void discard();
      showToast('This picture can’t be read. Please take another one.');
    },
  );
  if (spec.kept) return shown;
  if (spec.holdUntil) {
    const released = dropAfterLogout(spec.holdUntil());
    await Promise.race([released, shown]);
    updateUnsaved(key, { state: 'held' });
    await released;
  }
  const answer = await save();
  if (!answer.ok) alertFailure(answer, 'The photo is not saved yet.');
}

const sending = new WeakSet<NewPhoto>();

/**
 * Saves the photos that were kept on the phone until their owner existed. Saved photos leave their field; the
 * others stay for a retry. Resolves with the first failure, if any.
 */
export async function saveKept(spec: PhotoSpec, owner: Id): Promise<Answer<unknown> | undefined> {
  const time = formatDateTime();
  let failed: Answer<unknown> | undefined;
  for (const { field } of Object.values<PhotoList>(spec.lists)) {
    const waiting = newPhotos(getState()[field]).filter((photo) => !sending.has(photo));
    for (const photo of waiting) {
      sending.add(photo);
      const answer = await saveMedia({ ...mediumOf(photo, owner, spec.form, time), first: true });
      sending.delete(photo);
      if (answer.ok) updateField(field, (all) => all.filter((one) => one !== photo));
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
