import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from '../e2e/browser';
import { createFilm } from '../e2e/film';

/** Runs in the page: returns the time at which the screen after the scanner is painted. */
const nextScreen = () =>
  new Promise<number>((done) => {
    requestAnimationFrame(function look() {
      const shown = Array.from(document.querySelectorAll('[role=heading]')).some(({ textContent }) => textContent === 'Asset Details');
      if (shown) requestAnimationFrame(() => done(Date.now()));
      else requestAnimationFrame(look);
    });
  });

test('from a code in view to the next screen', async (t) => {
  const film = createFilm();
  const { page, close } = await openApp({ user: 'ravi', args: film.args });
  try {
    await page.evaluate('globalThis.__name = (named) => named');
    const times: number[] = [];
    for (let scan = 0; scan < 15; scan += 1) {
      film.show();
      await page.getByRole('button', { name: /^Scan/ }).click();
      await page.getByText('Scanning your code').waitFor();
      // Wait for the camera, and vary the delay so that scans don't line up with the decoder's cycle.
      await page.waitForTimeout(1000 + 17 * scan);
      const shown = page.evaluate(nextScreen);
      const begun = Date.now();
      film.show('NBP-CHWP-002');
      times.push((await shown) - begun);
      await page.getByRole('button', { name: 'Back', exact: true }).last().click();
    }
    times.sort((one, other) => one - other);
    t.diagnostic(`${times[7]} ms in the middle, ${times.at(-1)} ms at most, of ${times.length}`);
    assert.ok(times.at(-1)! < 500);
  } finally {
    await close();
    film.close();
  }
});
