/*
 * Runs the photo capture flow end to end: a mocked picker hands over a photo, a strip shows it,
 * and a test tenant stores, lists and deletes it. Tests share that tenant and the app's store, so
 * `beforeEach` signs in again and reinstalls the stamping mock. Most tests open a work order first
 * and mount the capture screen afterwards, because the screen reads the current work order while
 * rendering. Request faults, held responses and promises resolved by hand put a test into the gap
 * between two steps, such as stamping and saving or saving and listing. Assertions then compare
 * what the tenant stored with what the store's fields and the tiles show.
 */
import { mediaOf } from '@tenant/modules/media';
import { analysisMedia } from '@test/analysisMedia';
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { readPurpose, writePurpose } from '@/platform/photoPurpose';
import { choosePhoto, recoverCameraPhoto, type PickedPhoto } from '@/platform/photos';
import { stampPhoto } from '@/platform/stampPhoto';
import { wait } from '@/platform/wait';
import { noAnswer } from '@/shell/dialogs';
import { pressBackKey } from '@/shell/dialogs/backKey';
import type { RouteEntry } from '@/shell/navigation/firstRoutes';
import type { Answer } from '@/shell/service';
import { timeLimits } from '@/shell/service/client';
import { cdispatch, getState } from '@/shell/store';
import type { Id, MediaListRow } from '@/shell/store/records';
import { Panel } from '@/shell/widgets/Panel';
import { Screen } from '@/shell/widgets/Screen';

import { currentWork, hasUnsentWork, openWork } from '../currentWork/work';
import { accepted } from '../media/mediaStore';
import { LoadWorkOrderMedia, showOwner } from './loadMedia';
import { saveLostPhoto } from './lostPhoto';
import { PhotoStrip } from './PhotoStrip';
import { addPhoto, saveKept } from './savePhotos';
import { usePhotos } from './usePhotos';

jest.mock('@/platform/photos', () => ({
  // Camera permission is granted at once, while `choosePhoto` and `recoverCameraPhoto` return
  // nothing until a test scripts them.
  askForCamera: async () => 'granted',
  choosePhoto: jest.fn(),
  recoverCameraPhoto: jest.fn(),
  // `addPhoto` calls this once the photo's content has been read or has failed, so it has to exist
  // even though there is no file to release.
  releasePhoto: () => {},
}));
jest.mock('@/platform/stampPhoto', () => ({ stampPhoto: jest.fn() }));

/**
 * Both strips share one `usePhotos` result, as on a screen with several lists. The non-null
 * assertion means a work order must be open before this mounts.
 */
function Capture() {
  const photos = usePhotos(analysisMedia, currentWork()!.recordId);
  return (
    <Screen title="Capture">
      <PhotoStrip photos={photos} list="before" />
      <PhotoStrip photos={photos} list="after" />
    </Screen>
  );
}
const routes: RouteEntry[] = [{ name: 'BdmAnalysis', getComponent: () => Capture }];

const tenant = useTenant();
/**
 * A function, so that each call reads the tenant's present media; `waitFor` depends on that when
 * it polls.
 */
const stored = () => mediaOf(tenant.organisation());
const openCapture = () => openPhone([{ name: 'BdmAnalysis' }], routes);
/**
 * The claim resolves at once with the same record id, for tests in which claiming is not the
 * point.
 */
const openRecord = (key: Id, recordId: Id) => openWork({ module: 'analysis', key, recordId, claim: async () => recordId });

/** Chooses a photo whose content is its own name. */
const pick = async (strip: string, ending: string) => {
  // The address doubles as the content: the stamping mock encodes the `uri` in base64, so decoding
  // a stored photo gives back its file name and shows which photo it was.
  jest.mocked(choosePhoto).mockResolvedValueOnce({ uri: ending, ending, size: 4000 });
  fireEvent.press(screen.getByRole('button', { name: strip }));
  fireEvent.press(await screen.findByRole('button', { name: 'Choose from Gallery' }));
  // Lets the pending promise callbacks run inside `act`, so the picked photo has been passed on
  // before the test continues. It does not wait for the save to finish.
  await act(async () => {});
};

