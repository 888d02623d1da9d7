import { Platform } from 'react-native';

import { log } from '@/platform/log';
import { forgetPurpose, writePurpose } from '@/platform/photoPurpose';
import { recoverCameraPhoto } from '@/platform/photos';
import { showToast } from '@/shell/dialogs';
import { formatDateTime } from '@/shell/service/dates';

import { currentWork, pendingOf, type WorkName } from '../currentWork/work';
import { saveMedia, type Medium } from '../media/mediaStore';
import { preparePhoto } from './preparePhoto';

type Purpose = Pick<Medium, 'code' | 'form' | 'owner'> & { prefix: string };
/** `since` is when the camera was opened. */
type StoredPurpose = Purpose & { since: number; work?: WorkName };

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

/**
 * At start-up: saves the photo of a camera that outlived the app. Until the service accepts it, it waits in its work order's
 * queue like any other.
 */
export async function saveLostPhoto(storedPurpose: string): Promise<void> {
  // First, or a photo that crashes the app would do so at every start.
  await forgetPurpose();
  try {
    const { prefix, since, work, ...purpose } = JSON.parse(storedPurpose) as StoredPurpose;
    const picked = await recoverCameraPhoto(since);
    if (!picked) return;
    const time = formatDateTime();
    const source = await preparePhoto(picked, time);
    const medium: Medium = { ...purpose, kind: 'image', name: prefix + picked.ending, source, first: true, time };
    const answer = await pendingOf(work).save('recovered photo', () => saveMedia(medium));
    showToast(answer.ok ? 'The photo you took last has been saved' : 'The photo you took last will be sent with its work order');
  } catch (failure) {
    log('Photo not recovered', failure);
  }
}
