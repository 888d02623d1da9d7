import { readBase64 } from '@/platform/files';
import { log } from '@/platform/log';
import { releasePhoto, type PickedPhoto } from '@/platform/photos';
import { showToast, alertFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import type { Id, NewPhoto } from '@/shell/store/records';

import { unsent } from '../currentWork/pending';
import { pendingSaves, type Owner } from '../currentWork/work';
import { saveMedia, saveRegistryMedia, type Medium } from '../media/mediaStore';
import { LoadWorkOrderMedia } from './loadMedia';
import type { PhotoList, PhotoSpec, Source } from './photoSpec';
import { changeUnderway, dropUnderway, showUnderway } from './photosUnderway';
import { preparePhoto } from './preparePhoto';

/** How long the service takes to list what it has just accepted, in milliseconds. */
export const settling = 1000;

const mediumOf = (photo: NewPhoto, owner: Id, form: number, time: string): Medium => ({
  kind: 'image',
  code: photo.ImgCode,
  name: photo.filename,
  source: photo.ImgPath,
  owner,
  form,
  time,
});

const put = (field: PhotoList['field'], change: (held: readonly unknown[]) => readonly unknown[]) =>
  cdispatch({ type: field, payload: change(getState()[field]) });

let taken = 0;

/** Takes a picked photo in: writes the time on it, then stores it, or keeps it on the phone where the list wants that. */
export async function addPhoto(spec: PhotoSpec, list: PhotoList, source: Source, picked: PickedPhoto, owner: Owner): Promise<void> {
  const { field, code, prefix, numbered = false, detailed = [] } = list;
  const time = formatDateTime();
  const key = `photo ${(taken += 1)}`;
  const pending = pendingSaves();
  // The photo itself is too big to be shown without holding up the page.
  showUnderway({ key, field, address: '', state: 'saving', pending });
  let photo: NewPhoto;
  try {
    const ImgPath = list.original
      ? `data:image/png;base64,${await readBase64(picked.uri)}`
      : await preparePhoto(picked, time, detailed.includes(source));
    const filename = `${prefix}${numbered ? getState()[field].length + 1 : ''}${picked.ending}`;
    photo = { ImgPath, filename, ImgCode: typeof code === 'string' ? code : code[source], AdminImageIDPK: '' };
  } catch (failure) {
    log('No picture', failure);
    dropUnderway(key);
    showToast('This picture can’t be read. Please take another one.');
    return;
  } finally {
    releasePhoto(picked.uri);
  }
  if (spec.kept) {
    dropUnderway(key);
    put(field, (held) => [...held, photo]);
    return;
  }
  changeUnderway(key, { address: photo.ImgPath });
  const answer = await pending.save(key, () => store(spec, photo, key, time, owner));
  if (!answer.ok) alertFailure(answer);
}

async function store(spec: PhotoSpec, photo: NewPhoto, key: string, time: string, owner: Owner): Promise<Answer<unknown>> {
  changeUnderway(key, { state: 'saving' });
  let id: Id;
  try {
    id = await owner();
  } catch (failure) {
    changeUnderway(key, { state: 'failed' });
    return unsent(failure);
  }
  changeUnderway(key, { owner: id });
  const answer = await (spec.service?.save ?? saveMedia)({ ...mediumOf(photo, id, spec.form, time), first: true });
  changeUnderway(key, answer.ok ? { state: 'saved', id: answer.rows[0]?.IDPK } : { state: 'failed' });
  if (answer.ok) setTimeout(() => void LoadWorkOrderMedia(spec, id), settling);
  return answer;
}

const sending = new WeakSet<NewPhoto>();

/**
 * Stores the photos that waited on the phone for their owner's record. Each leaves its field when it is
 * accepted; the others stay and can be sent again. Gives the first answer that is no acceptance.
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
      if (answer.ok) put(field, (held) => held.filter((one) => !photos.includes(one as NewPhoto)));
      else failed ??= answer;
    }
  }
  return failed;
}

const isNew = (entry: object): entry is NewPhoto => 'AdminImageIDPK' in entry && entry.AdminImageIDPK === '';
const newPhotos = (held: readonly unknown[]) => (held as readonly object[]).filter(isNew);
