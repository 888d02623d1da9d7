/*
 * Measures startup in two ways: the time until the first field reacts to typing, beside a minimal
 * app, and the kilobytes transferred by a first load and by a reload. Both rely on a script that
 * runs before the page's own code, types "a b" until the field shows "ab", and then stores the
 * time in `window.reacted`. The first test reports that time; the second uses it to decide which
 * responses count.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp, phone } from '../e2e/browser';
import { buildStage } from '../e2e/stage';
import { judge, undisturbed } from './figures';

/** Types into the first field until the app strips the space, and records that time. */
const typing = `
  const { set } = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value');
  (function look() {
    const field = document.querySelector('input');
    if (field?.value === 'ab') return void (window.reacted = performance.now());
    if (field) {
      set.call(field, 'a b');
      field.dispatchEvent(new Event('input', { bubbles: true }));
    }
    setTimeout(look, 4);
  })();`;

test('startup, until the first screen is interactive', async (bench) => {
  const app = await openApp();
  const plain = await openApp({ build: buildStage('bench/empty.stage') });
  try {
    const took = { app: [] as number[], plain: [] as number[] };
    for (let round = 0; round < 11; round += 1) {
      // Both apps take a turn in each round, so a slow spell of the machine doesn't fall on one
      // alone.
      for (const [name, { browser, url }] of Object.entries({ app, plain })) {
        // A new context, so that nothing is cached.
        const context = await browser.newContext({ viewport: phone, screen: phone });
        const page = await context.newPage();
        await page.addInitScript(typing);
        await page.goto(url);
        const reacted = await page.waitForFunction<number>('window.reacted');
        // The time comes from `performance.now()`, which counts from the start of the navigation,
        // so nothing has to be subtracted.
        took[name as keyof typeof took].push(await reacted.jsonValue());
        await context.close();
      }
    }
    // Of eleven figures the third smallest counts, since 11 >> 2 is 2. If that is 200 ms, the app
    // may take 300 ms.
    const least = undisturbed(took.plain);
    judge(bench, { what: 'from the address to a field that reacts', app: undisturbed(took.app), plain: least, most: least * 1.5 });
  } finally {
    await Promise.all([app.close(), plain.close()]);
  }
});

test('the bytes of the first load and of a reload', async (bench) => {
  const { browser, url, close } = await openApp();
  try {
    const page = await (await browser.newContext({ viewport: phone, screen: phone })).newPage();
    await page.addInitScript(typing);
    const kilobytesUntilReady = async () => {
      await page.waitForFunction('window.reacted');
      // Everything that was requested before the field reacted counts, so wait until it has arrived.
      await page.waitForLoadState('networkidle');
      // `transferSize` is 0 for a response taken from the cache, so a reload counts just what came
      // over the network.
      const bytes = await page.evaluate<number>(`
        [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')]
          .filter(({ startTime }) => startTime <= window.reacted)
          .reduce((sum, { transferSize }) => sum + transferSize, 0)`);
      return Math.round(bytes / 1000);
    };
    await page.goto(url);
    const first = await kilobytesUntilReady();
    // Stays in the same context, whose cache the first load has filled. The script runs again and
    // sets a new time.
    await page.reload();
    const again = await kilobytesUntilReady();
    bench.diagnostic(`first load: ${first} KB, at most 500; reload: ${again} KB, under 20`);
    assert.ok(first > 0 && first <= 500 && again < 20);
  } finally {
    await close();
  }
});