/** Chooses a photo that the phone hands over only when the returned function is called. */
const pickLarge = async (strip: string, ending: string) => {
  let handOver = () => {};
  // A promise's executor runs synchronously, so `handOver` already resolves this photo before the
  // strip is pressed.
  const photo = new Promise<PickedPhoto>((resolve) => (handOver = () => resolve({ uri: ending, ending, size: 4000 })));
  jest.mocked(choosePhoto).mockReturnValueOnce(photo);
  fireEvent.press(screen.getByRole('button', { name: strip }));
  fireEvent.press(await screen.findByRole('button', { name: 'Choose from Gallery' }));
  return () => act(async () => handOver());
};

beforeEach(async () => {
  await signIn(tenant);
  // Set again before each test. Tests that need slow or failing stamping override it for one call
  // with a `Once` variant, which is used up before this default applies.
  jest.mocked(stampPhoto).mockImplementation(async (uri) => btoa(uri));
});

test('a photo waits for the claim, then is saved, listed and removed', async () => {
  // A placeholder until the claim is requested; the promise below then puts its own `resolve`
  // here, so the test decides when the claim succeeds.
  let claimed = (_id: Id) => {};
  openWork({ module: 'analysis', key: 41, claim: () => new Promise((resolve) => (claimed = resolve)) });
  const phone = await openCapture();
  await pick('Take Before Picture', '7f1c.jpeg');
  // The save's `prepare` step awaits the owner before it returns a medium, so an open claim means
  // nothing can have been sent.
  expect(stored()).toHaveLength(0);
  await act(async () => claimed(9001));
  // The name is the list's prefix plus the picked ending: `Analysis_Before_` and `7f1c.jpeg`. The
  // array must match in length too, so a second copy would fail here.
  await waitFor(() =>
    expect(stored()).toMatchObject([{ owner: '9001', form: 700, code: '1', name: 'Analysis_Before_7f1c.jpeg', type: 'jpeg' }]),
  );
  // Listing follows the save as a separate reload, hence a longer limit than the default of
  // `waitFor`.
  await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1), { timeout: 3000 });
  fireEvent.press(screen.getByRole('button', { name: 'Remove Analysis Before Images 1' }));
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  await waitFor(() => expect(stored()).toHaveLength(0));
  expect(screen.queryByRole('button', { name: 'Analysis Before Images 1' })).toBeNull();

  // The list that follows a removal must not fill the next work order's fields.
  phone.unmount();
  openRecord(42, 9002);
  await openCapture();
  await pick('Take Before Picture', 'next.jpeg');
  await waitFor(() => expect(getState().cardnumvalue).toMatchObject([{ ImageName: 'Analysis_Before_next.jpeg' }]), { timeout: 3000 });
});

test('a photo taken while the one before it gets listed is not refused as one too many', async () => {
  // `analysisMedia` is shared by the tests in this file, so the limit is put back at the end.
  const limit = jest.replaceProperty(analysisMedia.lists.before, 'limit', 2);
  openRecord(41, 9001);
  await openCapture();
  await pick('Take Before Picture', 'first.jpeg');
  await screen.findByRole('button', { name: 'Remove Analysis Before Images 1' });
  // The picker opens while the first photo has only its tile, and hands over after that photo is
  // listed. Counting the first photo as both tile and row would give 2, already the limit, and the
  // second would be refused.
  const handOver = await pickLarge('Take Before Picture', 'second.jpeg');
  await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1), { timeout: 3000 });
  await handOver();
  await waitFor(() => expect(stored()).toHaveLength(2));
  limit.restore();
});

test('a photo that an upload sends and lists while its removal is being confirmed is removed all the same', async () => {
  const onRemove = jest.fn();
  // Built once outside the component, so each render passes the same spec object.
  const spec = { ...analysisMedia, onRemove };
  const Before = () => <PhotoStrip photos={usePhotos(spec, currentWork()!.recordId)} list="before" />;
  openRecord(41, 9001);
  await openPhone([{ name: 'BdmAnalysis' }], [{ name: 'BdmAnalysis', getComponent: () => Before }]);
  tenant.faults.set('FP10S1/', { refuse: 'Not now' });
  await pick('Take Before Picture', 'seal.jpeg');
  fireEvent.press(await screen.findByRole('button', { name: 'OK' }));
  // Removal is requested while the photo is still unsaved. The repeat below stores and lists it
  // before Yes is pressed, so the confirmation has to delete a stored record and not merely drop a
  // tile.
  fireEvent.press(screen.getByRole('button', { name: 'Remove Analysis Before Images 1' }));
  tenant.faults.clear();
  await act(() => currentWork()!.pending.repeat());
  await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1), { timeout: 3000 });
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  await waitFor(() => expect(stored()).toHaveLength(0));
  expect(getState().cardnumvalue).toEqual([]);
  expect(onRemove).toHaveBeenCalledTimes(1);
});

