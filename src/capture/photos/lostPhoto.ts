import { Platform } from 'react-native';

import { log } from '@/platform/log';
import { forgetPurpose, readPurpose, readRecovered, writePurpose, writeRecovered } from '@/platform/photoPurpose';
import { recoverCameraPhoto } from '@/platform/photos';
import { showToast } from '@/shell/dialogs';
import { formatDateTime } from '@/shell/service/dates';

import { currentWork, pendingOf, type WorkName } from '../currentWork/work';
import { markUnanswered, saveMedia, type Medium } from '../media/mediaStore';
import { preparePhoto } from './preparePhoto';

type Purpose = Pick<Medium, 'code' | 'form' | 'owner'> & { prefix: string };
/** `since` is when the camera was opened. */
type StoredPurpose = Purpose & { since: number; work?: WorkName };
type Recovered = { medium: Medium; work?: WorkName };

/** Android may end the app while the camera is open, so the photo's purpose is stored until the camera returns. */
export async function withStoredPurpose<Result>(purpose: () => Promise<Purpose>, take: () => Promise<Result>): Promise<Result> {
  if (Platform.OS !== 'android') return take();
  const since = Date.now();
  const open = currentWork();
  const work = open && { module: open.module, key: open.key };
  let hasReturned = false;
  purpose()
    .then((known) => (hasReturned ? undefined : writePurpose({ ...known, since, work } satisfies StoredPurpose)))
    .catch(() => {});
  try {
    return await take();
  } finally {
    hasReturned = true;
    await forgetPurpose();
  }
}

async function recoverPhoto(): Promise<Recovered[]> {
  const text = await readPurpose();
  if (text === null) return [];
  try {
    const { prefix, since, work, ...purpose } = JSON.parse(text) as StoredPurpose;
    const picked = await recoverCameraPhoto(since);
    if (!picked) return [];
    const time = formatDateTime();
    const source = await preparePhoto(picked, time);
    return [{ work, medium: { ...purpose, kind: 'image', name: prefix + picked.ending, source, first: true, time } }];
  } catch (failure) {
    log('Photo not recovered', failure);
    return [];
  }
}

/**
 * At start-up: saves the photo of a camera that outlived the app. Until the service accepts it, it stays on the
 * device and is retried before its work order's upload and at every start.
 */
export async function saveLostPhoto(): Promise<void> {
  const earlier = JSON.parse((await readRecovered()) ?? '[]') as Recovered[];
  earlier.forEach(({ medium }) => markUnanswered(medium));
  const all = [...earlier, ...(await recoverPhoto())];
  const unsaved = new Set(all);
  const store = () => writeRecovered([...unsaved]).catch((failure: unknown) => log('Recovered photos not stored', failure));
  await store();
  await forgetPurpose();
  if (all.length === 0) return;

  for (const [index, photo] of all.entries()) {
    await pendingOf(photo.work).save(`recovered photo ${index + 1}`, async () => {
      const answer = await saveMedia(photo.medium);
      if (answer.ok && unsaved.delete(photo)) await store();
      return answer;
    });
  }
  showToast(unsaved.size === 0 ? 'The photo you took last has been saved' : 'The photo you took last will be sent with its work order');
}
