/*
 * Carries one planned work order through the app in the order a technician would, then checks what
 * the tenant has stored. The order is picked from the tenant's data before the first click, and
 * its id later finds its row on the screen, its record, its site report and its media. The tenant
 * runs in the test's own process, so `order` shows the new step without being fetched again.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { mediaOf } from '../tenant/modules/media';
import { plannedOrders } from '../tenant/modules/scheduled/data';
import { linesOf } from '../tenant/modules/scheduled/lines';
import { assetOfOrder } from '../tenant/modules/scheduled/rows';
import { siteReports } from '../tenant/modules/scheduled/siteStatus';
import { workRecords } from '../tenant/modules/scheduled/workRecords';
import { openApp } from './browser';
import { addPhoto, phonePhoto, pick, sign, topButton } from './steps';

test('a preventive work order goes from the dashboard through site status, checklist and feedback to its upload', async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi' });
  const organisation = tenant.organisation();
  const order = plannedOrders(organisation).find(({ plan, employeeId }) => plan === 'preventive' && employeeId === 1015) ?? assert.fail();
  const click = (name: string | RegExp) => topButton(page, name).click();
  try {
    const photo = await phonePhoto(page);
    await click('Work Orders');
    await click('Preventive Maintanence, Current: 21');
    // The comma ends the id, so that order 12 doesn't also match the row of order 123.
    await click(new RegExp(`^Work order WO/\\d+/${order.id},`));
    await click('Proceed');

    await pick(page, 'Select Site Status', 'Escort required');
    await addPhoto(page, 'Click to add arrived on site picture (0/5)', 'Attachments :- 1', photo);
    await click('Next');
    await page.getByRole('switch', { name: /protective equipment/ }).click();
    await page.getByRole('switch', { name: /isolated/ }).click();
    await click('Scan & Start');
    await click('Enter QR / Barcode');
    // The code comes from the order's own asset, so it is the one this step expects.
    await page.getByLabel('Enter QR / Barcode number').fill(String(assetOfOrder(order).AssetBarcode));
    await click('Next');

    await addPhoto(page, 'Take Before Picture', 'PPM Before Images 1', photo);
    await pick(page, 'Set status', 'Set All Done');
    await click('Next');

    await addPhoto(page, 'Take After Picture', 'PPM After Images 1', photo);
    await pick(page, 'Asset Condition', 'Fair');
    await click('Menu');
    await click('Watch Man Signature');
    await sign(page, 'Watch Man Signature');
    await click('save');
    // The remove button appears once the signature has been taken over; the dialog is closed after
    // that.
    await topButton(page, 'Remove Watch Man Signature').waitFor();
    await click('Close');
    await page.getByLabel('Technician Remarks *').fill('Belt changed, filters cleaned.');
    await sign(page, 'Technician Signature *');
    await click('Next');

    await page.getByLabel('Enter Occupant Name').fill('Farah Haddad');
    await page.getByRole('radio', { name: '4 stars' }).click();
    await sign(page, 'Occupant Signature');
    await click('Complete');

    // Nested texts are matched as one string, so the count and its label meet without a space.
    await page.getByText('2. 1After Picture(s) Added').waitFor();
    await click('Upload');
    await page.getByText('The Workorder has been Uploaded Successfully').waitFor();
    await click('OK');
    // One less than the 21 on the way in: the dashboard must have counted again after the upload.
    await topButton(page, 'Preventive Maintanence, Current: 20').waitFor();

    // An order without a record gives undefined values, which fail the comparison instead of
    // throwing here. The stored remark has lost the comma and the full stop that were typed.
    const { p6, p8, p14, p16 } = workRecords(organisation).get(order.id) ?? {};
    assert.deepEqual([order.step, p6, p8, p14, p16], ['closed', 'Belt changed filters cleaned', 'Farah Haddad', 4, 2]);
    assert.equal(siteReports(organisation).get(order.id)?.statusId, 3);
    assert.ok(linesOf(order).every(({ status }) => Number(status) === 1));
    // Some media may belong to the order and others to its work record, so both ids are accepted.
    const media = mediaOf(organisation).filter(({ owner }) => [order.id, order.recordId].includes(Number(owner)));
    // Six items: three pictures and three signatures. The numeric sort makes the order of arrival
    // irrelevant; a plain `sort` would compare as text and put 11 before 8.
    assert.deepEqual(
      media.map(({ code }) => Number(code)).sort((one, other) => one - other),
      [8, 9, 11, 12, 26, 40],
    );
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});
