/*
 * Follows a building audit from the scanned code to the final upload, and checks that an
 * incomplete new audit leads the user to the empty field. The long test holds the tenant's own
 * `audit` object, so its step, lines and occupant can be read directly while the browser moves on.
 * It interrupts the audit with a standby and opens it again, so later pages build on what was
 * saved before.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { audits } from '../tenant/modules/auditing/data';
import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { createFilm } from './film';
import { addPhoto, phonePhoto, pick, sign, topButton } from './steps';

test("an audit is opened with the building's code before the camera, and goes through pictures, standby and feedback to its upload", async () => {
  const film = createFilm();
  const { page, tenant, errors, close } = await openApp({ args: film.args, user: 'tomasz' });
  const organisation = tenant.organisation();
  const audit = audits(organisation).find(({ employeeId }) => employeeId === 1017) ?? assert.fail();
  const click = (name: string | RegExp) => topButton(page, name).click();
  const openScanner = async () => {
    await click('Facility Auditing Maintenance');
    await click(/^Assigned to me/);
    // The comma ends the number, so that 12 does not also match 123.
    await click(new RegExp(`^Work order ${audit.number},`));
    await click('Start & Scan');
  };
  try {
    const photo = await phonePhoto(page);
    await openScanner();
    film.show('SAH-01');
    await page.getByText(/^The scanned QR Code does not match/).waitFor();
    // A wrong code must not start the audit. The scanner stays open, and the right code is simply
    // shown to it next.
    assert.equal(audit.step, 'open');
    film.show(audit.place.BuildingCode);

    for (const { name } of audit.lines) {
      await click(`More: ${name}`);
      await addPhoto(page, 'Add Checklist Image', 'Checklist Image 1', photo);
      await pick(page, 'Status', 'NEEDS REPAIR');
      await click('Save');
      await page.getByRole('img', { name: `Picture added: ${name}` }).waitFor();
    }

    // The browser's back button must not leave a started audit.
    await page.goBack();
    await page.getByLabel('Standby Remarks').fill('late, no key!');
    await click('Ok');
    await page.getByText('Uploaded Successfully').waitFor();
    assert.equal(audit.step, 'standby');

    // The film still shows the building's code, so scanning succeeds again without a new picture.
    await openScanner();
    // Turns only the first line from needing repair to done, which gives the statuses 1, 5, 5, 5
    // below.
    await page.getByRole('switch', { name: `Done: ${audit.lines[0]?.name}` }).click();
    await click('Next');
    await page.getByLabel('Auditor Remarks *').fill('Three repairs needed.');
    await sign(page, 'Auditor Signature *');
    await click('Next');
    // The remove button shows that the drawing has been taken over as a signature; only then does
    // the second Next lead on to the occupant.
    await topButton(page, 'Remove Auditor Signature').waitFor();
    await click('Next');

    // Typing key by key lets the field handle each character as it comes. The apostrophe is
    // dropped, so `ONeil` is stored.
    await page.getByLabel('Enter Occupant Name *').pressSequentially("Farah O'Neil");
    await page.getByRole('radio', { name: '4 stars' }).click();
    await page.getByLabel('Occupant Remarks *').fill('Thank you');
    await sign(page, 'Occupant Signature *');
    await click('Complete');
    await click('Upload');
    await page.getByText('The Workorder has been Uploaded Successfully').waitFor();
    await click('OK');
    await page.getByText('Hello,').waitFor();

    assert.deepEqual(
      [audit.step, audit.saved.remarks, audit.lines.map(({ status }) => status), audit.occupant?.name, audit.occupant?.rating],
      ['closed', 'Three repairs needed', [1, 5, 5, 5], 'Farah ONeil', 4],
    );
    // Six entries are expected in this order: one picture for each of the four lines, owned by
    // that line, then the auditor's and the occupant's signatures, owned by the audit's record.
    assert.deepEqual(
      mediaOf(organisation).map(({ form, code, owner }) => [form, code, Number(owner)]),
      [...audit.lines.map(({ id }) => [865, '23', id]), [889, '24', audit.recordId], [1908, '39', audit.recordId]],
    );
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
    film.close();
  }
});

test('a new audit without a priority scrolls up to that field', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi' });
  try {
    await topButton(page, 'Facility Auditing Maintenance').click();
    await topButton(page, /Create/).click();
    await page.getByText('Select Spot').scrollIntoViewIfNeeded();
    // The handle keeps pointing at this very element and can be passed to functions that run in
    // the page.
    const priority = (await topButton(page, /^Priority/).elementHandle()) ?? assert.fail();
    const isBelowHeader = (field: HTMLElement | SVGElement) => field.getBoundingClientRect().top > 60;
    // Makes sure that the field starts out of view; otherwise the wait below would prove nothing.
    assert.equal(await page.evaluate(isBelowHeader, priority), false);
    await topButton(page, 'Next').click();
    await page.waitForFunction(isBelowHeader, priority);
    assert.deepEqual(errors, []);
  } finally {
    await close();
  }
});
