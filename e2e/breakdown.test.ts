/*
 * Takes accepted breakdowns through their stages with real media: pictures, video, sound and drawn
 * signatures. The helpers record clips from the browser's simulated camera and microphone, and
 * `acceptedBreakdown` and `startStage` bring an order to the page under test. The longest test
 * saves its work by a standby, reloads and plays everything back before the upload, so what it
 * then sees must have come from the tenant. The shorter ones cover the analysis menu and the
 * reloading of a pick list.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import test from 'node:test';

import type { Page } from 'playwright-core';

import { setApprovalFlow } from '../tenant/modules/approval';
import { mediaOf } from '../tenant/modules/media';
import { acceptedBreakdown, fillClosingLists, startStage } from './breakdownSteps';
import { openApp, phone } from './browser';
import { addPhoto, phonePhoto, sign, topButton } from './steps';

/**
 * Chromium grants media access without asking and delivers a generated picture and tone, so no
 * hardware is needed.
 */
const fakeDevices = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'];

async function recordVideo(page: Page) {
  await topButton(page, 'Take Video: 0/1').click();
  await topButton(page, 'Record').click();
  // Waits until the countdown has reached 8 or less, so that the clip has some length when it is
  // stopped.
  await page.getByText(/^[0-8] s left$/).waitFor();
  await topButton(page, 'Stop').click();
  await topButton(page, 'View Video: 1/1').waitFor();
}

async function recordAudio(page: Page) {
  await topButton(page, 'Record Audio: 0/1').click();
  await topButton(page, 'Record').click();
  // Skips 00:00 and 00:01, so the note lasts about two seconds and its playback can reach 00:01
  // later.
  await page.getByText(/^00:(?!0[01])\d\d$/).waitFor();
  await topButton(page, 'Stop').click();
  await topButton(page, 'Play').waitFor();
  await topButton(page, 'Save').click();
  await page.getByText('Audio Added successfully.').waitFor();
  await topButton(page, 'OK').click();
}

const pictureSize = (page: Page, name: string) =>
  page.locator(`[aria-label="${name}"] img, img[alt="${name}"]`).evaluate(async (image: HTMLImageElement) => {
    // Before decoding has finished, the natural size could still be 0.
    await image.decode();
    return [image.naturalWidth, image.naturalHeight];
  });

