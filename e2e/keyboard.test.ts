import assert from 'node:assert/strict';
import test from 'node:test';

import { openApp } from './browser';
import { button, enterKey, enterUser, topButton } from './steps';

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

test('searching a scrolled list keeps the focus in the field and shows the results from the top', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi' });
  try {
    await topButton(page, 'View More').click();
    await topButton(page, 'Assets').click();
    const list = page.getByRole('region', { name: 'Asset list' });
    const scrolled = () => list.evaluate((region) => Math.max(...Array.from(region.querySelectorAll('div'), ({ scrollTop }) => scrollTop)));
    await list.getByRole('button').first().hover();
    while ((await scrolled()) < 1500) await page.mouse.wheel(0, 500);

    const search = page.getByPlaceholder('Search by Asset Name');
    await search.click();
    // Slowly enough for each letter's results to arrive.
    await page.keyboard.type('er p', { delay: 500 });
    assert.deepEqual([await search.inputValue(), await scrolled(), errors], ['er p', 0, []]);
  } finally {
    await close();
  }
});
