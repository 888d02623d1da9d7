/*
 * Checks that the heap stays level while a technician closes work orders. One page takes twenty
 * breakdown orders from start to upload without a reload, and the heap is read after each. Growth
 * is judged from the second order to the last, so what the first one loads and keeps doesn't
 * count.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { acceptedBreakdown, fillClosingLists, startStage } from '../e2e/breakdownSteps';
import { openApp } from '../e2e/browser';
import { addPhoto, phonePhoto, sign, topButton } from '../e2e/steps';
import { setApprovalFlow } from '../tenant/modules/approval';
import { heapSize } from './figures';

test('memory over twenty work orders in a row', async (t) => {
  // Machine code from the JIT counts as heap and grows by about 1.5 MB while the app warms up, which would hide a leak.
  const args = ['--js-flags=--no-opt --no-maglev --no-sparkplug'];
  const { page, context, tenant, close } = await openApp({ user: 'ravi', args });
  const organisation = tenant.organisation();
  // Without an approval flow, the upload closes the order directly, which the assertion on its
  // step relies on.
  setApprovalFlow(organisation, 'none');
  const devtools = await context.newCDPSession(page);
  const orders = Array.from({ length: 20 }, () => acceptedBreakdown(organisation, 'execution'));
  const heap: number[] = [];
  try {
    const photo = await phonePhoto(page);
    await topButton(page, 'Work Orders').click();
    for (const order of orders) {
      await startStage(page, 'execution', order);
      await fillClosingLists(page);
      await page.getByLabel('Technician Remarks *', { exact: true }).fill('Seal replaced');
      await sign(page, 'Technician Signature');
      await addPhoto(page, 'Take After Picture', 'Execution After Images 1', photo);
      await topButton(page, 'Next').click();
      await topButton(page, 'Upload').click();
      await page.getByRole('dialog', { name: 'Execution Upload' }).getByRole('button').click();
      await page.getByRole('heading', { name: /^Work Orders/ }).waitFor();
      // Checks the tenant's own record, so that an upload that didn't arrive can't pass as a good
      // figure.
      assert.equal(order.execution?.step, 'closed');
      heap.push(await heapSize(devtools));
    }
    // A missing reading becomes NaN, and a comparison with NaN is false, so the test fails.
    const [second = NaN, last = NaN] = [heap[1], heap.at(-1)];
    t.diagnostic(`${second.toFixed(1)} MB after the second work order, ${last.toFixed(1)} MB after the twentieth`);
    t.diagnostic(`after each: ${heap.map((size) => size.toFixed(1)).join(' ')}`);
    // From 40 MB after the second order, up to 44 MB passes.
    assert.ok(last <= second * 1.1, 'Memory grew by more than 10 %');
  } finally {
    await close();
  }
});