test('a repair with a photo, a video, an audio note and two signatures survives a standby and is uploaded', async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi', args: fakeDevices, permissions: ['camera', 'microphone'] });
  try {
    const organisation = tenant.organisation();
    // Switches on the occupant's part, which the helper leaves off by default; the rating and
    // second signature below depend on it.
    const order = acceptedBreakdown(organisation, 'execution', { OccupantDetails: true });
    setApprovalFlow(organisation, 'none');
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'execution', order);

    await fillClosingLists(page);
    await page.getByLabel('Technician Remarks *', { exact: true }).fill('Seal replaced');
    // The pad's width is kept for comparison with the stored drawing after the reload.
    const padWidth = await sign(page, 'Technician Signature');
    await addPhoto(page, 'Take After Picture', 'Execution After Images 1', await phonePhoto(page));
    await recordAudio(page);
    await recordVideo(page);

    await page.keyboard.press('Escape');
    await page.getByRole('textbox', { name: 'Standby Remarks' }).fill('Waiting for the occupant');
    await topButton(page, 'Ok').click();
    await page.getByRole('heading', { name: /^Work Orders/ }).waitFor();

    // After a reload everything on the page comes from the tenant.
    await page.reload();
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'execution', order);
    assert.deepEqual(await pictureSize(page, 'Execution After Images 1'), [512, 384]);
    // Only the width is compared: a pad 380.4 px wide must give an image of 378 px.
    assert.equal((await pictureSize(page, 'Technician Signature *'))[0], Math.round(padWidth) - 2);
    await topButton(page, 'View Video: 1/1').click();
    // A position beyond 0.3 s shows that the video really plays and has not just been loaded.
    await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.3);
    await topButton(page, 'Close').click();
    await topButton(page, 'Play Audio: 1/1').click();
    await topButton(page, 'Play').click();
    await page.getByText(/^00:0[1-9] \//).waitFor();
    await topButton(page, 'Close').click();

    await topButton(page, 'Next').click();
    await page.getByRole('radio', { name: '4 stars' }).click();
    await sign(page, 'Occupant Signature');
    // Leaves the pad narrower than the drawing, as when a tablet is turned.
    await page.setViewportSize({ ...phone, width: 200 });
    await topButton(page, 'Complete').click();
    await topButton(page, 'Upload').click();
    await page.getByRole('dialog', { name: 'Execution Upload' }).getByRole('button').click();
    await page.getByRole('heading', { name: /^Work Orders/ }).waitFor();

    const media = mediaOf(organisation).filter(({ form, owner }) => form === 701 && owner === String(order.execution?.recordId));
    // Sorting makes the check independent of the order of upload. Video and audio have no code, so
    // trimming leaves just their kind.
    assert.deepEqual(media.map(({ kind, code }) => `${kind} ${code ?? ''}`.trim()).sort(), [
      'audio',
      'image 6',
      'sign 25',
      'sign 7',
      'video',
    ]);
    // Everything up to the comma of the data URL is cut off. In a PNG the width is a big-endian
    // number at byte 16, after the 8-byte signature and the length and type of the first chunk.
    const widthOf = ({ content }: { content: string }) => Buffer.from(content.slice(content.indexOf(',') + 1), 'base64').readUInt32BE(16);
    const signatureWidths = media.filter(({ kind }) => kind === 'sign').map(widthOf);
    // The occupant signed at full width before the window shrank to 200 px. An image made from the
    // narrowed pad would be less than 200 px wide.
    assert.ok(Math.min(...signatureWidths) >= 200, `Signatures that end at 200 are cut off at ${signatureWidths.join()}`);
    assert.deepEqual([order.execution?.step, order.columns.CCMConOnLeavName], ['closed', 'Working normally']);
    assert.deepEqual([tenant.badRequests, errors], [[], []]);
  } finally {
    await close();
  }
});

test("the analysis menu focuses the status field and saves the complaint's document", async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(tenant.organisation(), 'analysis');
    await topButton(page, 'Work Orders').click();
    // The stage is started while the order has no asset, since one with an asset would ask for a
    // scan first.
    await startStage(page, 'analysis', order);
    // Only complaints about an asset have a document.
    order.columns.AssetID = 1;

    await topButton(page, 'Menu').click();
    await topButton(page, 'Status').click();
    await page.locator('textarea[aria-label="Status Remarks"]:focus').waitFor();
    await topButton(page, 'Cancel').click();

    // Listening starts before the menu is used, so a quick download is not missed.
    const download = page.waitForEvent('download');
    await topButton(page, 'Menu').click();
    await topButton(page, 'Download Documents').click();
    const file = await download;
    assert.match(file.suggestedFilename(), /^\w+\.pdf$/);
    // Latin-1 turns each byte into one character, so the binary file can be searched for the
    // number.
    assert.ok(readFileSync(await file.path(), 'latin1').includes(String(order.columns.ComplaintNo)));
    assert.deepEqual([tenant.badRequests, errors], [[], []]);
  } finally {
    await close();
  }
});

test('the rows of a pick list stand still while it loads again', async () => {
  const { page, tenant, close } = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(tenant.organisation(), 'execution');
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'execution', order);
    // The page has loaded the rows once before it holds the answer.
    while (tenant.asked('CCMConOnLeavDet').length === 0) await page.waitForTimeout(50);
    // The answer is held back until `release()`, so the loader stays visible while the row's
    // position is measured.
    const release = tenant.hold('CCMConOnLeavDet');
    await topButton(page, /^Condition On Leaving/).click();
    const row = page.getByRole('option', { name: 'Working normally' });
    const loader = page.getByRole('dialog').getByRole('progressbar');
    await loader.waitFor();
    const before = await row.boundingBox();
    release();
    await loader.waitFor({ state: 'hidden' });
    // Position and size must both be equal, so a loader that pushes the rows down even by one
    // pixel fails the test.
    assert.deepEqual(await row.boundingBox(), before);
  } finally {
    await close();
  }
});
