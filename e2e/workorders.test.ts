/*
 * Checks a technician's work order lists: their counts, paging, search and scroll position.
 * Expected values are computed from the tenant's own data rather than written down, so they follow
 * whatever it holds. The tests also change that data directly, as a colleague would, and then
 * check how the open app copes. The paging checks read the page numbers that the tenant was asked
 * for.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { setApprovalFlow } from '../tenant/modules/approval';
import { openSteps, reportBreakdowns, workOf, type Stage } from '../tenant/modules/breakdown/data';
import { life } from '../tenant/modules/breakdown/life';
import { acceptedBreakdown, fillClosingLists, startStage } from './breakdownSteps';
import { openApp } from './browser';
import { sign, topButton } from './steps';

test('a technician finds the next breakdown through the counts, lists, search and work in progress', async () => {
  const { page, tenant, errors, close } = await openApp({ user: 'ravi' });
  const organisation = tenant.organisation();
  // Computed anew at each call, so a count reflects the tenant's data at that moment. Without
  // `steps` it covers the open work only.
  const mine = (stage: Stage, steps = openSteps) => workOf(organisation, 1015, stage, steps);
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
  const heading = (name: string) => page.getByRole('heading', { name });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const cards = page.getByRole('button', { name: /^Work order BDM/ });
  try {
    await button('Work Orders').click();
    await button(`Breakdown Maintanence, Execution: ${mine('execution').length}`).waitFor();
    await button(`Breakdown Maintanence, Analyse: ${mine('analysis').length}`).click();

    // The lists load one after another; the next page loads when the last card becomes visible.
    const all = mine('analysis', [...openSteps, 'standby', 'closed']);
    await tab(`All (${all.length})`).waitFor();
    await tab(`Stand By (${mine('analysis', ['standby']).length})`).waitFor();
    // The wheel scrolls what lies under the mouse, so the mouse has to be over the list first.
    await cards.first().hover();
    const eleventh = button(`Work order ${String(all[10]!.columns.ComplaintNo)}`);
    while (!(await eleventh.isVisible())) await page.mouse.wheel(0, 500);
    const pages = tenant.asked('ANALYSISDETAILSALL').map(({ PageIndex_int }) => PageIndex_int);
    // Only the first two requests are compared, because scrolling in steps of 500 may already have
    // asked for a third page.
    assert.deepEqual(pages.slice(0, 2), [1, 2]);

    // A closed work order opens its record.
    await tab(`Close (${mine('analysis', ['closed']).length})`).click();
    await button(/^Work order .*, Closed/).click();
    await heading('Analysis Workorders').waitFor({ state: 'hidden' });
    await button('Back').click();

    // While one work order is in progress, no open one can be started.
    const [busy, next] = mine('analysis');
    // Claims the work order in the tenant's data without a tap in the app, so the lists on the
    // screen date from before it.
    life.claim(busy!.analysis);
    await page.getByRole('tab', { name: /^Open/ }).click();
    await button(`Work order ${String(next!.columns.ComplaintNo)}`).click();
    await page
      .getByRole('dialog')
      .getByText(`( ${String(busy!.columns.ComplaintNo)} ) is still InProgress`)
      .waitFor();
    await button('OK').click();
    await button('Search').click();
    await page.getByRole('searchbox').fill(String(busy!.columns.ComplaintNo));
    // Waits until the search has narrowed the list to one card: the click below would fail if
    // `cards` still matched several.
    await tab('Open (1)').waitFor();
    await cards.click();
    await page.getByRole('dialog').getByText(String(busy!.columns.ComplaintNo)).first().waitFor();
    await button('Close').click();

    await button('Back').click();
    await button(/^Preventive Maintanence, Pending/).click();
    await heading('Work Orders - (OPEN)').waitFor({ state: 'hidden' });
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('a searched list that reloads under other screens requests no further pages', async () => {
  const { page, tenant, close } = await openApp({ user: 'ravi' });
  try {
    const order = acceptedBreakdown(tenant.organisation(), 'execution');
    setApprovalFlow(tenant.organisation(), 'none');
    await topButton(page, 'Work Orders').click();
    await startStage(page, 'execution', order);
    await fillClosingLists(page);
    await page.getByLabel('Technician Remarks *', { exact: true }).fill('Seal replaced');
    await sign(page, 'Technician Signature');
    await topButton(page, 'Next').click();
    // Remembers how many list requests came before the upload. With 3 earlier ones, slice(3) below
    // keeps just those that the upload causes.
    const earlier = tenant.asked('EXECUDETAILSALL').length;
    await topButton(page, 'Upload').click();
    await page.getByRole('dialog', { name: 'Execution Upload' }).waitFor();
    // Nothing signals that no more pages will follow, so the list gets two seconds to ask for
    // them.
    await page.waitForTimeout(2000);
    const pages = tenant.asked('EXECUDETAILSALL').map(({ PageIndex_int }) => PageIndex_int);
    // The reload under the dialog asks for the first page and then stops.
    assert.deepEqual(pages.slice(earlier), [1]);
  } finally {
    await close();
  }
});

test('a list shows new work at its top, and keeps its place further down when it reloads or a screen above it closes', async () => {
  const { page, tenant, close } = await openApp({ user: 'ravi' });
  const organisation = tenant.organisation();
  try {
    // Skips the first ten, so that the card lies well down the list and has to be scrolled to. It
    // needs an asset because the test opens the asset's history.
    const order = workOf(organisation, 1015, 'analysis', openSteps)
      .slice(10)
      .find(({ analysis, columns }) => analysis.step === 'accepted' && columns.AssetID)!;
    // Matches only the start of the name, so the same locator still finds the card after its state
    // has changed.
    const card = topButton(page, new RegExp(`^Work order ${order.columns.ComplaintNo}`));
    const place = async () => (await card.boundingBox())?.y;
    await topButton(page, 'Work Orders').click();
    await topButton(page, /^Breakdown .*, Analyse/).click();
    const first = page.getByRole('button', { name: /^Work order/ }).first();
    await first.hover();
    const { y: top } = (await first.boundingBox()) ?? assert.fail();

    // Pull to refresh.
    const [added] = reportBreakdowns(organisation, 1015, 1);
    // The mouse still rests on the first card from the hover, so the pull starts there.
    await page.mouse.down();
    await page.mouse.move(200, 800);
    await page.mouse.up();
    const newCard = topButton(page, new RegExp(`^Work order ${added!.columns.ComplaintNo}`));
    await newCard.waitFor();
    // The same height as the former first card: the new one is at the top, and the list has
    // settled back after the pull.
    assert.equal((await newCard.boundingBox())?.y, top);

    // The card is not in the document until its page has loaded, so the list is scrolled until it
    // turns up.
    while (!(await card.isVisible())) await page.mouse.wheel(0, 300);
    await card.scrollIntoViewIfNeeded();
    const before = await place();

    await card.click();
    await topButton(page, 'View Asset History').click();
    // Makes sure that the other screen really covered the list; otherwise the unchanged place
    // below would say nothing.
    await card.waitFor({ state: 'hidden' });
    await topButton(page, 'Back').click();
    await card.waitFor();
    assert.equal(await place(), before);

    // A colleague has closed it meanwhile, so the list reloads. There is new work above it, too.
    life.close(order, 'analysis');
    // The extra card pushes everything below it down. Keeping the old scroll offset would
    // therefore move the card, so the list has to make up for the added height.
    reportBreakdowns(organisation, 1015, 1);
    await card.click();
    await topButton(page, 'Scan & Start').click();
    await topButton(page, 'OK').click();
    // The new state in the name shows that the reloaded list has arrived. Measured earlier, the
    // place would still be that of the old list.
    await topButton(page, new RegExp(`^Work order ${order.columns.ComplaintNo}.*, Closed`)).waitFor();
    assert.equal(await place(), before);
  } finally {
    await close();
  }
});
