/*
 * Signs off two preventive work orders with a single customer signature and compares the app with
 * the sample tenant behind it. The browser first narrows the list by dates, contract and location,
 * then ticks one order at the top and one that appears only after scrolling. After the submit, the
 * test reads the tenant's records directly and opens one of the signed orders again in the app.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { acknowledgements } from '../tenant/modules/acknowledgement/signing';
import { mediaOf } from '../tenant/modules/media';
import { openApp } from './browser';
import { button, choose, sign } from './steps';

test('a customer signs once for work orders from different pages, which then count as signed', async () => {
  const app = await openApp({ user: 'ravi' });
  const { page, tenant, errors } = app;
  const tap = (name: string) => button(page, name).click();
  const today = new Date();
  // A month of -1 rolls back into the previous year, so in January 2026 this gives 1 December
  // 2025.
  const monthAgo = new Date(today.getFullYear(), today.getMonth() - 1, 1);
  try {
    await page.getByRole('button', { name: /View More/ }).click();
    await page.getByRole('button', { name: /^Customer Acknowledge/ }).click();
    await tap('Select From Date *');
    await page.getByTestId('react-native-paper-dates-prev-month').click();
    // The month in the test id counts from zero like `getMonth()`, so 1 December 2025 is
    // `2025-11-1`.
    await page.getByTestId(`react-native-paper-dates-day-${monthAgo.getFullYear()}-${monthAgo.getMonth()}-1`).click();
    await tap('Ok');
    await tap('Select To Date *');
    await tap('Ok');
    await choose(page, 'Contract *', 'Northgate Business Park');
    await choose(page, 'Location *', 'Northgate');
    await tap('Show');
    // The count must not start with 0, so the click waits until there is something to sign.
    const notSigned = page.getByRole('button', { name: /^Preventive, Not Signed: [1-9]/ });
    const before = Number(await notSigned.innerText());
    await notSigned.click();

    const boxes = page.getByRole('checkbox', { name: /^Select (?!ALL)/ });
    const first = String(await boxes.first().getAttribute('aria-label')).replace('Select ', '');
    await boxes.first().click();
    // Wheel events go to whatever lies under the pointer, so it has to rest on the list.
    await page.mouse.move(200, 400);
    const thirdPage = page.getByText('All (30)');
    for (let turn = 0; turn < 100 && !(await thirdPage.isVisible()); turn += 1) {
      await page.mouse.wheel(0, 300);
      await page.waitForTimeout(50);
    }
    await thirdPage.waitFor();
    await boxes.last().click();
    await tap('Next');
    await page.getByLabel('Occupant Name').fill('Haddad, Farah');
    await page.getByRole('radio', { name: '5 stars' }).click();
    await page.getByLabel('Occupant Remarks *').fill('All in order');
    await sign(page, 'Occupant Signature *');
    await tap('Submit');
    await tap('OK');
    // Both orders must leave the unsigned count, for example from 30 to 28.
    await button(page, `Preventive, Not Signed: ${before - 2}`).waitFor();

    const organisation = tenant.organisation();
    const [signature, ...others] = mediaOf(organisation);
    // The comma typed in the name comes back as a space, hence the two spaces.
    const expected = { rating: 5, remarks: 'All in order', contact: 'Haddad  Farah,,', signatureId: signature?.id };
    // Both orders refer to the same signature id, and the empty rest shows that no second
    // signature was stored.
    assert.deepEqual([[...acknowledgements(organisation).values()], others], [[expected, expected], []]);

    await page.getByRole('button', { name: /^Preventive, Signed/ }).click();
    await page.getByRole('button', { name: `Work order ${first},` }).click();
    await page.getByText('Employee Name').waitFor();
    await page.getByRole('progressbar').waitFor({ state: 'hidden' });
    await tap('PPM Image');
    await page.getByText('(1/2)').waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await app.close();
  }
});
