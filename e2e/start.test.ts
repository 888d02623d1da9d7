import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from './browser';

test('on a desktop the app stands in the frame of a phone, and starts without any address but its own', async () => {
  const { page, url, errors, close } = await openApp({ size: { width: 1400, height: 1000 } });
  try {
    const foreign: string[] = [];
    page.on('request', (request) => !/^(data|blob):/.test(request.url()) && !request.url().startsWith(url) && foreign.push(request.url()));
    await page.reload();
    await page.frameLocator('iframe').getByRole('button', { name: 'Submit' }).waitFor();
    assert.equal(await page.locator('iframe').evaluate((frame) => frame.clientWidth), 412);
    assert.deepEqual([foreign, errors], [[], []]);
  } finally {
    await close();
  }
});
