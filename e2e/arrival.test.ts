/*
 * Covers two jobs on site: checking in and out of a location, and correcting an asset's data after
 * scanning its code. Both tests push the app through an interruption, a lost connection with a
 * logout in one and refused updates in the other, and expect the user's input to outlast it. The
 * outcome is read from the page and from the sample tenant's records.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { activities } from '../tenant/modules/activity';
import { assetOf } from '../tenant/modules/assets/data';
import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { createFilm } from './film';
import { button, enterUser } from './steps';

test('a site check-in survives a restart and a logout, until check-out', async () => {
  const { tenant, page, errors, context, close } = await openApp({ user: 'ravi' });
  const tap = (name: string) => button(page, name).click();
  const openArrival = async () => {
    await tap('View More');
    await page.getByRole('button', { name: /Arrived/ }).click();
    await button(page, 'IN').waitFor();
  };
  try {
    await openArrival();
    await tap('Contract');
    await page.getByRole('option', { name: 'St. Anne Hospital' }).click();
    await tap('Location');
    await page.getByRole('option', { name: 'Old Town' }).click();
    // The first tap on IN happens offline and must only produce a message. The test then waits for
    // the connection notice before it taps again.
    await context.setOffline(true);
    await page.getByText('No internet connection').waitFor();
    await tap('IN');
    await page.getByText('No Internet!!!').waitFor();
    await context.setOffline(false);
    await page.getByText('Back online!').waitFor();
    await tap('IN');
    await page.getByText('Arrived At Site IN Status Saved Successfully').waitFor();

    // The reload drops everything the page held in memory, and the logout ends the session as
    // well.
    await page.reload();
    await tap('Log out');
    await tap('Yes');
    await tap('OK');
    await enterUser(page, 'ravi', 'demo');
    await openArrival();
    // The disabled field shows that the visit is still open and that its contract can no longer be
    // changed.
    await page.getByRole('button', { name: 'Contract: St. Anne Hospital', disabled: true }).waitFor();
    await page.getByLabel('Remarks').fill('Badge returned');
    await tap('OUT');
    await page.getByText('Arrived At Site OUT Status Saved Successfully').waitFor();
    const [visit, ...others] = activities(tenant.organisation());
    // A single activity with an end means that OUT completed the record made by IN instead of
    // adding another.
    assert.deepEqual([others.length, visit?.remarks, visit?.end !== null], [0, 'Badge returned', true]);
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('a refused asset correction keeps its entries, and shows on the asset once saved', async () => {
  // The film supplies the browser's launch arguments, so it has to exist before the app is opened.
  // It is closed last, after the browser that uses it.
  const film = createFilm();
  const { tenant, page, errors, close } = await openApp({ args: film.args, user: 'ravi' });
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  const choose = (name: string) => page.getByRole('option', { name, exact: true }).click();
  try {
    film.show('7781200341');
    await tap(/^Scan/);
    await tap('Edit');

    await tap(/^Floor \*/);
    await page.getByRole('searchbox').fill('12');
    await choose('Level 12');
    await tap('Update');
    await page.getByText('Select Mandatory fields to Update').waitFor();
    await tap(/^Spot \*/);
    await choose('Data room');
    // The last make is on the second page.
    await tap(/^Make \*/);
    // Bringing this make into view makes the list load its next page, which holds Morvane.
    await page.getByRole('option', { name: 'Jarrowgate' }).scrollIntoViewIfNeeded();
    await choose('Morvane');
    await tap(/^Model \*/);
    await choose('Heat pump 14');

    // The serial number of another asset provokes the refusal.
    const { AssetTagNo, SerialNo } = assetOf('NBP-CHWP-002');
    const serialNo = page.getByLabel('Asset Serial No', { exact: true });
    await serialNo.fill(String(SerialNo));
    // The wait must begin before the tap, or the chooser could open unnoticed.
    const chooser = page.waitForEvent('filechooser');
    await tap('Add Asset Image');
    await tap('Choose from Gallery');
    await (await chooser).setFiles('src/images/phone/icon.png');
    await page.getByRole('button', { name: 'Remove Asset Images 2' }).waitFor();
    await tap('Update');
    await tap('Yes');
    await page.getByText(`Serial number ${SerialNo} belongs to ${AssetTagNo}`).waitFor();

    // Only the serial number is entered again; all other entries must have outlived the refusal.
    // The app drops the hyphen and the slash, so `MV-2026/7` is shown as `MV20267`.
    await serialNo.fill('MV-2026/7');
    await tap('Update');
    await tap('Yes');
    await page.getByText('Update Successful !').waitFor();
    await tap('OK');
    for (const text of ['MV20267', 'Morvane', 'Heat pump 14', 'Level 12', 'Data room']) await page.getByText(`: ${text}`).waitFor();
    await page.getByRole('button', { name: 'Asset Images 2', exact: true }).waitFor();
    // The picture was part of both attempts but may be stored only once.
    assert.equal(mediaOf(tenant.organisation()).length, 1);
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
    film.close();
  }
});
