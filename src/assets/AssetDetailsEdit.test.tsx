/*
 * Drives the asset form on a simulated phone against a test tenant, and checks the tenant's
 * records, the screen and the store. The tests sign in, scan a code, change an entry or take a
 * picture, then update or leave. Faults set on the tenant make chosen requests fail, so the
 * register update and the picture upload can fail separately.
 */
import { assetById } from '@tenant/modules/assets/state';
import { mediaOf } from '@tenant/modules/media';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { choosePhoto } from '@/platform/photos';
import { noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

jest.mock('@/platform/photos', () => ({ askForCamera: async () => 'granted', choosePhoto: jest.fn(), releasePhoto: () => {} }));
// Stands in for the stamping of the image, so a picture's content is just its encoded uri.
jest.mock('@/platform/stampPhoto', () => ({ stampPhoto: async (uri: string) => btoa(uri) }));

const tenant = useTenant();
const north = () => tenant.organisation();
const serialNo = () => screen.findByLabelText('Asset Serial No');

async function openForm(code: string) {
  await signIn(tenant);
  await openPhone([{ name: 'Slider' }]);
  act(() => cdispatch({ type: 'Scanresult', payload: code }));
  act(() => openRoute('AssetDetailsEdit'));
  await serialNo();
}

async function takePicture() {
  // Resolves for one choice only, so each picture needs its own call. The stored name is the
  // list's prefix plus `ending`: 'Asset_Images' and 'plate.png' give 'Asset_Imagesplate.png'.
  jest.mocked(choosePhoto).mockResolvedValueOnce({ uri: 'plate', ending: 'plate.png', size: 4000 });
  // The button is disabled until the stored pictures have loaded.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Add Asset Image' })).toBeEnabled());
  await press('Add Asset Image');
  await press('Choose from Gallery');
  await screen.findByRole('button', { name: /^Remove Asset Images/ });
}

/**
 * The second press answers the confirmation dialog; nothing is sent before it.
 */
const update = async () => {
  await press('Update');
  await press('Yes');
};

test('entries are kept until the asset and its pictures are saved, each exactly once', async () => {
  await openForm('7781200341');
  fireEvent.changeText(await serialNo(), 'AV2-77');
  await takePicture();

  // First attempt: both the register and the upload fail, so the form must keep the serial number
  // and the picture.
  tenant.faults.set('UPDATEASSETREGISTRY', { refuse: 'The register is closed for today' });
  tenant.faults.set('FP10S1/', 'silent');
  await update();
  expect(await screen.findByText('The register is closed for today')).toBeVisible();
  await screen.findByRole('button', { name: 'Update' });
  // The hyphen of the typed 'AV2-77' was dropped on entry.
  expect(await serialNo()).toHaveDisplayValue('AV277');
  expect(screen.getByRole('button', { name: /^Remove Asset Images/ })).toBeVisible();

  // Second attempt: the register accepts the change but the upload still gets no answer. The asset
  // is saved, yet success must not be announced.
  tenant.faults.delete('UPDATEASSETREGISTRY');
  await update();
  await waitFor(() => expect(assetById(north(), 514)?.SerialNo).toBe('AV277'));
  expect(await screen.findByText(noAnswer)).toBeVisible();
  expect(screen.queryByText('Update Successful !')).toBeNull();

  tenant.faults.clear();
  await screen.findByRole('button', { name: 'Update' });
  await update();
  expect(await screen.findByText('Update Successful !')).toBeVisible();
  await press('OK');
  // `toMatchObject` also compares the array length, so this proves that three attempts stored one
  // picture. The code is empty because the picture came from the gallery.
  expect(mediaOf(north())).toMatchObject([{ owner: '514', form: 43, code: '', name: 'Asset_Imagesplate.png' }]);
  expect(await screen.findByText('AV277')).toBeVisible();
  expect(screen.getByText('02-04-2016')).toBeVisible();
});

test('a correction that fails after its page was left is reported with the name of its asset', async () => {
  await openForm('7781200341');
  await takePicture();
  tenant.faults.set('UPDATEASSETREGISTRY', { refuse: 'The register is closed for today' });
  tenant.faults.set('FP10S1/', 'silent');
  // Holding back the picture reload keeps the update running, so that Back is pressed before its
  // outcome is known.
  const release = tenant.hold('ASSETIMAGE');
  await update();
  await press('Back');
  release();
  await screen.findByText('Asset Air handling unit 14: update not finished');
  expect(screen.getByText('The register is closed for today Not confirmed: your changes and your new pictures.')).toBeVisible();
});

test('a picture that was stored without a response is stored once and shown once', async () => {
  await openForm('7781200341');
  await takePicture();
  tenant.faults.set('FP10S1/', 'answerDropped');
  await update();
  await screen.findByText('Update Successful !');
  // One picture reached the tenant. The store holds two: the one this asset already had and the
  // new one, which is not repeated as an unsaved tile.
  expect([mediaOf(north()).length, getState().AssetDetailsValue.length]).toEqual([1, 2]);
});

test('a saved correction shows on the asset even if the reload gets no response', async () => {
  await signIn(tenant);
  await openPhone([{ name: 'Slider' }]);
  act(() => cdispatch({ type: 'Scanresult', payload: '7781200341' }));
  act(() => openRoute('SelectedAsset'));
  await press('Edit');
  fireEvent.changeText(await serialNo(), 'AV277');
  // Set only after the asset has loaded, so just the reload after the update fails.
  tenant.faults.set('ASSETDETAILS', 'silent');
  await update();
  expect(await screen.findByText('Update Successful !')).toBeVisible();
  await press('OK');
  expect(await screen.findByText('AV277')).toBeVisible();
});

test('a cancelled update shows the registered values again, and the next one sends them', async () => {
  await openForm('NBP-CHWP-002');
  // A copy, so that a change made to the record in place would still be noticed.
  const before = { ...assetById(north(), 501) };
  fireEvent.changeText(await serialNo(), 'X');
  await press('Clear Asset Manufacture Date');
  await press('Update');
  await press('Cancel');
  // Cancel has put the registered values back, so this update sends those and not the 'X' or the
  // cleared date.
  await update();
  expect(await screen.findByText('Update Successful !')).toBeVisible();
  await press('OK');
  expect(assetById(north(), 501)).toEqual(before);
});

test('unsaved pictures are discarded when the form closes', async () => {
  await openForm('7781200341');
  await takePicture();
  // One stored picture plus the new one; leaving removes only the new one.
  expect(getState().AssetDetailsValue).toHaveLength(2);
  await press('Back');
  expect(getState().AssetDetailsValue).toHaveLength(1);
});
