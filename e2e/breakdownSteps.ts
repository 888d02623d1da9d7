import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { Slots } from '../tenant/module';
import { isFinishedElsewhere, isTakenElsewhere } from '../tenant/modules/breakdown/assignment';
import { reportBreakdowns, type Stage, type WorkOrder } from '../tenant/modules/breakdown/data';
import type { Organisation } from '../tenant/organisation';

/** The button on the top screen: covered screens stay in the document. */
export const topButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

/** A new breakdown without an asset, accepted by Ravi and ready to start in the given stage. */
export function acceptedBreakdown(organisation: Organisation, stage: Stage, columns: Slots = {}): WorkOrder {
  const isOrdinary = (order: WorkOrder) => !order.columns.AssetID && !isTakenElsewhere(order) && !isFinishedElsewhere(order);
  const order = reportBreakdowns(organisation, 1015, 9).find(isOrdinary) ?? assert.fail('No ordinary breakdown');
  Object.assign(order.columns, { MediaOption: 'Both', OccupantDetails: false }, columns);
  order.analysis.step = stage === 'analysis' ? 'accepted' : 'closed';
  if (stage === 'execution') order.execution = { ...order.analysis, step: 'accepted' };
  return order;
}

/** From the dashboard to the first page of a stage. */
export async function startStage(page: Page, stage: Stage, { columns }: WorkOrder): Promise<void> {
  await topButton(page, stage === 'analysis' ? /^Breakdown .*, Analyse/ : /^Breakdown .*, Execution/).click();
  await topButton(page, 'Search').click();
  await page.getByPlaceholder('Search Here...').fill(String(columns.ComplaintNo));
  await topButton(page, new RegExp(`^Work order ${columns.ComplaintNo}`)).click();
  await topButton(page, 'Start').click();
  await topButton(page, 'Take Before Picture').waitFor();
}

export async function pick(page: Page, label: string, name: string): Promise<void> {
  await topButton(page, new RegExp(`^${label}`)).click();
  await page.getByRole('option', { name }).click();
}

/** Draws on a signature pad, and resolves with the pad's width. */
export async function sign(page: Page, title: string): Promise<number> {
  const pad = page.getByRole('img', { name: title });
  await pad.scrollIntoViewIfNeeded();
  const { x, y, width } = (await pad.boundingBox()) ?? assert.fail('No signature pad');
  await page.mouse.move(x + 40, y + 70);
  await page.mouse.down();
  await page.mouse.move(x + 90, y + 25, { steps: 5 });
  await page.mouse.move(x + 200, y + 80, { steps: 5 });
  await page.mouse.up();
  return width;
}

/** A JPEG of the size that phones take, drawn by the page itself. */
export async function phonePhoto(page: Page): Promise<Buffer> {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    const pen = canvas.getContext('2d');
    for (let row = 0; pen && row < 3000; row += 20) {
      pen.fillStyle = `hsl(${row % 360} 70% 50%)`;
      pen.fillRect(0, row, 4000, 20);
    }
    return canvas.toDataURL('image/jpeg');
  });
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}

/** Adds a photo from the gallery, and waits until the tenant has it. `tile` is the name of its square. */
export async function addPhoto(page: Page, list: string, tile: string, buffer: Buffer): Promise<void> {
  await topButton(page, list).click();
  const chooser = page.waitForEvent('filechooser');
  await topButton(page, 'Choose from Gallery').click();
  await (await chooser).setFiles({ name: 'pump.jpg', mimeType: 'image/jpeg', buffer });
  await topButton(page, `Remove ${tile}`).waitFor();
}