test('an only photo that is listed again while its removal is being confirmed can’t be removed twice', async () => {
  const limit = jest.replaceProperty(analysisMedia.lists.before, 'limit', 1);
  openRecord(41, 9001);
  await openCapture();
  await pick('Take Before Picture', 'seal.jpeg');
  await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1), { timeout: 3000 });
  fireEvent.press(screen.getByRole('button', { name: 'Remove Analysis Before Images 1' }));
  // As after a removal that the service has refused.
  await act(() => LoadWorkOrderMedia(analysisMedia, 9001));
  // Keeps the delete request unanswered, so the screen can be checked while the removal is under
  // way: one request sent and no remove button left to start another.
  const release = tenant.hold('CCMIMAGEDELETE');
  fireEvent.press(screen.getByRole('button', { name: 'Yes' }));
  await waitFor(() => expect(tenant.asked('CCMIMAGEDELETE')).toHaveLength(1));
  expect(screen.queryByRole('button', { name: 'Remove Analysis Before Images 1' })).toBeNull();
  release();
  await waitFor(() => expect(getState().cardnumvalue).toEqual([]));
  limit.restore();
});

test('a photo that the phone hands over after Cancel is dropped', async () => {
  openRecord(41, 9001);
  await openCapture();
  const handOver = await pickLarge('Take Before Picture', 'large.jpeg');
  fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
  await handOver();
  // Checks the queue as well as the tile, since a dropped photo left in the queue would still be
  // sent with a later upload.
  expect([hasUnsentWork(), screen.queryByRole('button', { name: /^Analysis Before Images 1/ })]).toEqual([false, null]);
});

test('a tap beside the chooser and the back key don’t drop a photo that is still being prepared', async () => {
  openRecord(41, 9001);
  await openCapture();
  const handOver = await pickLarge('Take Before Picture', 'large.jpeg');
  fireEvent(screen.UNSAFE_getByType(Panel), 'tapOutside');
  act(() => void pressBackKey());
  await handOver();
  await waitFor(() => expect(stored()).toMatchObject([{ name: 'Analysis_Before_large.jpeg' }]));
});

test('a failed claim is retried with the photo', async () => {
  let refusal: string | undefined = 'Another technician has this work order';
  // Reads `refusal` on each call, so clearing the variable makes the next claim succeed without
  // reopening the work order.
  const claim = async () => {
    if (refusal) throw new Error(refusal);
    return 9001;
  };
  openWork({ module: 'analysis', key: 41, claim });
  await openCapture();
  await pick('Take Before Picture', 'seal.jpeg');
  await screen.findByText('Another technician has this work order');
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(stored()).toEqual([]);
  refusal = undefined;
  fireEvent.press(screen.getByRole('button', { name: 'Analysis Before Images 1 is not saved. Try again' }));
  await waitFor(() => expect(stored()).toMatchObject([{ owner: '9001' }]));
  await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1), { timeout: 3000 });
});

// Each row gives the stamping result, the upload's expected outcome, the message and the number of
// tiles left. In the third row stamping takes 1500 ms against a limit of 1000 ms, so `prepare`
// gives up and the photo stays queued.
test.each([
  ['is sent first, and a failure stops the upload', async () => btoa('seal'), 'none', noAnswer, 1],
  ['is dropped when it can’t be read', () => Promise.reject(new Error('Not a picture')), undefined, /can’t be read/, 0],
  ['is left for a retry when that takes too long', () => wait(1500).then(() => btoa('seal')), 'none', /not ready yet/, 1],
])('an upload waits for a photo that is still being stamped: it %s', async (_, result, outcome, message, tiles) => {
  const limit = jest.replaceProperty(timeLimits, 'answer', 1000);
  let finish = () => {};
  // The row's result starts only after `finish` is called, which guarantees that the upload below
  // begins while the photo is still being stamped.
  jest.mocked(stampPhoto).mockReturnValueOnce(new Promise<void>((resolve) => (finish = resolve)).then(result));
  openRecord(41, 9001);
  await openCapture();
  tenant.faults.set('FP10S1/', 'silent');
  await pick('Take Before Picture', 'seal.jpeg');
  const upload = currentWork()!.pending.repeat();
  finish();
  expect((await act(() => upload))?.outcome).toBe(outcome);
  await screen.findByText(message);
  expect(screen.queryAllByLabelText(/^Analysis Before Images 1/, { includeHiddenElements: true })).toHaveLength(tiles);
  expect(hasUnsentWork()).toBe(tiles > 0);
  limit.restore();
});

