import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from './browser';
import { button, enterKey, enterUser } from './steps';

test('Escape acts as the back key, also in a text field; a confirmation traps the focus until answered', async () => {
  const { page, errors, close } = await openApp();
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
  try {
    await enterKey(page, 'north');
    await enterUser(page, 'ravi', 'demo');
    await button(page, 'My Activity').click();
    await page.getByLabel('Remarks').fill('Canteen');
    await page.keyboard.press('Escape');
    await page.getByLabel('Remarks').waitFor({ state: 'detached' });

    await button(page, 'Log out').click();
    await button(page, 'No').focus();
    await page.getByRole('button', { name: 'My Activity', includeHidden: true }).focus();
    assert.equal(await focused(), 'Logout');
    await page.keyboard.press('Escape');
    await page.keyboard.press('Tab');
    assert.equal(await focused(), 'No');
    await page.keyboard.press('Enter');
    await button(page, 'No').waitFor({ state: 'detached' });
    assert.deepEqual(errors, []);
  } finally {
    await close();
  }
});
