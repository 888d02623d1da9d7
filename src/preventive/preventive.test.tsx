/*
 * Drives the preventive pages from the day's list to the upload and then compares what the tenant
 * has stored. The helpers at the top open the list, collect messages and bring a work order to its
 * summary page. The first tests run on every kind of connection; the later ones set one particular
 * fault or hold one answer back to fix the order of events.
 */
import { mediaOf } from '@tenant/modules/media';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { siteReports } from '@tenant/modules/scheduled/siteStatus';
import { workRecords } from '@tenant/modules/scheduled/workRecords';
import { siteSettings } from '@tenant/modules/siteSettings';
import { dismissMessages, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { enter } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import { addPhoto, addVideo } from '@test/roads/media';
import * as road from '@test/roads/scheduled';
import { sign } from '@test/roads/sign';
import { backToFirstPage } from '@test/roads/workOrders';
import { fireEvent, screen } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';
import { isCurrentRoute } from '@/shell/navigation';

const tenant = useTenant();

async function openList() {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.openDashboard('preventive');
  await road.openTodaysList('preventive');
  // The second one has no occupant page.
  return road.todaysOrders(tenant, 'preventive') as [PlannedOrder, PlannedOrder];
}

const heading = (name: string) => screen.findByRole('heading', { name });
/**
 * Presses a button, waits until nothing is pending, then closes and returns the messages shown. An
 * empty array therefore means that the press raised none.
 */
const messagesOf = async (button: string) => {
  await press(button);
  await untilIdle();
  return dismissMessages();
};
/**
 * Media are matched by form and owner. The owner is the work order's id for form 468 but the
 * technician record's id for form 784, so callers must pass the right one.
 */
const storedMedia = (owner: unknown, form: number) =>
  mediaOf(tenant.organisation())
    .filter((medium) => medium.form === form && medium.owner === String(owner))
    .map(({ kind, code }) => `${kind} ${code}`)
    .sort();

/**
 * Stops just before the upload, so that each test can set its fault first.
 */
async function toSummary(order: PlannedOrder) {
  await road.startScheduled(order);
  await road.setAllDone();
  await road.goToDetails();
  await addEmployees('SUNITA RAO');
  await road.signOff('Done');
  await road.leaveDetails();
}

testOnEveryConnection('site status, declaration, video, asset condition and watchman reach the tenant', tenant, async () => {
  const [, order] = await openList();
  await road.startFromList(order);
  // The first press has to be refused, as no site status is chosen yet.
  expect(await messagesOf('Next')).toEqual(['Kindly Select Site Status']);
  await addPhoto('Click to add arrived on site picture (0/5)', 'Attachments :- 1');
  await road.chooseSiteStatus('Escort required');
  await messagesOf('Next');
  await heading('Self Declaration');
  await road.declare(/isolated/);
  // One declaration is not enough: the protective equipment one is still missing, and the message
  // names it.
  expect(await messagesOf('Scan & Start')).toEqual(['Enable I am wearing the required protective equipment']);
  await road.declare(/protective equipment/);
  await messagesOf('Scan & Start');
  await road.enterAssetCode(order);
  await road.untilChecklist();
  await road.setAllDone();
  await road.goToDetails();

  expect(screen.getByRole('button', { name: 'Corrective Action' })).toBeVisible();
  await addVideo();
  await press('Asset Condition');
  fireEvent.press(await screen.findByRole('option', { name: 'Poor' }));
  await press('Menu');
  await press('Watch Man Signature');
  await sign('Watch Man Signature');
  await messagesOf('save');
  await press('Close');
  await road.signOff('Seal replaced');
  await road.leaveDetails();
  await road.uploadUntilAlert();

  // The two statements that were declared are stored as 1, the two left alone as 0.
  expect(siteReports(tenant.organisation()).get(order.id)).toEqual({ statusId: 3, declared: { 11: 1, 12: 1, 13: 0, 14: 0 } });
  expect(storedMedia(order.id, 468)).toEqual(['image 40']);
  // Code 11 is the technician's signature and 26 the watchman's. The video is stored without a
  // code.
  expect(storedMedia(order.recordId, 784)).toEqual(['sign 11', 'sign 26', 'video null']);
  // The asset condition is sent in p16 only in the save phase; during a standby that slot is null.
  expect(workRecords(tenant.organisation()).get(order.id)).toMatchObject({ p2: '1', p6: 'Seal replaced', p16: 3 });
  // This work order has no occupant page, so no occupant details may be sent.
  expect(tenant.asked('PPMCreationOccupantDetails_Save/')).toEqual([]);
});

testOnEveryConnection('a defect closes the work order, and the next one needs its own signature', tenant, async () => {
  const [order, next] = await openList();
  const openDefect = async () => {
    await press('Menu');
    await press('Defect');
    await press('Yes');
    await screen.findByRole('button', { name: 'Upload' });
  };
  await road.startScheduled(order);
  await openDefect();
  expect(await messagesOf('Upload')).toEqual(['Technician Remarks should not be empty']);
  await road.signOff('Shaft cracked, unit stopped');
  // An upload may fail on a bad connection, so the button is pressed again until the success
  // message appears.
  await retryUntil(
    () => press('Upload'),
    () => screen.queryByText('Defect Successfully'),
  );

  expect(order.step).toBe('closed');
  // A defect is the same record with p2 '2' in place of '1'. The comma typed in the remarks is
  // gone because cleanText removes it.
  expect(workRecords(tenant.organisation()).get(order.id)).toMatchObject({ p2: '2', p6: 'Shaft cracked unit stopped' });
  expect(storedMedia(order.recordId, 784)).toEqual(['sign 11']);
  expect(siteReports(tenant.organisation()).get(order.id)?.statusId).toBe(3);
  expect(tenant.asked('FP784S2/')).toEqual([]);
  await press('OK');
  await heading('Preventive Maintenance');

  await road.startScheduled(next);
  await openDefect();
  // Remarks are filled in so that the signature is the only thing left to refuse. The one drawn
  // for the first work order must not count for this one.
  enter('Technician Remarks *', 'Also broken');
  expect(await messagesOf('Upload')).toEqual(['Technician signature should not be empty']);
});

test('a defect does not replace the record of an upload that was stored without an answer', async () => {
  const [, order] = await openList();
  await toSummary(order);
  // The tenant stores the record but the phone gets no answer, so the phone can't know whether the
  // upload succeeded.
  tenant.faults.set('FP784S1/', 'answerDropped');
  expect(await messagesOf('Upload')).toEqual([noAnswer]);
  tenant.faults.clear();
  await backToFirstPage();
  await press('Menu');
  await press('Defect');
  await press('Yes');
  expect(await messagesOf('Upload')).toEqual(['This workorder is already saved. Go on to Upload to finish it.']);
  // Had the defect been sent over the stored record, p2 would now be '2'.
  expect(workRecords(tenant.organisation()).get(order.id)).toMatchObject({ p2: '1' });
});

test('a press before the site settings have arrived locks the site status and does not skip the declaration', async () => {
  const [order] = await openList();
  // Holds the site settings back until release is called, so the press below happens before they
  // are known.
  const release = tenant.hold('STATUSSETTINGID');
  await road.startFromList(order);
  await road.chooseSiteStatus();
  await press('Scan & Start');
  // The choice is frozen while the press waits, so the status can't change between the press and
  // its effect.
  expect(screen.getByRole('button', { name: /^Select Site Status/ })).toBeDisabled();
  release();
  await heading('Self Declaration');
});

test('a site status page that was left while it waited does not start the next work order', async () => {
  // With the self declaration switched off, nothing would stand between a late answer and the
  // start of work, so a wrong start would show as a change of page.
  siteSettings(tenant.organisation()).SelfdeclarationPPm = 0;
  const [first, second] = await openList();
  const release = tenant.hold('STATUSSETTINGID');
  await road.startFromList(first);
  await road.chooseSiteStatus();
  await press('Scan & Start');
  await press('Back');
  await road.startFromList(second);
  // The answer the first page was waiting for arrives while the second work order's page is open.
  release();
  await untilIdle();
  expect(isCurrentRoute('PPMSiteStatus')).toBe(true);
});

test('declarations that could not be loaded are not taken for an empty list', async () => {
  const [order] = await openList();
  // The request for the declarations gets no answer at all. Treating that as an empty list would
  // let work start with nothing declared.
  tenant.faults.set('STATUSAVAILDROPID', 'silent');
  await road.startFromList(order);
  await road.chooseSiteStatus();
  await press('Next');
  expect(await messagesOf('Scan & Start')).toEqual([noAnswer]);
  tenant.faults.clear();
  // The same button loads the list again, and the required declaration is now asked for.
  expect(await messagesOf('Scan & Start')).toEqual(['Enable I am wearing the required protective equipment']);
});

test('a work order that was closed elsewhere is not saved, and can be left', async () => {
  const [, order] = await openList();
  await toSummary(order);
  // Closes the work order on the tenant's side alone; the phone still takes it for open.
  order.step = 'closed';
  expect(await messagesOf('Upload')).toEqual(['Something went wrong try again']);
  await press('Leave');
  await heading('Work Orders - (OPEN)');
  // The record request FP784S1/ was not sent at all, while FP473S19/ was asked once.
  expect([tenant.asked('FP784S1/').length, tenant.asked('FP473S19/').length]).toEqual([0, 1]);
});

test('remarks changed after an unanswered upload that was stored are reported as not saved', async () => {
  const [, order] = await openList();
  await toSummary(order);
  tenant.faults.set('FP784S1/', 'answerDropped');
  expect(await messagesOf('Upload')).toEqual([noAnswer]);
  tenant.faults.clear();
  await press('Back');
  // The stored record holds 'Done', so these new remarks differ from what the tenant already has.
  enter('Technician Remarks *', 'Done twice');
  await road.leaveDetails();
  await press('Upload');
  await screen.findByText('Changes not saved');
  // The first remarks stay stored, and the message tells the user so instead of reporting success.
  expect(order.saved.remarks).toBe('Done');
});
