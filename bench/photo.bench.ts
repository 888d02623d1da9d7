/*
 * Measures how long the page is blocked while the app takes in a large photo. A plain page in the
 * same browser context creates the photo and shrinks it on the main thread, which gives the
 * baseline; the app then gets the same bytes as a file through its gallery button. Both pages run
 * the same script, whose message loop records the longest gap between two of its turns. Reading
 * that gap also resets it, so it is read once before each measurement to clear it.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import test from 'node:test';

import type { Page } from 'playwright-core';

import { acceptedBreakdown, startStage } from '../e2e/breakdownSteps';
import { openApp } from '../e2e/browser';
import { topButton } from '../e2e/steps';
import { judge } from './figures';

/** Runs in the page: creates a detailed 12-megapixel photo, and resizes it on the main thread as the baseline. */
const tools = `
  const canvasOf = (width, height) => Object.assign(document.createElement('canvas'), { width, height });
  const drawPhoto = () => {
    const noise = canvasOf(400, 300);
    const pixels = new ImageData(400, 300);
    pixels.data.forEach((_, index) => (pixels.data[index] = index % 4 === 3 ? 255 : Math.random() * 256));
    noise.getContext('2d').putImageData(pixels, 0, 0);
    const photo = canvasOf(4000, 3000);
    photo.getContext('2d').drawImage(noise, 0, 0, 4000, 3000);
    return photo.toDataURL('image/jpeg', 0.95);
  };
  const shrinkPlainly = async (address) => {
    const photo = new Image();
    photo.src = address;
    await new Promise((resolve) => (photo.onload = resolve));
    const small = canvasOf(512, 384);
    const pen = small.getContext('2d');
    pen.drawImage(photo, 0, 0, 512, 384);
    pen.fillText('2026-12-26 16:30:05', 200, 370);
    return small.toDataURL('image/jpeg', 0.5).length;
  };
  let longest = 0;
  let last = performance.now();
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
    setTimeout(() => port2.postMessage(''));
  };
  port2.postMessage('');
  const longestBlock = () => [longest, (longest = 0)][0];
`;

/**
 * Before a measurement this pause lets earlier work finish; after one, it gives the loop time to
 * record the last gap.
 */
const settled = (page: Page) => page.waitForTimeout(500);

test('a photo of 12 megapixels', async (bench) => {
  const { page, url, context, tenant, close } = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(tenant.organisation(), 'analysis');
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'analysis', order);
    const plain = await context.newPage();
    await plain.goto(url);
    for (const one of [page, plain]) await one.addScriptTag({ content: tools });
    const photo = await plain.evaluate<string>('drawPhoto()');
    // Cuts off the header of the data URL, up to and including the first comma; the rest is
    // base64.
    const buffer = Buffer.from(photo.slice(photo.indexOf(',') + 1), 'base64');
    assert.ok(buffer.length > 2e6, 'a photo with little in it says little');

    const folder = mkdtempSync(join(tmpdir(), 'photo-'));
    // Registered with the test before the file is written, so the folder is also removed when a
    // later step throws.
    bench.after(() => rmSync(folder, { recursive: true }));
    const file = join(folder, 'pump.jpg');
    writeFileSync(file, buffer);

    await settled(plain);
    // Discards the gaps recorded so far, among them the one from drawing the photo.
    await plain.evaluate('longestBlock()');
    // The expression gives a promise, which `evaluate` awaits, so the shrinking is over before the
    // gap is read.
    await plain.evaluate(`fetch('${photo}').then((file) => file.blob()).then((file) => shrinkPlainly(URL.createObjectURL(file)))`);
    await settled(plain);
    const usual = await plain.evaluate<number>('longestBlock()');

    // Browsers may throttle the timers of a page in the background, which would look like gaps
    // here.
    await page.bringToFront();
    await page.getByRole('button', { name: 'Take After Picture' }).click();
    // The wait starts before the click, because the event can fire while the click is still being
    // handled.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Choose from Gallery' }).click();
    const files = await chooser;
    await settled(page);
    await page.evaluate('longestBlock()');
    const chosen = Date.now();
    await files.setFiles(file);
    await page.getByRole('button', { name: 'Remove Analysis After Images 1' }).waitFor();
    bench.diagnostic(`${Date.now() - chosen} ms from the chosen file (${(buffer.length / 1e6).toFixed(1)} MB) to the finished picture`);
    await settled(page);
    // The limit is a fixed 200 ms; the baseline is printed beside it but doesn't change the
    // result.
    judge(bench, { what: 'the longest block of the page', app: await page.evaluate<number>('longestBlock()'), plain: usual, most: 200 });
  } finally {
    await close();
  }
});
