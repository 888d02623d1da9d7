/*
 * Runs the asset list, the asset sheet and the form for new assets against a simulated tenant.
 * Most tests open the list through openList, act through the shared road helpers or direct
 * presses, and then compare three things: the screen, the store and what the tenant received or
 * kept. Faults and held answers set on the tenant create the failures and late replies. They must
 * be set before the action that sends the request, and cleared or released before the recovery is
 * checked.
 */
import { assetsOf } from '@tenant/modules/assets/state';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import * as road from '@test/roads/assets';
import { takePhoto } from '@test/roads/media';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openWork } from '@/capture/currentWork/work';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();
const select = 'AssetRegistry_Select/';
const pictureList = 'AdminImageRegistry_Select/';

/**
 * Opens the list on top of another page, so that going back from it has a page to return to, and
 * waits for the first rows.
 */
async function openList() {
  await signIn(tenant);
  await openPhone([{ name: 'NoInternet' }, { name: 'Assetlist' }]);
  await untilIdle();
}

const listedIds = () => getState().AssetListdata.map(({ AssetIDPK }) => AssetIDPK);
/**
 * The tenant's own order of assets; comparing listedIds with it checks gaps, repeats and order at
 * once.
 */
const allIds = () => assetsOf(tenant.organisation()).map(({ AssetIDPK }) => AssetIDPK);
const addedAssets = () => assetsOf(tenant.organisation()).filter(({ isNew }) => isNew);
/**
 * The pattern is anchored and wants a digit, so "Asset Images 2" counts but "Add Asset Images" and
 * "Remove Asset Images 2" do not. The query form returns an empty array when there is no tile,
 * which lets a test expect 0.
 */
const tiles = () => screen.queryAllByRole('button', { name: /^Asset Images \d/ });

async function reachEnd() {
  // The event is fired on a row, and the testing library passes it up to the nearest parent that
  // handles it, so the list itself needs no label.
  fireEvent(screen.getAllByRole('button', { name: /^Asset / })[0]!, 'endReached');
  await untilIdle();
}

testOnEveryConnection('an asset is photographed, a picture removed and a new asset registered once', tenant, async () => {
  await openList();
  await road.searchAssets('cold room');
  await road.openAsset('Cold room for samples');
  await road.addAssetPicture('plate.jpeg', 1);
  await road.addAssetPicture('blurred.png', 2);
  await road.removeLastAssetPicture(2);
  await dismissMessages();
  await press('Close');
  await road.registerNewAsset('Transfer pump 5');

  // Of the two added pictures only the first is left. An array in toMatchObject must also match in
  // length, so a picture stored twice would fail here.
  expect(mediaOf(tenant.organisation())).toMatchObject([
    { form: 43, owner: '602', name: 'plate.jpeg', content: `data:image/png;base64,${btoa('plate.jpeg')}` },
  ]);
  // The name typed as 'Transfer pump 5' is kept without its spaces. A single entry shows that a
  // repeated request did not create a second asset.
  expect(addedAssets()).toMatchObject([{ EquipmentName: 'Transferpump5', ModelName: 'BW 80-250', SpotName: 'Pump room' }]);
  // After the save the list is shown again and the form's choices are back at their empty values:
  // '0' for an id, '' for a name.
  expect([isCurrentRoute('Assetlist'), getState().SpotID, getState().MakeName]).toEqual([true, '0', '']);
  await road.searchAssets('');
  // The emptied search brings back the full list, with the new asset at its top.
  expect(listedIds()[0]).toBe(701);

  act(() => {
    // The page gets no parameter; the code reaches it through the store and must be there before
    // the route opens.
    cdispatch({ type: 'Scanresult', payload: String(getState().AssetListdata[0]?.AssetBarcode) });
    openRoute('SelectedAsset');
  });
  expect(await screen.findByText('Transferpump5')).toBeVisible();
});

