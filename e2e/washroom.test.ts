/*
 * Takes one washroom job from a scanned code to its closing, with a camera film in place of a real
 * camera. The app is a special build that starts at the janitor's screen. What the page shows is
 * checked along the way, and the tenant's job and media are read directly to see what was really
 * saved.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { mediaOf } from '../tenant/modules/media';
import { washroomJobs } from '../tenant/modules/washroom/data';
import { openApp } from './browser';
import { createFilm } from './film';
import { buildStage } from './stage';
import { topButton } from './steps';

test('a janitor scans a spot, then completes a job with a camera photo, a spoken line and a signature', async () => {
  const film = createFilm();
  const { page, url, tenant, errors, close } = await openApp({ args: film.args, user: 'ravi', build: buildStage('e2e/route.stage') });
  // Takes the last match because covered screens stay in the document, and the top one comes last.
  const tap = (name: string | RegExp, role: 'button' | 'switch' = 'button') => page.getByRole(role, { name, exact: true }).last().click();
  try {
    await page.goto(`${url}?route=HKHome`);
    await page.getByText('3/10').waitFor();
    await tap('Scan QR Code');
    film.show('WR-A-41');
    await page.getByText('Conference washroom').waitFor();
    await page.keyboard.press('Escape');

    await tap(/^Assigned to me/);
    await tap(/^Atrium washroom, gents,/);
    await tap('Start');
    await tap('Add / Capture: Before Image');
    await tap('Camera');
    await tap('Take Photo');
    await page.getByRole('button', { name: 'Remove Before Image 1' }).waitFor();

    // This browser has a speech engine but no voices: record what the engine is given.
    await page.evaluate(`{
      const speak = speechSynthesis.speak.bind(speechSynthesis);
      speechSynthesis.speak = (utterance) => speak((window.spoken = utterance));
    }`);
    await tap('Read aloud: Empty the bins');
    await page.waitForFunction('window.spoken?.text === "Empty the bins"');
    await tap(/^Clean and disinfect/, 'switch');
    await tap(/^Refill soap/, 'switch');

    // An impatient second tap on Next, just after the save has opened the last page, must not submit the job.
    tenant.faults.set('FP522S1/', { late: 600 });
    // Measured once, before the first tap: by the second one the button may be gone, and the tap
    // must still hit the same spot, as a finger would.
    const next = (await topButton(page, 'Next').boundingBox()) ?? assert.fail('No Next button');
    const tapNext = () => page.touchscreen.tap(next.x + next.width / 2, next.y + next.height / 2);
    await tapNext();
    await page.waitForFunction(`document.querySelector('[aria-label="Submit"]')`);
    await tapNext();
    await page.waitForTimeout(600);
    // The pause would let a mistaken submit reach the tenant, so a job that is still being worked
    // on shows that the second tap did nothing.
    assert.equal(washroomJobs(tenant.organisation())[0]?.step, 'working');

    const pad = page.getByRole('img', { name: /^Signature/ });
    // Source and target are the same pad, so the drag becomes one stroke across it.
    await pad.dragTo(pad, { sourcePosition: { x: 20, y: 20 }, targetPosition: { x: 200, y: 80 } });
    await tap('Save');
    await tap('Submit');
    await page.getByText('Great Job!').waitFor();

    const [job] = washroomJobs(tenant.organisation());
    assert.equal(job?.step, 'closed');
    // The comparison covers the whole list: the job leaves exactly these two media, in this order,
    // both belonging to its record.
    assert.deepEqual(
      mediaOf(tenant.organisation()).map(({ owner, code }) => `${owner} ${code}`),
      [`${job.recordId} 13`, `${job.recordId} 21`],
    );
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
    film.close();
  }
});
