import { Platform } from 'react-native';

import { forgetPurpose, readPurpose, writePurpose } from '@/platform/photoPurpose';
import { photoLeftBehind } from '@/platform/photos';
import { showToast } from '@/shell/dialogs';
import { formatDateTime } from '@/shell/service/dates';

import { saveMedia, type Medium } from '../media/mediaStore';
import { preparePhoto } from './preparePhoto';

type Purpose = Pick<Medium, 'code' | 'form' | 'owner'> & { prefix: string };
/** A purpose, and when its camera was opened. */
type Waiting = Purpose & { since: number };

/**
 * Android may end the app while its camera is open. So what the photo is for is written down before, and
 * forgotten when the camera comes back.
 */
export async function whileRemembering<Result>(purpose: () => Promise<Purpose>, take: () => Promise<Result>): Promise<Result> {
  if (Platform.OS !== 'android') return take();
  const since = Date.now();
  let back = false;
  purpose()
    .then((known) => (back ? undefined : writePurpose({ ...known, since } satisfies Waiting)))
    .catch(() => {});
  try {
    return await take();
  } finally {
    back = true;
    await forgetPurpose();
  }
}

/** At the start of the app: saves the photo of a camera that outlived it. One that can't be saved waits for the next start. */
export async function saveLostPhoto(): Promise<void> {
  const text = await readPurpose();
  if (text === null) return;
  const left = JSON.parse(text) as Waiting | Medium;
  const medium = 'source' in left ? left : await readLostPhoto(left);
  if (!medium) return forgetPurpose();
  await writePurpose(medium);
  if (!(await saveMedia(medium)).ok) return;
  await forgetPurpose();
  showToast('The photo you took last has been saved');
}

async function readLostPhoto({ prefix, since, ...purpose }: Waiting): Promise<Medium | undefined> {
  const picked = await photoLeftBehind(since);
  if (!picked) return undefined;
  const time = formatDateTime();
  return { ...purpose, kind: 'image', name: prefix + picked.ending, source: await preparePhoto(picked, time), first: true, time };
}
