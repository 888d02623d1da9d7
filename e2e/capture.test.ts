/*
 * Runs a page that holds just a photo strip and a signature pad, feeds both through browser input
 * and waits until the tenant holds two media items. It then reloads the page and decodes the
 * images shown, so what it measures outlived the page's memory. Closing in `finally` ends the app
 * also after a failed step.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { buildStage } from './stage';

test('a photo and a signature reach the tenant and are there when the page is opened again', async () => {
  const { page, tenant, errors, close } = await openApp({ build: buildStage('e2e/captureStage'), user: 'ravi' });
  try {
    const organisation = tenant.organisation();

    // A photo of the size that phones take, drawn by the page itself
    const drawn = await page.evaluate(async () => {
      const canvas = new OffscreenCanvas(4000, 3000);
      const pen = canvas.getContext('2d');
      for (let row = 0; pen && row < 3000; row += 20) {
        pen.fillStyle = `hsl(${row % 360} 70% 50%)`;
        pen.fillRect(0, row, 4000, 20);
      }
      const bytes = await (await canvas.convertToBlob({ type: 'image/jpeg' })).arrayBuffer();
      // Plain numbers survive the trip out of `evaluate`; `Buffer.from(drawn)` turns them back
      // into bytes.
      return [...new Uint8Array(bytes)];
    });
    await page.getByRole('button', { name: 'Take After Picture' }).click();
    // The wait begins before the click, since a chooser that opened with nobody listening would be
    // missed.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from Gallery' }).click();
    await (await chooser).setFiles({ name: 'pump.jpg', mimeType: 'image/jpeg', buffer: Buffer.from(drawn) });
    await page.getByRole('button', { name: 'Remove Analysis After Images 1' }).waitFor();

    const pad = (await page.getByLabel('Technician Signature *').boundingBox()) ?? assert.fail();
    await page.mouse.move(pad.x + 40, pad.y + 40);
    await page.mouse.down();
    await page.mouse.move(pad.x + 200, pad.y + 80, { steps: 10 });
    await page.mouse.up();
    await page.getByRole('button', { name: 'Next' }).click();
    await page.getByRole('button', { name: 'Remove Technician Signature' }).waitFor();
    // Without this wait the reload could cut off an upload that is still running.
    while (mediaOf(organisation).length < 2) await page.waitForTimeout(50);

    await page.reload();
    const sizes = async (name: string) =>
      page.locator(`[aria-label="${name}"] img, img[alt="${name}"]`).evaluate(async (image: HTMLImageElement) => {
        await image.decode();
        return [image.naturalWidth, image.naturalHeight];
      });
    // 4000 × 3000 times 0.128 is 512 × 384, so the picture shrank and kept its 4:3 shape.
    assert.deepEqual(await sizes('Analysis After Images 1'), [512, 384]);
    // A box can have a fractional width, hence the rounding: a pad 358.4 wide must give an image
    // 356 wide.
    assert.equal((await sizes('Technician Signature *'))[0], Math.round(pad.width) - 2);
    assert.deepEqual([tenant.badRequests, errors], [[], []]);
  } finally {
    await close();
  }
});
