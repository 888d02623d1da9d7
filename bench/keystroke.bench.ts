/*
 * Compares the time from a keystroke to its paint in two places: the remarks field of an execution
 * page filled with lists, a signature and twenty photos, and the same field alone on a page. Both
 * apps stay open and are measured in turn, so that other load on the machine tends to affect both.
 * The keys are typed by a script inside the page, and the figures of the first round are dropped.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import type { Page } from 'playwright-core';

import { acceptedBreakdown, fillClosingLists, startStage } from '../e2e/breakdownSteps';
import { openApp } from '../e2e/browser';
import { buildStage } from '../e2e/stage';
import { addPhoto, phonePhoto, sign, topButton } from '../e2e/steps';
import { judge, undisturbed } from './figures';

/**
 * Must not exceed 250, the limit of the field, because the counter is checked against this number.
 */
const keystrokes = 40;

/** In the page. Each key is typed at the start of a frame, so the time until that frame is painted holds no idle waiting. */
const typeAndMeasure = `(async () => {
  const took = [];
  while (took.length < ${keystrokes}) {
    await new Promise(requestAnimationFrame);
    const from = performance.now();
    document.execCommand('insertText', false, 'seal '[took.length % 5]);
    const { port1, port2 } = new MessageChannel();
    await new Promise((painted) => { port1.onmessage = painted; port2.postMessage(''); });
    took.push(performance.now() - from);
  }
  return took;
})()`;

/**
 * Emptying the field makes each call end at exactly 40 characters. It also leaves the field
 * focused, which `execCommand` needs to insert text there.
 */
async function measure(page: Page): Promise<number[]> {
  await page.getByLabel('Technician Remarks *', { exact: true }).fill('');
  const took = await page.evaluate<number[]>(typeAndMeasure);
  assert.ok(await page.getByText(`(${keystrokes}/250)`).isVisible(), 'the keys must reach the app');
  return took;
}

async function fillExecutionPage(page: Page) {
  await fillClosingLists(page);
  await sign(page, 'Technician Signature');
  const photo = await phonePhoto(page);
  for (let count = 1; count <= 10; count += 1) {
    await addPhoto(page, 'Take Before Picture', `Execution Before Images ${count}`, photo);
    await addPhoto(page, 'Take After Picture', `Execution After Images ${count}`, photo);
  }
}

test('a keystroke in the remarks of a full execution page', async (bench) => {
  const plain = await openApp({ build: buildStage('bench/remarks.stage') });
  const app = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(app.tenant.organisation(), 'execution');
    await topButton(app.page, 'Work Orders').click();
    await startStage(app.page, 'execution', order);
    await fillExecutionPage(app.page);

    const took = { app: [] as number[], plain: [] as number[] };
    for (let round = 0; round < 5; round += 1) {
      // The second measurement starts when the first has ended, so the two pages don't type at the
      // same time.
      const [inApp, alone] = [await measure(app.page), await measure(plain.page)];
      // The first round compiles the code that the others run.
      if (round === 0) continue;
      took.app.push(...inApp);
      took.plain.push(...alone);
    }
    const usual = undisturbed(took.plain);
    // With a baseline of 8 ms, 1.5 times is 12 ms, so the limit is 16 ms; from about 10.7 ms on,
    // the factor decides.
    judge(bench, { what: 'from a keystroke to its paint', app: undisturbed(took.app), plain: usual, most: Math.max(1.5 * usual, 16) });
  } finally {
    await Promise.all([app.close(), plain.close()]);
  }
});
