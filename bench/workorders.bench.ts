import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from '../e2e/browser';
import { reportBreakdowns } from '../tenant/modules/breakdown/data';
import { heapSize } from './figures';

/** Runs in the page: opens the tab and returns the time from the end of the response until the first card can be tapped. */
const untilUsable = (firstCard: string) =>
  new Promise<number>((done) => {
    performance.clearResourceTimings();
    Array.from(document.querySelectorAll<HTMLElement>('[role=tab]'))
      .find((tab) => tab.innerText.startsWith('Open'))
      ?.click();
    requestAnimationFrame(function look() {
      const answer = performance.getEntriesByType('resource').at(-1) as PerformanceResourceTiming | undefined;
      const shown = document.querySelector(`[aria-label^="${firstCard}"]`);
      if (answer && shown) setTimeout(() => done(performance.now() - answer.responseEnd));
      else requestAnimationFrame(look);
    });
  });

/** Runs in the page: scrolls to one end of the list at 1,000 px per frame and returns the longest frame. */
const race = (step: number) =>
  new Promise<number>((done) => {
    const list = Array.from(document.querySelectorAll('div')).findLast(
      (box) => box.scrollHeight > 100 * box.clientHeight && box.clientHeight > 0,
    )!;
    let longest = 0;
    let last = performance.now();
    requestAnimationFrame(function next(now) {
      longest = Math.max(longest, now - last);
      last = now;
      const from = list.scrollTop;
      list.scrollTop += step;
      if (list.scrollTop === from) done(longest);
      else requestAnimationFrame(next);
    });
  });

test('1,000 open work orders', async (t) => {
  const { tenant, page, context, close } = await openApp({ user: 'ravi' });
  const report = (count: number) => reportBreakdowns(tenant.organisation(), 1015, count);
  report(999);
  const devtools = await context.newCDPSession(page);
  try {
    await page.getByRole('button', { name: 'Work Orders' }).click();
    await page.getByRole('button', { name: /Analyse/ }).click();
    await page.getByRole('tab', { name: 'Stand By (16)' }).waitFor();

    // tsx wraps functions in __name(), which code evaluated in the page needs too.
    await page.evaluate('globalThis.__name = (named) => named');
    const [newest] = report(1);
    const usable = await page.evaluate(untilUsable, `Work order ${String(newest!.columns.ComplaintNo)}, Open`);
    t.diagnostic(`usable ${usable.toFixed()} ms after their arrival`);
    const toEndAndBack = async () => Math.max(await page.evaluate(race, 1000), await page.evaluate(race, -1000));
    // The first pass fills the list's cache of card heights.
    const first = await toEndAndBack();
    const before = await heapSize(devtools);
    const frame = Math.max(first, await toEndAndBack());
    const grown = (await heapSize(devtools)) - before;
    t.diagnostic(`longest frame ${frame.toFixed()} ms while racing to the end and back`);
    t.diagnostic(`memory ${before.toFixed(1)} MB, ${grown.toFixed(1)} MB more after doing it again`);
    assert.ok(usable < 1000 && frame < 100 && grown < 1);
  } finally {
    await close();
  }
});