test('a photo that is still being saved stays with its work order when another is opened', async () => {
  tenant.faults.set('FP10S1/', { late: 300 });
  openRecord(41, 9001);
  const phone = await openCapture();
  await pick('Take Before Picture', 'first.jpeg');
  fireEvent.press(screen.getByRole('button', { name: 'Take After Picture' }));
  await screen.findByText('Previous image is saving please wait...');
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  phone.unmount();
  openRecord(42, 9002);
  await openCapture();
  await pick('Take Before Picture', 'second.jpeg');
  await waitFor(() => expect(stored()).toHaveLength(2));
  // Removes everything up to the comma of the data URL and decodes the rest, so `Zmlyc3QuanBlZw==`
  // becomes `first.jpeg`. This proves that neither owner nor content was swapped between the two
  // work orders.
  expect(stored().map(({ owner, name, content }) => [owner, name, atob(content.replace(/^.*,/, ''))])).toEqual([
    ['9001', 'Analysis_Before_first.jpeg', 'first.jpeg'],
    ['9002', 'Analysis_Before_second.jpeg', 'second.jpeg'],
  ]);
  await waitFor(() => expect(getState().cardnumvalue).toMatchObject([{ ImageName: 'Analysis_Before_second.jpeg' }]), { timeout: 3000 });
});

test('a refused and an unanswered photo stay with their work order and can be sent again', async () => {
  openRecord(41, 9001);
  const phone = await openCapture();
  tenant.faults.set('FP10S1/', { refuse: 'The picture is too large' });
  await pick('Take After Picture', 'seal.jpeg');
  await screen.findByText('The picture is too large');
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  phone.unmount();
  openRecord(42, 9002);
  const other = await openCapture();
  // A save belongs to the queue of the work order it was taken in, so the failed photo of 41 must
  // not appear under 42.
  expect(screen.queryByRole('button', { name: /not saved/ })).toBeNull();
  other.unmount();
  openRecord(41, 9001);
  await openCapture();
  tenant.faults.set('FP10S1/', 'silent');
  fireEvent.press(screen.getByRole('button', { name: 'Analysis After Images 1 is not saved. Try again' }));
  await screen.findByText(noAnswer);
  await screen.findByText(/A photo is not saved yet/);
  tenant.faults.clear();
  fireEvent.press(screen.getByRole('button', { name: 'Analysis After Images 1 is not saved. Try again' }));
  await waitFor(() => expect(stored()).toMatchObject([{ name: 'Analysis_After_seal.jpeg' }]));
  await screen.findByRole('button', { name: 'Analysis After Images 1' });
  expect(screen.queryByText(/not saved yet/)).toBeNull();
});