describe('the list', () => {
  test('asks for a failed page again, and ends without a gap or a repeat', async () => {
    await openList();
    tenant.faults.set(select, 'silent');
    await reachEnd();
    tenant.faults.clear();
    await press('Try again');
    await untilIdle();
    await reachEnd();
    await reachEnd();
    // Page 1 comes from opening the list, the first 2 from the request that fails, the second 2
    // from 'Try again', and 3 from the next end of the list. The last reachEnd adds no request,
    // because the list is complete by then.
    expect(tenant.asked(select).map(({ PageIndex_int }) => PageIndex_int)).toEqual([1, 2, 2, 3]);
    expect(listedIds()).toEqual(allIds());
    expect(screen.getByLabelText(`Assets: ${allIds().length}`)).toBeVisible();
  });

  test('never pages a search, ignores an outdated one, and starts over when it is emptied or reopened', async () => {
    await openList();
    await road.searchAssets('NBP');
    const found = listedIds();
    await reachEnd();
    // A page has ten rows, so more than ten hits show that a search is not cut into pages. The
    // same ids after reachEnd show that nothing was appended.
    expect([found.length > 10, listedIds()]).toEqual([true, found]);

    // Holds back the answer for 'pump' until the search is cleared and the full list is back. When
    // it is released, the late answer must not replace the list.
    const release = tenant.hold('AssetRegistry_Search/');
    fireEvent.changeText(screen.getByLabelText('Search by Asset Name'), 'pump');
    await press('Clear search');
    await screen.findByLabelText(`Assets: ${allIds().length}`);
    release();
    await untilIdle();
    expect(listedIds()).toEqual(allIds().slice(0, 10));

    await reachEnd();
    await press('Back');
    act(() => openRoute('Assetlist'));
    await untilIdle();
    // Two pages were loaded before going back, yet the reopened list holds ten rows again and its
    // page index is 1.
    expect([listedIds(), getState().AssetSelectindex]).toEqual([allIds().slice(0, 10), 1]);
  });
});

describe('the sheet', () => {
  test("never shows another asset's pictures, stored or unsaved", async () => {
    await openList();
    // A work order is open at the same time, so that the test can see whether the asset's picture
    // ends up among its pending entries.
    const work = openWork({ module: 'preventive', key: 1 });
    await road.openAsset('Chilled water pump 2');
    tenant.faults.set('AdminImageRegistry_Save/', { refuse: 'Too large' });
    await takePhoto('Add Asset Images', 'seal.jpeg');
    await untilIdle();
    // The two stored pictures and the refused one make three tiles: a photo stays visible although
    // its save failed.
    expect([await dismissMessages(), tiles().length]).toEqual([['Too large The photo is not saved yet.'], 3]);
    // The refused picture must not block the upload of the work order that happens to be open.
    expect(work.pending.isEmpty()).toBe(true);
    // `void` drops the result of the key press, so that act gets nothing back that it could take
    // for a promise.
    act(() => void pressBackKey());
    await press('Close');

    // With the picture list refused, no answer can overwrite tiles left from the pump. Zero tiles
    // therefore prove that the sheet itself let go of them.
    tenant.faults.set(pictureList, { refuse: 'Not now' });
    await road.openAsset('Distribution board L4 east');
    expect([tiles().length, screen.queryByText('Not now') !== null]).toEqual([0, true]);
    await press('Close');

    tenant.faults.clear();
    await road.openAsset('Chilled water pump 2');
    // The unsaved photo comes back with its own asset, as the third tile after the two stored
    // ones, and can be sent again.
    expect(screen.getByRole('button', { name: 'Asset Images 3 is not saved. Try again' })).toBeVisible();
  });

  test('a picture that is removed despite a server error is not reported as kept', async () => {
    await openList();
    await road.openAsset('Chilled water pump 2');
    // The request is answered with an error page although the removal takes effect, so the error
    // alone does not tell whether the picture is gone.
    tenant.faults.set('AdminImageRegistry_Save/', { errorPage: 502, stored: true });
    await press('Remove Asset Images 2');
    await press('Yes');
    await untilIdle();
    // Only the error is reported, with no word about a kept picture, and one of the two tiles is
    // left.
    expect([await dismissMessages(), tiles().length]).toEqual([['The server answered with error 502.'], 1]);
  });

  test('sends the save and removal records with their own names and unpadded times', async () => {
    await openList();
    await road.openAsset('Chilled water pump 2');
    await road.removeLastAssetPicture(2);
    await road.addAssetPicture('seal.jpeg', 2);
    // Accepts '2026-1-5 9:3:0' and rejects '2026-01-05 09:03:00': month, day and the time parts
    // carry no leading zero.
    const time = expect.stringMatching(/^\d{4}-[1-9]\d?-[1-9]\d? (0|[1-9]\d?)(:(0|[1-9]\d?)){2}$/);
    const columns = [
      // Name, its suffix in the save, saved value, removal value
      ['AdminImageIDPK', '_int', '0', 905_011],
      ['ImageCode', '_varchar', '', ''],
      ['ImageName', '_varchar', 'seal.jpeg', 'asset-501-2.svg'],
      ['ImgActualSize', '_varchar', '', ''],
      ['ImgCompressSize', '_varchar', '', ''],
      ['ImageSource_image', '', `data:image/png;base64,${btoa('seal.jpeg')}`, ''],
      ['ImgPath', '_varchar', '', ''],
      ['ImgType', '_varchar', 'jpeg', 'svg'],
      ['TransType', '_varchar', 'image', ''],
      ['IsDefault', '_bit', 0, 0],
      ['IsDraft', '_bit', '', true],
      ['Remarks', '_varchar', '', ''],
      ['TransID', '_int', 501, 501],
      ['ModFormID', '_int', 43, 43],
      ['TransTypeID', '_int', 0, 0],
      ['IsActive', '_bit', '1', false],
      ['DeleStat', '_bit', '', false],
      ['CreatedUserID', '_int', '15', '15'],
      ['CreatedTtm', '_datetime', time, time],
      ['UpdatedUserID', '_int', '15', '15'],
      ['UpdatedTtm', '_datetime', time, time],
    ];
    // Comparing entries instead of objects also checks the order of the columns. The removal was
    // sent first and uses bare names such as ImageName; the save adds the suffix, as in
    // ImageName_varchar.
    expect(tenant.asked('AdminImageRegistry_Save/').map((record) => Object.entries(record))).toEqual([
      columns.map(([name, , , removed]) => [name, removed]),
      columns.map(([name, suffix, saved]) => [`${name}${suffix}`, saved]),
    ]);
  });
});

