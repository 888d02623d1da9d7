/*
 * Prepares breakdowns for the browser tests and performs the steps they share. `acceptedBreakdown`
 * changes the tenant's data directly and must run before `startStage`, which finds that order by
 * its number in the app. `fillClosingLists` then works on the execution page opened this way.
 */
import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

import type { Slots } from '../tenant/module';
import { isFinishedElsewhere, isTakenElsewhere } from '../tenant/modules/breakdown/assignment';
import { reportBreakdowns, type Stage, type WorkOrder } from '../tenant/modules/breakdown/data';
import type { Organisation } from '../tenant/organisation';
import { pick, topButton } from './steps';

/** A new breakdown without an asset, accepted by Ravi and ready to start in the given stage. */
export function acceptedBreakdown(organisation: Organisation, stage: Stage, columns: Slots = {}): WorkOrder {
  const isOrdinary = (order: WorkOrder) => !order.columns.AssetID && !isTakenElsewhere(order) && !isFinishedElsewhere(order);
  // Several orders are reported because some have an asset or are taken or finished elsewhere; the
  // first ordinary one is used.
  const order = reportBreakdowns(organisation, 1015, 9).find(isOrdinary) ?? assert.fail('No ordinary breakdown');
  // The caller's columns come last and win, so `{ OccupantDetails: true }` replaces the default
  // `false`.
  Object.assign(order.columns, { MediaOption: 'Both', OccupantDetails: false }, columns);
  order.analysis.step = stage === 'analysis' ? 'accepted' : 'closed';
  // Execution gets its own copy of the analysis, so its step can change while the analysis remains
  // closed.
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
  // This button marks the stage's page as ready for the next step.
  await topButton(page, 'Take Before Picture').waitFor();
}

export async function fillClosingLists(page: Page): Promise<void> {
  await pick(page, 'Action Code', 'Replaced');
  await pick(page, 'Carried Out', 'Cleaned and flushed');
  await pick(page, 'Condition On Leaving', 'Working normally');
}
