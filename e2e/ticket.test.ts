/*
 * Reports a breakdown from a scanned asset with a photo, then looks for that photo from the work
 * order's side. The first half works through the form, the middle compares the tenant's records,
 * and the last part finds the same ticket again in the lists.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { findWorkOrder } from '../tenant/modules/breakdown/data';
import { ticketsOf } from '../tenant/modules/complaints/tickets';
import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { createFilm } from './film';
import { button, choose } from './steps';

test('a scanned asset gets a ticket with a photo, which then shows among the breakdown’s attachments', async () => {
  // Comes before the app, whose browser is started with the film's arguments.
  const film = createFilm();
  const app = await openApp({ args: film.args, user: 'ravi' });
  const { page, tenant, errors } = app;
  const tap = (name: string) => button(page, name).click();
  try {
    await tap('Complaints');
    await choose(page, 'Select Contract', 'Northgate Business Park');
    film.show('NBP-CHWP-002');
    await tap('Scan');
    await choose(page, 'Select Complaint Type *', 'Breakdown');
    await choose(page, 'Select Service Type *', 'Corrective');
    await choose(page, 'Nature of Complaint *', 'Chilled water leak');
    // No step picks a priority, so the form must have filled it in from the earlier choices.
    await button(page, 'Priority *: High').waitFor();
    await tap('Attachments');
    await tap('Capture');
    await tap('Take Photo');
    await button(page, 'Remove Attachments 1').waitFor();
    // The middle of the tile opens the photo; the remove button must not reach that far.
    await tap('Attachments 1');
    await tap('Close');
    await tap('Submit');
    await tap('ok');
    await tap('Yes');
    await tap('ok');

    const organisation = tenant.organisation();
    // An empty list ends in assert.fail, and `others` must be empty, so a ticket that was
    // submitted twice fails too.
    const [{ id, record } = assert.fail('No ticket'), ...others] = ticketsOf(organisation);
    assert.deepEqual([record.P65, record.P69, others], ['2', 501, []]);
    assert.equal(mediaOf(organisation).filter(({ owner, form }) => owner === String(id) && form === 290).length, 1);
    // A camera can read the same code in many frames, but one scan may ask the tenant only once.
    assert.equal(tenant.asked('TAVROASSETVALIDATION').length, 1);

    await page.getByRole('button', { name: 'Work Orders' }).click();
    await page.getByRole('button', { name: /Analyse/ }).click();
    await page.getByRole('tab', { name: /^Open/ }).click();
    // The number is looked up by the ticket's id, so this opens the new work order and no older
    // one.
    await page.getByRole('button', { name: new RegExp(String(findWorkOrder(organisation, id)?.columns.ComplaintNo)) }).click();
    await tap('View Attachments');
    await tap('Image 1');
    await page.getByRole('img', { name: 'Picture 1 of 1' }).waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await app.close();
    film.close();
  }
});
