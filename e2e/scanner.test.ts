/*
 * Tests the scanner with a fake camera whose picture changes while the app is running, and without
 * a camera. A film has to exist before the app opens, because the browser gets its path as a start
 * argument; after that, `show` swaps the code in view. On the way out the browser closes first, as
 * it reads the film's file until then. The tenant's log of requests shows how often a code was
 * really sent.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import type { Page } from 'playwright-core';

import { assetColumns, assetOf } from '../tenant/modules/assets/data';
import { reportBreakdowns } from '../tenant/modules/breakdown/data';
import { openApp } from './browser';
import { createFilm } from './film';

type App = Awaited<ReturnType<typeof openApp>>;

const scannerOf = (page: Page) => page.getByRole('heading', { name: 'Scanner' });

/** Opens the scanner for an accepted breakdown of a pump. */
async function startBreakdown({ page, tenant }: App) {
  const organisation = tenant.organisation();
  const [order] = reportBreakdowns(organisation, 1015, 1);
  // Changes the tenant's data directly, which has to happen before the page loads its list of
  // orders.
  order!.analysis.step = 'accepted';
  // Gives the order a known asset, so the tests know that `NBP-CHWP-002` is the right code and
  // others are not.
  Object.assign(order!.columns, assetColumns(assetOf('NBP-CHWP-002')));
  await page.getByRole('button', { name: 'Work Orders' }).click();
  await page.getByRole('button', { name: /Analyse/ }).click();
  await page.getByRole('tab', { name: /^Open/ }).click();
  await page.getByRole('button', { name: new RegExp(String(order!.columns.ComplaintNo)) }).click();
  await page.getByRole('button', { name: 'Scan & Start' }).click();
  await scannerOf(page).waitFor();
  // This is the tenant's own object, so a test can later read from it what the app has changed.
  return order!;
}

test('a wrong code is rejected once while it stays in view; the right code opens the next step', async () => {
  const film = createFilm();
  const app = await openApp({ args: film.args, user: 'ravi' });
  const { page, tenant, errors } = app;
  try {
    await startBreakdown(app);
    film.show('RSC-FP-01');
    await page.getByText('RSC-FP-01 belongs to another contract').waitFor();
    // The camera keeps delivering the same label for 3.5 seconds, so the scanner has many chances
    // to read it again. One request must remain the total.
    await page.waitForTimeout(3500);
    assert.equal(tenant.asked('ASSETVALIDATE').length, 1);
    assert.ok(await page.getByText('RSC-FP-01 belongs to another contract').isVisible());

    // A different code must be taken up without closing or restarting the scanner.
    film.show('NBP-CHWP-002');
    await scannerOf(page).waitFor({ state: 'hidden' });
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await app.close();
    film.close();
  }
});

test("scanning another asset offers to replace the work order's asset", async () => {
  const film = createFilm();
  const app = await openApp({ args: film.args, user: 'ravi' });
  const { page, tenant, errors } = app;
  try {
    const order = await startBreakdown(app);
    film.show('NBP-CHWP-001');
    // The button belongs to the question whether to replace the asset. Pressing it must change the
    // order at the tenant, which the tag number below confirms.
    await page.getByRole('button', { name: 'Ok' }).click();
    await scannerOf(page).waitFor({ state: 'hidden' });
    assert.equal(order.columns.AssetTagNo, 'NBP-CHWP-001');
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await app.close();
    film.close();
  }
});

test('a scan from home shows the asset with its pictures and work orders', async () => {
  const film = createFilm();
  const app = await openApp({ args: film.args, user: 'ravi' });
  const { page, tenant, errors } = app;
  try {
    // The label is on film before the scanner opens, so the camera never shows the empty wall.
    film.show('NBP-CHWP-002');
    await page.getByRole('button', { name: /^Scan/ }).click();
    await page.getByText(': Chilled water pump 2').waitFor();
    await page.getByRole('button', { name: 'Asset Images 2' }).waitFor();
    await page.getByRole('tab', { name: 'Work Order History' }).click();
    await page.getByText(': Breakdown').first().waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await app.close();
    film.close();
  }
});

test('without a camera the scanner says so, accepts a typed code and offers a way back', async () => {
  // Without a film's arguments the browser has no camera picture to offer.
  const app = await openApp({ user: 'ravi' });
  const { page } = app;
  try {
    await page.getByRole('button', { name: /^Scan/ }).click();
    await page.getByText(/camera/).waitFor();
    // Returns to home, where `startBreakdown` expects the `Work Orders` tile.
    await page.getByRole('button', { name: 'Back', exact: true }).last().click();

    await startBreakdown(app);
    await page.getByText(/camera/).waitFor();
    await page.getByRole('button', { name: 'Enter QR / Barcode' }).click();
    const next = page.getByRole('button', { name: 'Next' });
    await page.getByLabel('Enter QR / Barcode number').fill('no such code');
    await next.click();
    // An unknown code must end in a message, after which the same field takes another try.
    await page.getByRole('button', { name: 'OK' }).click();
    await page.getByLabel('Enter QR / Barcode number').fill('NBP-CHWP-002');
    await next.click();
    await scannerOf(page).waitFor({ state: 'hidden' });
    // Two codes were entered, but the tenant must have been asked for one change.
    assert.equal(app.tenant.asked('ASSETCHANGE').length, 1);
  } finally {
    await app.close();
  }
});