describe('the new-asset form', () => {
  // Presses the form's button, waits for the requests and returns the texts of the messages it
  // dismissed, so that a test can check why the form refused.
  const submit = async () => {
    await press('Add Asset');
    await untilIdle();
    return dismissMessages();
  };

  test('asks for each entry in turn, and refuses an asset that exists', async () => {
    await openList();
    // The same label is on two buttons: on the list it opens the form, within the form it submits
    // it.
    await press('Add Asset');
    // A name of blanks counts as missing.
    fireEvent.changeText(screen.getByLabelText('Asset Name *'), '  ');
    expect(await submit()).toEqual(['Please enter the Equipment Name']);
    fireEvent.changeText(screen.getByLabelText('Asset Name *'), 'Booster pump set');
    // The choices must be listed in the order in which the form asks for them. Each round first
    // expects the complaint about one missing choice and then makes it, which takes the next
    // submit one step further.
    for (const [label, value] of Object.entries(road.pumpChoices)) {
      expect(await submit()).toEqual([expect.stringMatching(`^Please select the (Asset )?${label}$`)]);
      await road.chooseMasterData(label, value);
    }
    expect(await submit()).toEqual(['The asset record is already exist.']);
    tenant.faults.set('AssetRegistry_Seek/', { refuse: 'Try later' });
    expect(await submit()).toEqual(['Try later']);
    // Neither a refused duplicate nor a failed duplicate check may lead to a save, so no save
    // request was sent in the whole test.
    expect(tenant.asked('AssetRegistry_Save/')).toEqual([]);

    await press('Clear Model');
    await press('Clear Division');
    await press('Clear Location');
    // Clearing the model also resets the make, and clearing the division also empties the
    // discipline. Clearing the location resets its own id but leaves building 101 chosen.
    expect(getState()).toMatchObject({ MakeID: '0', DisciplineName: '', LocalityID: '0', BuildingID: 101 });
  });

  test('narrows a list by the earlier choices, but not a search', async () => {
    await openList();
    await press('Add Asset');
    await road.chooseMasterData('Priority', 'Low');
    await road.chooseMasterData('Location', 'Northgate');
    await press('Select Building *');
    expect(await screen.findByText('Total : 2')).toBeVisible();
    fireEvent.changeText(screen.getByLabelText('Search  Building'), 'Main');
    expect(await screen.findByRole('option', { name: 'Main Block' })).toBeVisible();
  });

  test('sends one asset when it is left and reopened during the save, and reports it where the user is', async () => {
    await openList();
    await press('Add Asset');
    await road.fillNewAsset('Transfer pump 5');
    // Keeps the save under way while the form is left and opened again.
    const release = tenant.hold('AssetRegistry_Save/');
    await press('Add Asset');
    await press('Back');
    await press('Add Asset');
    // The reopened form offers no button for submitting as long as the save runs, which prevents a
    // second record.
    expect(screen.queryByRole('button', { name: 'Add Asset' })).toBeNull();
    await press('Back');
    await press('Back');
    release();
    // Both the form and the list have been left by now, so the message has to appear on the page
    // underneath.
    await press('Ok');
    expect([addedAssets().length, isCurrentRoute('NoInternet')]).toEqual([1, true]);
  });
});
