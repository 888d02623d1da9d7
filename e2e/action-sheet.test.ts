/*
 * Plays technicians working through the sheet that opens on a breakdown's card: accepting,
 * starting and forwarding. Orders are reported straight into the sample tenant, whose `faults`
 * make chosen requests fail or lag, and `asked` shows how often the app really sent one. The
 * helper object from `technician` is bound to one page, so two users can be played side by side.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import type { Page } from 'playwright-core';

import { isFinishedElsewhere, isTakenElsewhere } from '../tenant/modules/breakdown/assignment';
import { findWorkOrder, reportBreakdowns, type WorkOrder } from '../tenant/modules/breakdown/data';
import { openApp, phone } from './browser';
import { signIn } from './steps';

/** User actions on the breakdown lists. */
function technician(page: Page) {
  // Sheets and dialogs come after the list in the page, so the last match is the button on top.
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
  const numberOf = ({ columns }: WorkOrder) => String(columns.ComplaintNo);
  return {
    button,
    openList: async () => {
      await button('Work Orders').click();
      await button(/^Breakdown .*, Analyse/).click();
    },
    find: async (tab: 'All' | 'Open', order: WorkOrder) => {
      await page.getByRole('tab', { name: tab }).click();
      const field = page.getByPlaceholder('Search Here...');
      // The search field may still be open from an earlier call, and then only its text is
      // replaced.
      if (!(await field.isVisible())) await button('Search').click();
      await field.fill(numberOf(order));
      // Returns the locator without clicking it, which is why callers await twice: once for the
      // search and once for the click.
      return button(`Work order ${numberOf(order)}`);
    },
    told: async (text: string) => {
      await page.getByRole('dialog').getByText(text).waitFor();
      await button('OK').click();
    },
  };
}

test('a technician accepts and starts a breakdown despite failed requests and competing colleagues', async () => {
  const { tenant, page, errors, close } = await openApp();
  const organisation = tenant.organisation();
  const reported = reportBreakdowns(organisation, 1015, 23);
  // An order with an asset is needed here, because the test goes on to Scan & Start.
  const fresh = reported.find((order) => !isTakenElsewhere(order) && !isFinishedElsewhere(order) && order.columns.AssetID)!;
  const taken = reported.find(isTakenElsewhere)!;
  const finished = reported.find(isFinishedElsewhere)!;
  const { button, openList, find, told } = technician(page);
  try {
    await signIn(page, 'ravi');
    await openList();

    await (await find('Open', fresh)).click();
    tenant.faults.set('EMPACCPT', 'silent');
    await button('Accept').click();
    await page.getByText('No response from the server').waitFor();
    // The late answer keeps the first request running while the second click of the double click
    // arrives.
    tenant.faults.set('EMPACCPT', { late: 400 });
    // Counting from here leaves the failed attempt above out of the comparison.
    const askedBefore = tenant.asked('EMPACCPT').length;
    await button('Accept').dblclick();
    await button('Scan & Start').waitFor();
    assert.equal(tenant.asked('EMPACCPT').length - askedBefore, 1);
    tenant.faults.clear();
    await button('Close').click();

    await (await find('Open', taken)).click();
    await button('Accept').click();
    await told('This workorder has already assigned to another technician');
    await button('Close').click();

    // Changes the order in the tenant behind the app's back. Going back and opening the list again
    // makes the app show it as accepted, so that its sheet offers a start.
    findWorkOrder(organisation, finished.id)!.analysis.step = 'accepted';
    await button('Back').click();
    await button(/^Breakdown .*, Analyse/).click();
    await (await find('Open', finished)).click();
    tenant.faults.set('ANALYSISSTAGECHECKING', 'silent');
    // The pattern fits both Start and Scan & Start, so it does not matter whether this order has
    // an asset.
    await button(/Start$/).click();
    await told('Analysis stage checking failed');
    tenant.faults.clear();
    await button(/Start$/).click();
    await told('This workorder has already completed, Please check with your admin');
    // The search still holds the finished order's number, so zero means that this order has left
    // the tab. Other open orders remain, as the next step finds one.
    await page.getByRole('tab', { name: 'Open (0)' }).waitFor();

    await (await find('Open', fresh)).click();
    await button('Scan & Start').click();
    await page.getByText('Scanning your code').waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('the second tap of a double tap does not press what the first one has opened', async () => {
  const { tenant, page, close } = await openApp({ user: 'ravi' });
  const { button, openList } = technician(page);
  try {
    await openList();
    await page.getByRole('tab', { name: 'Open' }).click();
    await page
      .getByRole('button', { name: /^Work order/ })
      .nth(2)
      .waitFor();
    // The third card lies where its sheet will have the Accept button.
    const tap = () => page.touchscreen.tap(phone.width / 2, phone.height - 12);
    await tap();
    // Hits the same point at once, where the sheet opened by the first tap now has its Accept
    // button.
    await tap();
    await button('Accept').waitFor();
    // Gives a wrongly accepted tap time to reach the tenant before the requests are counted.
    await page.waitForTimeout(600);
    assert.equal(tenant.asked('EMPACCPT').length, 0);
    // The same point now does press Accept, which proves that the earlier tap was ignored and had
    // not merely missed the button.
    await tap();
    await button('Scan & Start').waitFor();
  } finally {
    await close();
  }
});

test('a lead with work in progress cannot start another work order, but can forward it to a colleague', async () => {
  const { tenant, browser, url, page, errors, close } = await openApp();
  const organisation = tenant.organisation();
  const [order] = reportBreakdowns(organisation, 1016, 1);
  const meera = technician(page);
  try {
    await signIn(page, 'meera');
    // Stays in force until the list of nearby technicians has failed once, so that Try again has
    // something to recover from.
    tenant.faults.set('EMPGPS', 'silent');
    await meera.openList();
    await page.getByRole('tab', { name: 'Open' }).click();
    await meera.button(`Work order ${String(order!.columns.ComplaintNo)}`).click();
    await meera.told('is still InProgress state');

    await (await meera.find('All', order!)).click();
    await meera.button('Reassign').click();
    // The semicolon and the quotation marks must reach the colleague unchanged, which is checked
    // on Ravi's page below.
    await page.getByLabel('Forward Remarks').fill('Lift 3; needs "two" people.');
    await meera.button('Forward').click();
    await page.getByText('No employee selected').waitFor();
    await meera.button('NearBy Technicians').click();
    tenant.faults.clear();
    await meera.button('Try again').click();
    await page.getByRole('button', { name: 'SUNITA RAO' }).waitFor();
    await meera.button('Back').click();
    await page.getByRole('radio', { name: /^RAVI/ }).click();
    await meera.button('Forward').click();
    await page.getByRole('dialog', { name: 'Forward Workorder' }).waitFor({ state: 'detached' });

    // A context of its own has separate storage, so Ravi can sign in while Meera stays signed in.
    // Closing the browser at the end closes this one too.
    const other = await (await browser.newContext({ viewport: page.viewportSize() })).newPage();
    await other.goto(url);
    await signIn(other, 'ravi');
    const ravi = technician(other);
    await ravi.openList();
    await (await ravi.find('All', order!)).click();
    await other.getByText('Lift 3; needs "two" people.').waitFor();
    await ravi.button('Accept').waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});
