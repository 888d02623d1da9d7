/*
 * Reloads the ticket form in three states: untouched, with one field chosen, and after the service
 * has accepted the ticket. Just the second may raise the browser's question. In this wide window
 * the app sits in an iframe, so the test looks for its controls there, while dialogs and reloads
 * belong to the outer page.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from './browser';

test('on a desktop the browser asks before a reload would lose a ticket, until the service has accepted it', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi', size: { width: 1400, height: 1000 } });
  const app = page.frameLocator('iframe');
  const tap = (name: string | RegExp) => app.getByRole('button', { name, exact: true }).last().click();
  const choose = async (field: string, name: string) => {
    await tap(`Select ${field} *`);
    await app.getByRole('option', { name, exact: true }).click();
  };
  const questions: string[] = [];
  // With a listener attached, Playwright leaves the answer to it, and the page hangs until one is
  // given. Dismissing means staying, so the form keeps the chosen type for the steps that follow.
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    void dialog.dismiss();
  });
  const openTicket = async () => {
    await tap('Complaints');
    await tap('General Complaints');
    await app.getByRole('heading', { name: 'Register Ticket' }).last().waitFor();
  };
  try {
    await openTicket();
    await page.reload();
    assert.deepEqual(questions, []);

    await openTicket();
    await choose('Complaint Type', 'Breakdown');
    // `reload` would wait for the new page.
    await page.evaluate(() => void setTimeout(() => location.reload()));
    await page.waitForEvent('dialog');
    await choose('Contract', 'Northgate Business Park');
    await choose('Location', 'Northgate');
    await choose('Building', 'Tower B, Central Plant');
    await choose('Service Type', 'Corrective');
    await tap('Nature of Complaint *');
    await app.getByRole('option', { name: 'Chilled water leak', exact: true }).click();
    await app.getByLabel('Enter Description').fill('Drips on the switchboard');
    await tap('Submit');
    await app.getByText('Complaint registered successfully.').waitFor();
    await page.reload();
    await app.getByRole('button', { name: 'Complaints' }).waitFor();
    // The array collects the dialogs of the whole test, so a single entry also proves that the
    // first and last reloads went through unasked.
    assert.deepEqual([questions, errors], [['beforeunload'], []]);
  } finally {
    await close();
  }
});
