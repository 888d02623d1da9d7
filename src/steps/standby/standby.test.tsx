/*
 * Plays standbys through the app's screens against a simulated tenant, then compares what the
 * tenant stored with what the app still counts as unsent. A fault makes matching requests go
 * unanswered or be refused until it is deleted or cleared, so the tests set and lift faults
 * between steps. The helpers run in order: start and answer a work order, leave a photo unsent,
 * then attempt the standby, whose outcome the calling test handles.
 */
import type { Audit } from '@tenant/modules/auditing/data';
import { mediaOf } from '@tenant/modules/media';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { siteReports } from '@tenant/modules/scheduled/siteStatus';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { afterBackgroundSaves, button, enter } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { setAllCheckpoints } from '@test/roads/auditWork';
import { pickPhoto } from '@test/roads/media';
import * as road from '@test/roads/scheduled';
import { standByOnce, startWorkOrder } from '@test/roads/workOrders';
import { act, screen } from '@testing-library/react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';

const tenant = useTenant();
/**
 * The content is a data URL, so the part after the comma is decoded. A photo picked as `belt.jpeg`
 * decodes to that same text, which lets the tests compare names.
 */
const storedPhotos = () => mediaOf(tenant.organisation()).map(({ content }) => atob(content.split(',')[1] ?? ''));

async function startPreventive() {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.openDashboard('preventive');
  await road.openTodaysList('preventive');
  const [order] = road.todaysOrders(tenant, 'preventive') as [PlannedOrder];
  await road.startScheduled(order);
  await road.setAllDone();
  return order;
}

/**
 * The fault is lifted after the background save has run into it. The photo stays unsent although
 * the service would now accept it, so a later standby has to send it.
 */
async function addUnsentPhoto() {
  tenant.faults.set('FP10S1/', 'silent');
  await pickPhoto('Take Before Picture', 'belt.jpeg');
  await afterBackgroundSaves();
  tenant.faults.delete('FP10S1/');
}

/**
 * Does not wait for a result, because Ok may lead to a question about refused entries or to a
 * plain failure.
 */
async function tryStandby() {
  await press('Back to standby');
  enter('Standby Remarks', 'No access');
  await press('Ok');
}

test('a site status that the service keeps refusing does not block the standby, and everything else is saved', async () => {
  tenant.faults.set('FP1933S1/', { refuse: 'Site reports are locked' });
  const order = await startPreventive();
  await addUnsentPhoto();

  await tryStandby();
  await screen.findByText(/ Site status: Site reports are locked /);
  await press('Stay');
  await untilIdle();
  expect([order.step, isCurrentRoute('PpmAnalysis')]).toEqual(['working', true]);

  await tryStandby();
  await press('Stand By');
  await screen.findByRole('heading', { name: 'Work Orders - (OPEN)' });
  expect([order.step, storedPhotos()]).toEqual(['standby', ['belt.jpeg']]);
  // Saved lines have status 1, so the empty list means that the refused site status held none of
  // them back.
  expect(linesOf(order).filter(({ status }) => Number(status) !== 1)).toEqual([]);
  // The logout warns of the site status.
  expect([siteReports(tenant.organisation()).size, hasUnsentWork()]).toEqual([0, true]);
});

test.each([
  ['preventive', 'FP470S1/'],
  ['houseKeeping', 'FP522S1/'],
  ['serviceBased', 'FP495S1/'],
  ['audit', 'FP865S1/'],
] as const)('%s: a standby goes on without refused checklist lines, which come back with the work order', async (name, path) => {
  const { stored, start } = await startWorkOrder(tenant, name);
  const lines = name === 'audit' ? (stored as Audit).lines : linesOf(stored as PlannedOrder);
  await (name === 'audit' ? setAllCheckpoints() : road.setAllDone());
  tenant.faults.set(path, { refuse: 'Lines are locked' });
  expect(await standByOnce()).toEqual(['Lines are locked']);
  await tryStandby();
  await press('Stand By');
  await untilIdle();
  // The lines are sent once by `standByOnce` and once by `tryStandby`, which makes 2. Going on
  // with Stand By must not send them a third time.
  expect([button('Back to standby'), stored.step, tenant.asked(path).length]).toEqual([null, 'standby', 2]);

  tenant.faults.clear();
  await dismissMessages();
  act(() => openRoute('home'));
  // The test enters no answers after this, so the lines reach status 1 only if the app kept the
  // refused ones.
  await start();
  await standByOnce();
  expect([stored.step, lines.filter(({ status }) => Number(status) !== 1), hasUnsentWork()]).toEqual(['standby', [], false]);
});

test('offline the page can be left after a failed standby, and an unsent photo is sent when the work goes on', async () => {
  const order = await startPreventive();
  await addUnsentPhoto();
  await press('Back to standby');
  // The dialog offers this exit if `work.hasFailed` was set when it opened. An unsent photo alone
  // does not set it.
  expect(screen.queryByText('Leave without standby')).toBeNull();
  await press('Cancel');

  tenant.faults.set('*', 'silent');
  await tryStandby();
  await screen.findByText(noAnswer);
  await dismissMessages();
  await press('Back to standby');
  await press('Leave without standby');
  // Stay answers the confirmation but leaves the standby dialog open, so the exit can be pressed
  // again.
  await press('Stay');
  expect(isCurrentRoute('PpmAnalysis')).toBe(true);
  await press('Leave without standby');
  await press('Leave');
  await untilIdle();
  expect([isCurrentRoute('Registorcomplaintstatus'), order.step, await dismissMessages()]).toEqual([true, 'working', []]);

  tenant.faults.clear();
  await road.openTodaysList('preventive');
  await road.startScheduled(order);
  await screen.findByRole('button', { name: 'PPM Before Images 1 is not saved. Try again' });
  await road.standBy('No access');
  expect([order.step, storedPhotos(), hasUnsentWork()]).toEqual(['standby', ['belt.jpeg'], false]);
});
