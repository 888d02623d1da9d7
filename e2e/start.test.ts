/*
 * Checks how the browser build starts: the phone frame on a desktop, screens whose code arrives
 * late, and the way files are served. Two of the tests open their own browser contexts, to choose
 * the screen size and to start with an empty cache. Requests are watched in the page, and at the
 * server where the browser's cache would blur the count.
 */
import assert from 'node:assert/strict';
import type { IncomingMessage } from 'node:http';
import test from 'node:test';

import { openApp } from './browser';

test('on a desktop the app runs in a phone frame of one width and requests nothing from other origins', async () => {
  const { browser, url, close } = await openApp();
  try {
    const screen = { width: 1400, height: 1000 };
    // The window is narrower than the screen, and the frame must appear all the same. Its width is
    // measured at 800 and again at 1400, and stays 412.
    const page = await (await browser.newContext({ viewport: { ...screen, width: 800 }, screen })).newPage();
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    const foreign: string[] = [];
    // data: and blob: addresses are left out because they never reach a network.
    page.on('request', (request) => !/^(data|blob):/.test(request.url()) && !request.url().startsWith(url) && foreign.push(request.url()));
    await page.goto(url);
    await page.frameLocator('iframe').getByRole('button', { name: 'Submit' }).waitFor();
    const width = () => page.locator('iframe').evaluate((frame) => frame.clientWidth);
    assert.equal(await width(), 412);
    await page.setViewportSize(screen);
    assert.equal(await width(), 412);
    assert.deepEqual([foreign, errors], [[], []]);
  } finally {
    await close();
  }
});

test('a screen whose code is still loading can be left, and opens by itself, also after a lost connection', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi' });
  try {
    let tries = 0;
    // The first request for this code fails like a lost connection, and later ones pass. The total
    // of 2 at the end means that one retry was enough and that the loaded code is reused.
    await page.route(/routeTable/, async (route) => {
      tries += 1;
      if (tries === 1) await route.abort();
      else await route.continue();
    });
    await page.reload();
    await page.getByRole('button', { name: 'Work Orders' }).click();
    await page.getByRole('heading', { name: 'Loading' }).waitFor();
    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByRole('button', { name: 'Profile' }).click();
    await page.getByText('There is no connection.').waitFor();
    // No tap comes between the message and this heading: the screen has to open by itself once the
    // retry succeeds.
    await page.getByRole('heading', { name: 'Profile Page' }).waitFor();
    await page.getByRole('button', { name: 'Back' }).click();
    await page.getByText('Hello,').waitFor();
    assert.deepEqual([tries, errors], [2, []]);
  } finally {
    await close();
  }
});

test('the build is served compressed and once, with a picture until it starts, and a missing file is a 404', async () => {
  const desktop = { width: 1400, height: 1000 };
  const { browser, server, url, close } = await openApp();
  try {
    const page = await (await browser.newContext({ viewport: desktop, screen: desktop })).newPage();
    const encodings: unknown[] = [];
    page.on(
      'response',
      (response) => void (/index-\w+\.js$/.test(response.url()) && encodings.push(response.headers()['content-encoding'])),
    );
    let downloads = 0;
    // Counted at the server, since the page also reports responses that come from the cache. The
    // outer page and the iframe both need this script, and one download must serve both.
    server.on('request', (request: IncomingMessage) => void (/index-\w+\.js$/.test(String(request.url)) && (downloads += 1)));
    await page.goto(url);
    await page.frameLocator('iframe').getByRole('button', { name: 'Submit' }).waitFor();
    assert.deepEqual([downloads, encodings[0]], [1, 'br']);

    // With scripts off, the picture can only come from the served HTML itself.
    const withoutCode = await (await browser.newContext({ javaScriptEnabled: false })).newPage();
    await withoutCode.goto(url);
    assert.ok(await withoutCode.getByRole('img', { name: 'Loading' }).isVisible());
    assert.equal((await fetch(`${url}missing.js`)).status, 404);
  } finally {
    await close();
  }
});
