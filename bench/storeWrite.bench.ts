/*
 * Times a store write under twelve open screens, beside the same stage built without the React
 * compiler and opened with `?plain`, where one context holds the state. The stage's own `measure`
 * does the timing, and the two pages take turns.
 */
import test from 'node:test';

import { openApp } from '../e2e/browser';
import { buildStage } from '../e2e/stage';
import { judge, undisturbed } from './figures';

test('a write to the store while 12 screens are open', async (bench) => {
  const app = await openApp({ build: buildStage('bench/screens.stage') });
  const plain = await openApp({ build: buildStage('bench/screens.stage', { REACT_COMPILER: 'off' }) });
  try {
    await plain.page.goto(`${plain.url}?plain`);
    const took = { app: [] as number[], plain: [] as number[] };
    for (let round = 0; round < 5; round += 1) {
      for (const [name, { page }] of Object.entries({ app, plain })) {
        // The stage sets `measure` in an effect, so it exists once the screens are mounted.
        await page.waitForFunction('window.measure');
        const times = await page.evaluate<number[]>('measure(30)');
        // The first round only warms up the JIT.
        if (round > 0) took[name as keyof typeof took].push(...times);
      }
    }
    const usual = undisturbed(took.plain);
    // With a baseline of 20 ms, the app may take 2 ms.
    judge(bench, { what: 'from a write to the page', app: undisturbed(took.app), plain: usual, most: usual / 10 });
  } finally {
    await Promise.all([app.close(), plain.close()]);
  }
});