test('kept photos are stored once', async () => {
  const ticket = {
    ...analysisMedia.lists.before,
    field: 'SelectComplaintImages',
    prefix: 'RegisterCompalint_',
    numbered: true,
  } as const;
  const waiting = { form: 43, kept: true, lists: { ticket } };
  // Rejects on purpose: for a kept photo `addPhoto` returns before it starts a save, and the owner
  // arrives later through `saveKept`.
  const owner = () => Promise.reject(new Error('It has no record yet'));
  // One after the other, because the running number is the field's length plus one. The first
  // photo must be in the field before the second is named, giving `1a.jpeg` and `2b.jpeg`.
  for (const ending of ['a.jpeg', 'b.jpeg']) await addPhoto(waiting, ticket, 'library', { uri: ending, ending, size: 4000 }, owner);
  tenant.faults.set('FP10S1/', { refuse: 'Not now' });
  expect(await saveKept(waiting, 77)).toMatchObject({ error: 'Not now' });
  expect(getState().SelectComplaintImages).toHaveLength(2);
  tenant.faults.set('FP10S1/', 'answerDropped');
  tenant.requests.length = 0;
  expect(await saveKept(waiting, 77)).toMatchObject({ outcome: 'none' });
  // One request per photo: `saveKept` goes on after a failure and returns the first one.
  expect(tenant.requests.map(({ name }) => name)).toEqual(['FP10S1/', 'FP10S1/']);
  tenant.faults.clear();
  expect(await saveKept(waiting, 77)).toBeUndefined();
  expect(getState().SelectComplaintImages).toEqual([]);
  expect(stored()).toMatchObject([{ owner: '77', form: 43, name: 'RegisterCompalint_1a.jpeg' }, { name: 'RegisterCompalint_2b.jpeg' }]);
});

test('a photo whose camera outlived the app waits in its work order’s queue after a failed save, and is stored once', async () => {
  const purpose = { owner: 9001, form: 700, code: '1', prefix: 'Analysis_Before_', since: 0, work: { module: 'analysis', key: 41 } };
  await writePurpose(purpose);
  jest.mocked(recoverCameraPhoto).mockResolvedValueOnce({ uri: 'left', ending: 'left.jpeg', size: 4000 });
  let storedPurpose: unknown;
  // Reads the stored purpose in the middle of stamping, to show that it is forgotten before the
  // photo is processed and not after.
  jest.mocked(stampPhoto).mockImplementationOnce(async (uri) => {
    storedPurpose = await readPurpose();
    return btoa(uri);
  });
  tenant.faults.set('FP10S1/', 'silent');
  await saveLostPhoto(JSON.stringify(purpose));
  expect(storedPurpose).toBeNull();

  // The same module and key lead to the queue that `saveLostPhoto` used, although no work order
  // was open at that time.
  const { pending } = openRecord(41, 9001);
  tenant.faults.set('FP10S1/', 'answerDropped');
  await pending.repeat();
  tenant.faults.clear();
  await pending.repeat();
  expect(stored()).toMatchObject([{ owner: '9001', code: '1', name: 'Analysis_Before_left.jpeg' }]);
});

test.each([
  [false, 1],
  [true, 0],
])('with emptyAnswerClears %s, a list response without rows leaves %i photos', async (emptyAnswerClears, count) => {
  const spec = { ...analysisMedia, emptyAnswerClears };
  // The fields must be showing this owner, or the response would be dropped and the count would
  // say nothing about `emptyAnswerClears`.
  showOwner(spec, 9001);
  cdispatch({ type: 'cardnumvalue', payload: [{ ImgPath: '', filename: 'gone.jpeg', ImgCode: '1', AdminImageIDPK: '' }] });
  await LoadWorkOrderMedia(spec, 9001);
  expect(getState().cardnumvalue).toHaveLength(count);
});

// Each row runs something between the request and its response, then gives the number of photos
// expected once the late response arrives.
test.each<[string, () => unknown, number]>([
  ['counts when nothing has changed', () => {}, 1],
  ['is dropped after a newer one', () => LoadWorkOrderMedia(analysisMedia, 9001), 0],
  ['is dropped when the fields show another owner', () => showOwner(analysisMedia, 9002), 0],
  ['is dropped when another work order is open', () => openRecord(42, 9002), 0],
])('a late list response %s', async (_, meanwhile, count) => {
  openRecord(41, 9001);
  showOwner(analysisMedia, 9001);
  cdispatch({ type: 'cardnumvalue', payload: [] });
  let respond = (_answer: Answer<MediaListRow>) => {};
  const list = () => new Promise<Answer<MediaListRow>>((resolve) => (respond = resolve));
  // Not awaited yet: the replaced `list` request stays open until `respond` is called, which
  // leaves room for `meanwhile`.
  const loading = LoadWorkOrderMedia({ ...analysisMedia, service: { list, save: jest.fn(), remove: jest.fn() } }, 9001);
  await meanwhile();
  respond(accepted([{ AdminImageIDPK: 7, ImageCode: '1' } as MediaListRow]));
  await loading;
  expect(getState().cardnumvalue).toHaveLength(count);
});
