/*
 * Works the app by keyboard and checks where the focus is, what the fields hold and how far the
 * page has scrolled. Calls such as `count` and `evaluate` read the state of one moment, so a wait
 * for a visible change or a slowed key press comes first where the app needs time. Each test opens
 * and closes its own app, so none builds on what another left behind.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { acceptedBreakdown, startStage } from './breakdownSteps';
import { openApp } from './browser';
import { button, enterKey, enterUser, topButton } from './steps';

test('Escape acts as the back key, also in a text field, and returns the focus; a confirmation traps the focus until answered', async () => {
  const { page, errors, close } = await openApp();
  // Gives no string when the focused element has no label, so a focus lost to the page body fails
  // the comparisons below.
  const focused = () => page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
  try {
    await enterKey(page, 'north');
    await enterUser(page, 'ravi', 'demo');
    await button(page, 'My Activity').click();
    await page.getByLabel('Remarks').fill('Canteen');
    await page.keyboard.press('Escape');
    await page.getByLabel('Remarks').waitFor({ state: 'detached' });
    assert.equal(await focused(), 'My Activity');

    await button(page, 'Log out').click();
    await button(page, 'No').focus();
    // Tries to pull the focus out of the confirmation. `includeHidden` lets the locator find the
    // button even while the page behind is hidden from assistive technology. The focus must land
    // on the element labelled `Logout` instead.
    await page.getByRole('button', { name: 'My Activity', includeHidden: true }).focus();
    assert.equal(await focused(), 'Logout');
    // Escape must leave the confirmation open: the Tab after it still has to reach `No`.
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

test('Tab goes through a long list row by row; searching it when scrolled keeps the focus in the field and shows the results from the top', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi' });
  try {
    await topButton(page, 'View More').click();
    await topButton(page, 'Assets').click();
    const list = page.getByRole('region', { name: 'Asset list' });
    // The element that scrolls is some `div` inside the region, so the largest offset among them
    // counts. Zero means that none of them is scrolled.
    const scrolled = () => list.evaluate((region) => Math.max(...Array.from(region.querySelectorAll('div'), ({ scrollTop }) => scrollTop)));
    await list.getByRole('button').first().focus();
    // The delay holds each key for 100 ms, which gives the list time to draw further rows before
    // the next Tab.
    for (let row = 1; row <= 15; row += 1) await page.keyboard.press('Tab', { delay: 100 });
    // One match means that the focus is on a button of the list. It would be zero if Tab had left
    // the list or lost the focus.
    assert.equal(await list.getByRole('button').and(page.locator(':focus')).count(), 1);

    // Wheel events go to what is under the mouse, so the pointer is put over the list first.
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

test('in a dialog, typing in the middle of a text keeps the cursor there, and the return key ends editing', async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(tenant.organisation(), 'execution');
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'execution', order);

    // This text is kept outside the sheet's portal, and the standby remarks outside their dialog's.
    await topButton(page, /^Action Code/).click();
    const search = page.getByRole('searchbox').last();
    // Two steps to the left put the cursor between `Re` and `ed`, so `plac` makes `Replaced`. If
    // the cursor jumped to the end after the first letter, the result would be `Repedlac`.
    await search.fill('Reed');
    await page.keyboard.press('ArrowLeft');
    await page.keyboard.press('ArrowLeft');
    await page.keyboard.type('plac');
    assert.equal(await search.inputValue(), 'Replaced');
    await page.keyboard.press('Escape');

    await topButton(page, 'Back to standby').click();
    const remarks = page.getByLabel('Standby Remarks');
    await remarks.fill('valve 1');
    await page.keyboard.press('Home');
    await page.keyboard.type('main ');
    await page.keyboard.press('Enter');
    // Matches once the field is still there but no longer has the focus, which is how the end of
    // editing shows.
    await remarks.and(page.locator(':not(:focus)')).waitFor({ timeout: 5000 });
    assert.equal(await remarks.inputValue(), 'main valve 1');
    assert.deepEqual(errors, []);
  } finally {
    await close();
  }
});

test('in a checklist the focused line is in view, and Space presses a control once without scrolling', async () => {
  const { page, errors, close } = await openApp({ user: 'ravi' });
  const answer = (name: RegExp) => page.getByRole('radio', { name });
  try {
    await topButton(page, 'House Keeping Maintenance').click();
    await topButton(page, /^House Keeping Maintance, Current/).click();
    await page
      .getByRole('button', { name: /^Work order/ })
      .first()
      .click();
    await topButton(page, 'Start').click();

    await answer(/^Done: Put out/).focus();
    // Matches nothing until the last line's control has the focus, so its count ends the Tab loop
    // below.
    const last = answer(/^Not Done: Clean the glass doors/).and(page.locator(':focus'));
    const covered = new Set<string | null>();
    while ((await last.count()) === 0) {
      await page.keyboard.press('Tab');
      const name = await page.evaluate(() => {
        const { activeElement: focused } = document;
        const { left, bottom } = focused?.getBoundingClientRect() ?? new DOMRect();
        // Looks up what is drawn 20 pixels in from the control's left edge and 2 above its bottom.
        // Something else there, such as a bar on top of it, means that the control is covered. A
        // point outside the window gives null, which `contains` answers with false, so that counts
        // as covered too.
        return focused?.contains(document.elementFromPoint(left + 20, bottom - 2)) ? null : String(focused?.ariaLabel);
      });
      if (name !== null) covered.add(name);
    }
    assert.deepEqual([...covered], []);

    // Space scrolls a page by default; the same `y` after the key press shows that this was
    // prevented.
    const { y } = (await last.boundingBox()) ?? assert.fail();
    await page.keyboard.press('Space');
    await last.and(page.locator('[aria-checked=true]')).waitFor();
    assert.equal((await last.boundingBox())?.y, y);

    // The focus returns to the button that opened the list, which must not react to the key that is still held.
    await topButton(page, 'Set status').press('Enter');
    const option = page.getByRole('option', { name: 'Set All Done' });
    await option.focus();
    // `down` without an `up` in between acts as a held key: the second and third calls arrive as
    // repeats.
    for (let repeat = 0; repeat < 3; repeat += 1) await page.keyboard.down('Space');
    await page.keyboard.up('Space');
    await option.waitFor({ state: 'detached' });
    await answer(/^Done: Clean the glass doors/)
      .and(page.locator('[aria-checked=true]'))
      .waitFor();
    assert.equal(await page.getByRole('dialog').count(), 0);
    assert.deepEqual(errors, []);
  } finally {
    await close();
  }
});
