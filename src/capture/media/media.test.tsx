/*
 * Drives photos, a video and a signature through a small capture screen and compares two sides:
 * what the test tenant has stored, and what the app's state and buttons show. Faults are set by
 * request path, so a test can refuse a request, lose its answer or hold it back. The cases cover
 * retries, removals, a change of work order and a change of user. The tests that run on every
 * connection repeat their steps until the result appears, because a single press may fail there.
 */
import { mediaOf } from '@tenant/modules/media';
import { videosOf } from '@tenant/modules/videos';
import { analysisMedia } from '@test/analysisMedia';
import { dismissMessages, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { addPhoto, addVideo, pickPhoto, recordVideo } from '@test/roads/media';
import { sign } from '@test/roads/sign';
import { act, screen, waitFor } from '@testing-library/react-native';
import { useRef } from 'react';

import { wait } from '@/platform/wait';
import { noAnswer, toastFailure } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import { resetUserState } from '@/shell/store/logout';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { currentWork, hasUnsentWork, openWork } from '../currentWork/work';
import { PhotoStrip } from '../photos/PhotoStrip';
import { usePhotos } from '../photos/usePhotos';
import { SignatureArea, type SignatureHandle } from '../signature/SignatureArea';
import { VideoCard } from '../video/VideoCard';
import { listingDelay } from './mediaCache';

function Capture() {
  // Needs an open work order at the first render, which is why `openCapture` calls `openWork`
  // before it mounts the screen.
  const photos = usePhotos(analysisMedia, currentWork()!.recordId);
  const signature = useRef<SignatureHandle>(null);
  const upload = async () => {
    const failure = await currentWork()?.pending.repeat();
    if (failure) toastFailure(failure);
  };
  return (
    <Screen title="Capture">
      <PhotoStrip photos={photos} list="before" />
      <VideoCard photos={photos} prefix="Analysis_Video_" />
      <SignatureArea ref={signature} title="Technician Signature *" value="1" param="Tech" ImgCode="3" ModFormID={700} />
      <Button title="Next" onPress={() => void signature.current?.Signsave()} />
      <Button title="Reload" onPress={() => void photos.reload()} />
      <Button title="Upload" onPress={() => void upload()} />
    </Screen>
  );
}

const tenant = useTenant();
/**
 * Reads the tenant's side, not the app's state. Without a kind it returns all media, so `stored()`
 * being empty also rules out leftovers of another kind.
 */
const stored = (kind?: string) => mediaOf(tenant.organisation()).filter((medium) => !kind || medium.kind === kind);
const button = (name: string | RegExp) => screen.queryByRole('button', { name });
/**
 * One press may leave saves or deletions in the queue, so it presses again until nothing is
 * unsent.
 */
const upload = () =>
  retryUntil(
    () => press('Upload'),
    () => !hasUnsentWork(),
  );
const reload = () => press('Reload').then(untilIdle);

function openCapture() {
  // The fixed ids matter: a second `openCapture` in the same test returns to record 9001, with
  // whatever the app still remembers about it.
  openWork({ module: 'analysis', key: 41, recordId: 9001, claim: async () => 9001 });
  return openPhone([{ name: 'BdmAnalysis' }], [{ name: 'BdmAnalysis', getComponent: () => Capture }]);
}

beforeEach(() => signIn(tenant));

testOnEveryConnection('photos, a video and a replaced signature are each stored once', tenant, async () => {
  await openCapture();
  // Two different photos with one file name
  await addPhoto('Take Before Picture', 'Analysis Before Images 1', 'same.jpeg', 'pump');
  // Same name, other content: `isResultOf` must compare the pictures too, or a retry could take
  // the first photo's row for the second.
  await addPhoto('Take Before Picture', 'Analysis Before Images 2', 'same.jpeg', 'valve');
  await addVideo();

  await sign();
  await press('Next');
  await untilIdle();
  await dismissMessages();
  // Remembered before the removal, to prove at the end that the stored signature is the
  // replacement.
  const withdrawn = getState().BDMTechSign[0]?.signname;
  await retryUntil(
    () => press('Remove Technician Signature'),
    () => button('Clear Technician Signature'),
  );
  // Lists the record again, since a removed signature could otherwise come back from the service
  // unnoticed.
  await reload();
  expect(getState().BDMTechSign).toEqual([]);
  await sign();
  await press('Next');
  await untilIdle();
  await dismissMessages();
  await upload();
  await reload();

  // Strips the data URL up to its comma and decodes the rest: "data:image/jpeg;base64,cHVtcA=="
  // becomes "pump". A photo that was sent twice would appear twice here.
  expect(stored('image').map(({ content }) => atob(content.replace(/^.*,/, '')))).toEqual(['pump', 'valve']);
  expect(getState().cardnumvalue).toHaveLength(2);
  expect(button('Analysis Before Images 3')).toBeNull();
  const [file, ...otherFiles] = videosOf(tenant.organisation()).keys();
  expect([otherFiles, getState().GetAnaVideo]).toEqual([[], true]);
  expect(stored('video')).toMatchObject([{ name: `Analysis_Video_${file}`, content: `${tenant.url}north/videos/${file}`, type: 'mp4' }]);
  expect(stored('sign')).toMatchObject([{ id: getState().BDMTechSign[0]?.AdminImageIDPK }]);
  expect(stored('sign')[0]?.name).not.toContain(withdrawn);
});

testOnEveryConnection('a video that was just recorded is played, then deleted from the service', tenant, async () => {
  await openCapture();
  await addVideo();
  await press('View Video: 1/1');
  // The player has to use the URL from the stored record, not a local preview.
  screen.getByLabelText(`Video at ${stored('video')[0]?.content}`);
  await press('Close');
  await retryUntil(
    () => press('View Video: 1/1').then(() => press('Remove Video')),
    () => button('Take Video: 0/1'),
  );
  // The deletion may still be queued although the button has changed, so the queue is emptied
  // before the tenant is checked.
  await upload();
  expect([stored(), getState().GetAnaVideo]).toEqual([[], false]);
});

test('a video whose upload fails is not attached, and can be dropped', async () => {
  await openCapture();
  tenant.faults.set('uploadVideo/', { refuse: 'The disk is full' });
  await recordVideo();
  await screen.findByText('The disk is full');
  await press('OK');
  expect([stored(), getState().GetAnaVideo]).toEqual([[], false]);
  // So that an upload asks about it
  expect(currentWork()?.pending.refused()).toMatchObject([{ name: expect.stringMatching(/^video/) }]);
  await press('Remove the unsaved video');
  await screen.findByRole('button', { name: 'Take Video: 0/1' });
  // Discarding queues a deletion of its own, so the work is unsent until that has run as well.
  await waitFor(() => expect(hasUnsentWork()).toBe(false));
});

test('a photo that was stored without a response is shown once, and deleted from the service when it is removed', async () => {
  await openCapture();
  tenant.faults.set('FP10S1/', 'answerDropped');
  await pickPhoto('Take Before Picture', 'seal.jpeg');
  await screen.findByText(noAnswer);
  await reload();
  // The tenant lists the photo while its save still counts as unanswered. `reconcile` leaves out
  // such a row, or the photo would get a second tile.
  expect([stored().length, button(/Images 2/)]).toEqual([1, null]);
  await press('Remove Analysis Before Images 1');
  await press('Yes');
  await waitFor(() => expect(stored()).toEqual([]));
});

test('a photo whose removal got no response stays away', async () => {
  await openCapture();
  await addPhoto('Take Before Picture', 'Analysis Before Images 1');
  await reload();
  // The deletion doesn't reach the store, so the record is still there at the end. The photo stays
  // hidden because `deleteMedia` marks the id as deleted before it sends the request.
  tenant.faults.set('CCMIMAGEDELETE', 'silent');
  await press('Remove Analysis Before Images 1');
  await press('Yes');
  await untilIdle();
  await reload();
  expect([stored().length, getState().cardnumvalue]).toEqual([1, []]);
});

test('an unanswered photo is not sent again while the list that may hold it fails, which counts as a refusal', async () => {
  await openCapture();
  tenant.faults.set('FP10S1/', 'answerDropped');
  await pickPhoto('Take Before Picture', 'seal.jpeg');
  await screen.findByText(noAnswer);
  // Saving works again from here and only the list fails. A photo sent without looking for it
  // first would therefore be stored twice, which the last check would catch.
  tenant.faults.clear();
  tenant.faults.set('FP10S3/', { refuse: 'Out of memory', code: 500 });
  const repeat = () => act(async () => currentWork()?.pending.repeat());
  expect(await repeat()).toMatchObject({ outcome: 'failed', error: 'Out of memory' });
  tenant.faults.clear();
  // The list answers now, so the retry finds the stored record and takes its id instead of sending
  // the picture again.
  expect(await repeat()).toBeUndefined();
  expect(stored()).toHaveLength(1);
});

test('media that arrive after another work order was opened stay out of it, and are back with their own', async () => {
  const phone = await openCapture();
  await sign();
  await press('Next');
  const release = tenant.hold('FP10S1/');
  void pickPhoto('Take Before Picture', 'seal.jpeg');
  // Signature and photo are saved through the same path, so two requests mean that both are on
  // their way before the screen closes.
  await waitFor(() => expect(tenant.asked('FP10S1/')).toHaveLength(2));
  phone.unmount();
  // This claim never settles, so the second work order stays without a record id.
  openWork({ module: 'analysis', key: 42, claim: () => new Promise(() => {}) });
  release();
  await untilIdle();
  // Outlasts the reloads that `reloadWhenListed` starts after 1000 ms; a late one could still put
  // media into the wrong work order.
  await act(() => wait(listingDelay + 200));
  expect(getState()).toMatchObject({ cardnumvalue: [], BDMTechSign: [], BDMTechSignDrag: '' });

  await openCapture();
  await untilIdle();
  expect(getState()).toMatchObject({ cardnumvalue: [{}], BDMTechSign: [{}], BDMTechSignDrag: 'ok' });
});

test('a saved photo is back with its work order, although the list that has it fails', async () => {
  const show = async (key: number) => {
    // Key 41 gives record 9001 and key 42 gives 9002, so each work order has its own media.
    act(() => void openWork({ module: 'analysis', key, recordId: 8960 + key, claim: async () => 8960 + key }));
    act(() => openRoute('BdmAnalysis', { IsAssetdata: false }));
    await untilIdle();
  };
  await openPhone(
    [{ name: 'home' }],
    [
      { name: 'home', getComponent: page('Home') },
      { name: 'BdmAnalysis', getComponent: () => Capture },
    ],
  );
  await show(41);
  await addPhoto('Take Before Picture', 'Analysis Before Images 1');
  await reload();
  act(goBack);
  await show(42);
  expect(getState().cardnumvalue).toEqual([]);
  act(goBack);
  // With the list unanswered, the photo can only come from what the app kept of the earlier visit.
  tenant.faults.set('FP10S3/', 'silent');
  await show(41);
  expect(getState().cardnumvalue).toHaveLength(1);
});

test('the next user sees nothing of the listed and unsaved media, even under the same ids', async () => {
  const phone = await openCapture();
  await addVideo();
  // Leaves the photo and the signature unsaved, next to a video that is already stored. The fault
  // stays on after the logout, so the last checks show what the app itself still remembers.
  tenant.faults.set('*', 'silent');
  await pickPhoto('Take Before Picture', 'seal.jpeg');
  await sign();
  await press('Next');
  await screen.findByText('Not saved yet');
  phone.unmount();
  act(resetUserState);

  await openCapture();
  await untilIdle();
  expect([button(/Images 1/), button('View Video: 1/1'), screen.queryByText('Not saved yet')]).toEqual([null, null, null]);
  expect(hasUnsentWork()).toBe(false);
});
