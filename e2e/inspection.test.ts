/*
 * Takes one log sheet through its steps, from the home tile over a typed asset code, pictures,
 * readings, remarks and a signature to the choice of an approver. A click waits for its button, so
 * a step that doesn't lead to the next one stops the test there. The tenant's own data is read at
 * the end, where one comparison covers the record, its readings, its media and the approval
 * request.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { approvals } from '../tenant/modules/approval';
import { inspectionsOf } from '../tenant/modules/inspection/data';
import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { addPhoto, phonePhoto, sign, topButton } from './steps';

test('a log sheet goes from the home tile to its approval request', async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi' });
  const tap = (name: string | RegExp) => topButton(page, name).click();
  try {
    await tap(/View More/);
    await tap(/Inspection/);
    await tap(/^Log Sheet,/);
    await tap(/^Work order LS\/26\/3101,/);
    await tap('Enter QR / Barcode');
    await page.getByLabel('Enter QR / Barcode number').fill('NBP-CH-001');
    await tap('Next');

    const photo = await phonePhoto(page);
    await addPhoto(page, 'Arrived At Site Picture', 'Arrived At Site Images 1', photo);
    await addPhoto(page, 'Take Before Picture', 'Before Images 1', photo);
    await tap('Next');

    await tap(/^Edit Chilled water, Temperature, Supply/);
    // Typed key by key, because the field must also accept what comes on the way to -7.25, such as
    // a lone `-` or `-7.`.
    await page.getByLabel('Current Reading').pressSequentially('-7.25');
    await tap('Next');
    // The label of the next parameter shows that the field now belongs to another reading. Without
    // this wait, `12` could end up in the one before.
    await page.getByText('Parameter 3 : Return').waitFor();
    await page.getByLabel('Current Reading').pressSequentially('12');
    await tap('Close');
    await page.getByRole('switch').click();
    await tap('Yes');
    await tap('Next');

    await page.getByLabel('Technician Remarks *').fill('Supply too cold, reported.');
    await sign(page, 'Technician Signature *');
    await tap('Next');
    await tap('Upload');
    await page.getByRole('checkbox', { name: 'Employee Name : ANITA DESAI' }).click();
    await tap('Send Approval');
    await page.getByText('The Workorder has been Uploaded Successfully').waitFor();
    await tap('OK');
    await page.getByRole('heading', { name: 'Inspection' }).waitFor();

    const organisation = tenant.organisation();
    const { records, readings, ownerId } = inspectionsOf(organisation).find(({ number }) => number === 'LS/26/3101') ?? assert.fail();
    // Media keep their owner as text, so the id is converted before the comparison.
    const media = mediaOf(organisation).filter(({ owner }) => owner === String(ownerId));
    // The third reading must be empty, as the dialog was closed after two. Three media are
    // expected: two pictures and one signature.
    assert.deepEqual(
      {
        records: records.map(({ p6, p11 }) => [p6, p11]),
        readings: readings.slice(0, 3).map(({ p6 }) => p6),
        media: media.map(({ code }) => code),
        approvers: approvals(organisation).requests.map(({ approverId }) => approverId),
      },
      { records: [['Supply too cold, reported.', 1]], readings: ['-7.25', '12', ''], media: ['45', '36', '38'], approvers: ['31'] },
    );
    assert.deepEqual([tenant.badRequests, errors], [[], []]);
  } finally {
    await close();
  }
});
