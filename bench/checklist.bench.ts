/*
 * Measures how the app copes with a checklist of 1,000 lines, with the same checklist of 10 lines
 * as the baseline. For each length, `measure` opens the app anew, replaces the lines of one
 * planned order, walks to that order and times its start, single taps and the setting of all
 * lines. The timings are taken by functions that run inside the page, so the round trip to the
 * browser is not part of them.
 */
import test from 'node:test';

import { openApp } from '../e2e/browser';
import { button } from '../e2e/steps';
import { plannedOrders } from '../tenant/modules/scheduled/data';
import { createLines } from '../tenant/modules/scheduled/lines';
import { judge, undisturbed } from './figures';

/** In the page: starts the work order, and gives the time from the end of the checklist's response to its first painted line. */
const untilUsable = () =>
  new Promise<number>((done) => {
    // Drops the earlier resource entries, so that the search below sees just the responses that
    // follow this click.
    performance.clearResourceTimings();
    document.querySelector<HTMLElement>('[aria-label="Start"]')?.click();
    requestAnimationFrame(function look() {
      if (!document.querySelector('[role=radio]')) return requestAnimationFrame(look);
      // The checklist is the largest of the responses.
      const responses = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const [checklist] = responses
        .filter(({ name }) => name.includes('CommonSelect'))
        .toSorted((one, other) => other.decodedBodySize - one.decodedBodySize);
      return setTimeout(() => done(performance.now() - checklist!.responseEnd));
    });
  });

/** In the page: clicks at the start of a frame, and gives the time until that frame is painted with the line's new status. */
const tapTime = ([target, checked]: readonly [string, string]) =>
  new Promise<number>((done, fail) => {
    requestAnimationFrame(() => {
      const start = performance.now();
      document.querySelector<HTMLElement>(`[aria-label^="${target}"]`)?.click();
      // The timer runs after the frame's own work. A line that is not updated by then fails the
      // run instead of giving too short a time.
      setTimeout(() => {
        const time = performance.now() - start;
        if (document.querySelector(`[aria-label^="${checked}"]`)?.getAttribute('aria-checked') === 'true') done(time);
        else fail(new Error(`"${target}" was not painted in its frame`));
      });
    });
  });

async function measure(lineCount: number) {
  const { tenant, page, close } = await openApp({ user: 'ravi' });
  const order = plannedOrders(tenant.organisation()).find(({ plan }) => plan === 'houseKeeping')!;
  // Replaced before the order is opened, so that the app receives this many lines.
  order.lines = createLines(order, lineCount);
  try {
    await page.getByRole('button', { name: 'House Keeping Maintenance' }).click();
    await page.getByRole('button', { name: /Current/ }).click();
    await page.getByRole('button', { name: new RegExp(`^Work order \\S+/${order.id}`) }).click();
    await button(page, 'Start').waitFor();
    // tsx wraps functions in __name(), which code evaluated in the page needs too.
    await page.evaluate('globalThis.__name = (named) => named');
    const usable = await page.evaluate(untilUsable);

    const taps: number[] = [];
    for (let turn = 0; turn < 30; turn += 1) {
      // Resets the line first, so that the tap on Done is a real change. Labels are matched by
      // their start, so "Done: " doesn't find "Not Done: ".
      await page.evaluate(tapTime, ['Not Done: ', 'Not Done: '] as const);
      taps.push(await page.evaluate(tapTime, ['Done: ', 'Done: '] as const));
    }

    const setAll: number[] = [];
    for (let turn = 0; turn < 4; turn += 1) {
      await page.evaluate(tapTime, ['Not Done: ', 'Not Done: '] as const);
      await page.getByRole('button', { name: /^Set status/ }).click();
      // A trial click waits until the option can be clicked, but doesn't click it; the timed click
      // follows inside the page.
      await page.getByRole('option', { name: 'Set All Done' }).click({ trial: true });
      setAll.push(await page.evaluate(tapTime, ['Set All Done', 'Done: '] as const));
    }
    await page.getByText(`${lineCount} / ${lineCount}`).waitFor();
    // Of the 30 taps the eighth fastest counts (30 >> 2 is 7), but of the four runs of Set All
    // Done the slowest.
    return { usable, tap: undisturbed(taps), setAll: Math.max(...setAll) };
  } finally {
    await close();
  }
}

test('a checklist of 1,000 lines, beside one of 10', async (t) => {
  const short = await measure(10);
  const long = await measure(1000);
  judge(t, { what: 'usable after its arrival', app: long.usable, plain: short.usable, most: 1000 });
  // A baseline of 12 ms allows 18 ms; below about 10.7 ms the floor of 16 ms applies.
  judge(t, { what: 'a tap on Done', app: long.tap, plain: short.tap, most: Math.max(16, 1.5 * short.tap) });
  judge(t, { what: 'Set All Done', app: long.setAll, plain: short.setAll, most: 100 });
});
