/*
 * Walks one audit through its whole life on the screens: created, taken on, put on standby,
 * resumed and uploaded, with the walk repeated for the connections that `testOnEveryConnection`
 * provides. After the main stages it compares what the test tenant has stored with what was
 * entered. On the way it presses buttons too early on purpose, to see that the app refuses with
 * the right message. The steps build on each other, so none can be moved or left out alone.
 */
import { audits, type Audit } from '@tenant/modules/auditing/data';
import { auditorRecords } from '@tenant/modules/auditing/work';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { pressHeaderBack } from '@test/controls';
import { afterBackgroundSaves, enter, tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import * as creation from '@test/roads/auditCreation';
import * as work from '@test/roads/auditWork';
import { rate, uploadUntilAlert } from '@test/roads/scheduled';
import { sign } from '@test/roads/sign';
import { act, screen } from '@testing-library/react-native';

import { formatDateTime } from '@/shell/service/dates';
import { resetUserState } from '@/shell/store/logout';

const tenant = useTenant();

/**
 * Presses a button that should be refused and returns the messages shown. Waiting for idle first
 * lets a late message still be caught, and dismissing them clears the way for the next press.
 */
async function refusalOf(button: string) {
  await press(button);
  await untilIdle();
  return dismissMessages();
}

const entriesOf = ({ lines }: Audit) => lines.map(({ status, value, remarks }) => [status, value, remarks]);
/**
 * Owners are turned into numbers so that they compare equal to the ids whether they were sent as
 * text or not.
 */
const storedMedia = () => mediaOf(tenant.organisation()).map(({ form, code, owner }) => [form, code, Number(owner)]);

// Tomasz needs a picture of every check point, and the occupant's feedback.
testOnEveryConnection('an audit is created, taken on, put on standby, resumed after a restart and uploaded', tenant, async () => {
  await signIn(tenant, 'tomasz');
  const phone = await openPhone([{ name: 'home' }]);
  await creation.openAuditing();
  const auditsBefore = audits(tenant.organisation()).length;
  await creation.beginAudit();
  await creation.addCheckPoint('First aid kit is complete');
  await creation.submitAudit();
  await creation.finishCreation({ assignToMe: false });
  expect(audits(tenant.organisation())).toHaveLength(auditsBefore + 1);
  // The new audit sits at the index that equals the old length. The tenant updates this same
  // object later, so the checks below read its current state from it.
  const audit = audits(tenant.organisation())[auditsBefore]!;
  const names = audit.lines.map(({ name }) => name) as [string, string, string, string, string];

  // The audit was created without assigning it to the user, so it has to be taken before it can be
  // opened as the user's own.
  await creation.openAuditing();
  await creation.takeAudit(audit.number);
  await creation.openAuditing();
  await creation.openOwnAudit(audit.number);
  await press('Start & Scan');
  await work.enterBuildingCode('NBP-B');
  expect(await dismissMessages()).toEqual([expect.stringContaining('does not match')]);
  await work.enterBuildingCode('NBP-A');
  await work.untilAuditChecklist();

  // Next takes taps on an incomplete checklist only after the standby dialog.
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
  await press('Back to standby');
  await press('Cancel');
  await work.addCheckpointPicture(names[0], 'point0.jpeg');
  // The message counts from 1, so the second check point, `names[1]`, is number 2. It is the first
  // one without a picture, as `names[0]` has just been given one.
  expect(await refusalOf('Next')).toEqual([`Kindly add Image for  2.${names[1]} checkpoint`]);
  for (const [index, name] of names.slice(1).entries()) await work.addCheckpointPicture(name, `point${index + 1}.jpeg`);
  expect(await refusalOf('Next')).toEqual(['Check all the mandatory fields.']);

  await tap('switch', `Done: ${names[0]}`);
  await work.openCheckpoint(names[2]);
  enter('Enter the value', '4.5');
  enter('Enter the remarks', "Door 3 doesn't latch");
  await work.chooseStatus('NEEDS REPAIR');
  await press('Save');
  await work.standByAudit('late, no key!');
  // The standby goes on saving after its page has closed. Reading the tenant's data before that
  // ends would see only part of it.
  await afterBackgroundSaves();

  // Check points that were never switched to done are stored with status 2. The switch stores 1,
  // and the chosen NEEDS REPAIR stores 5.
  const notDone = [2, null, null];
  const entries = [[1, null, null], notDone, [5, '4.5', "Door 3 doesn't latch"], notDone, notDone];
  const pictures = audit.lines.map(({ id }) => [865, '23', id]);
  expect([audit.step, entriesOf(audit), storedMedia()]).toEqual(['standby', entries, pictures]);
  // The reason typed as 'late, no key!' arrives without its punctuation. The last request is read
  // because a bad connection may have caused several.
  expect(tenant.asked('RMBDMSTANDBY').at(-1)).toMatchObject({ p6: 'late no key' });
  // The record id is copied now, so that the check after the upload compares the closed audit with
  // its standby value and not with itself.
  const { recordId, saved } = audit;

  // Unmounting the app and resetting the user's state stand for a restart. What the checklist
  // shows next has to be loaded again.
  phone.unmount();
  act(resetUserState);
  await openPhone([{ name: 'home' }]);
  await creation.openAuditing();
  await creation.openOwnAudit(audit.number);
  await work.startAudit(audit);
  // Only the switched check point counts as done. The one that needs repair does not, so this is 1
  // of 5.
  expect(screen.getByText('Check Points status: 1/5')).toBeVisible();
  await work.openCheckpoint(names[2]);
  expect(screen.getByLabelText('Enter the remarks')).toHaveDisplayValue("Door 3 doesn't latch");
  expect(screen.getByRole('button', { name: /^Status.*NEEDS REPAIR/ })).toBeVisible();
  expect(screen.getByRole('button', { name: 'Checklist Image 1' })).toBeVisible();
  await pressHeaderBack();
  await tap('switch', `Done: ${names[4]}`);

  await work.goToAuditDetails();
  expect(await refusalOf('Next')).toEqual(['Auditor Remarks should not be empty']);
  enter('Auditor Remarks *', 'One door, to be repaired.');
  expect(await refusalOf('Next')).toEqual(['Auditor signature should not be empty']);
  await work.signAudit();
  await press('Next');
  await screen.findByRole('button', { name: 'Complete' });
  await afterBackgroundSaves();

  // Both values are wrong on purpose. Their refusals come last below, after those for the empty
  // fields and the signature.
  enter('Enter Occupant Email', 'farah@example');
  enter('Enter Occupant Mobile No.', '050123');
  // The order of the pairs is the order in which the page checks its fields. Each press must give
  // exactly one message, and each correction uncovers the next.
  for (const [refusal, correct] of [
    ['Occupant Name Should not be Empty !', () => enter('Enter Occupant Name *', 'Farah Haddad')],
    ['Occupant Remarks Should not be Empty !', () => enter('Occupant Remarks *', 'Thank you')],
    ['Occupant Signature should not be empty !', () => sign('Occupant Signature *')],
    ['Please enter a valid email address !', () => enter('Enter Occupant Email', 'farah@example.com')],
    ['Please enter the Valid Mobile No.', () => enter('Enter Occupant Mobile No.', '0501234567')],
  ] as const) {
    expect(await refusalOf('Complete')).toEqual([refusal]);
    await correct();
  }
  await rate(8);
  await work.completeFeedback();

  await screen.findByText('1. 2/5 CheckPoints Done');
  // Taken just before the upload, to tell an end time made by the upload from the one saved at
  // standby.
  const firstTap = formatDateTime();
  await uploadUntilAlert();

  // Everything is stored by the time the success alert shows. A second occupant record would be a bad request.
  expect(audit).toMatchObject({
    step: 'closed',
    recordId,
    saved: { remarks: 'One door to be repaired' },
    occupant: { name: 'Farah Haddad', email: 'farah@example.com', mobile: '0501234567', remarks: 'Thank you', rating: 8 },
  });
  // Only the fifth check point was changed after the restart. The other four must come through the
  // resume and the upload unchanged.
  expect(entriesOf(audit)).toEqual([...entries.slice(0, 4), [1, null, null]]);
  // Both lists are sorted because the order in which media arrive doesn't matter. The match is
  // exact, so a picture uploaded a second time after the restart would fail it.
  expect(storedMedia().map(String).sort()).toEqual([...pictures, [889, '24', recordId], [1908, '39', recordId]].map(String).sort());
  const record = auditorRecords(tenant.organisation()).get(audit.id);
  // The start is still the one saved at standby, while the end is new. The times are compared as
  // text, which works because their format sorts by time.
  expect([record?.p3, String(record?.p4) >= firstTap]).toEqual([saved.start, true]);
  await press('OK');
  expect(work.isHome()).toBeTruthy();
});
