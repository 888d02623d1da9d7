/*
 * Plays a whole day for two users on one tenant, then searches every kind of record for words that
 * belong to another job. The steps enter text marked with the job's name, and jobsIn reports which
 * jobs' marks a value contains. Jobs with occupant details are followed by jobs without them, and
 * one preventive order is interrupted and resumed late, so that leftovers would have a place to
 * appear. Between steps the displayed counts are checked for the current user. The user is changed
 * near the end, after which the store and the screen must hold nothing of the first one.
 */
import '@test/roads/media';
import { acknowledgements } from '@tenant/modules/acknowledgement/signing';
import { assignments } from '@tenant/modules/assistedEmployees';
import { audits } from '@tenant/modules/auditing/data';
import { auditorRecords } from '@tenant/modules/auditing/work';
import { findWorkOrder } from '@tenant/modules/breakdown/data';
import { ticketsOf } from '@tenant/modules/complaints/tickets';
import { inspectionsOf } from '@tenant/modules/inspection/data';
import { mediaOf } from '@tenant/modules/media';
import { plannedOrders, type PlannedOrder } from '@tenant/modules/scheduled/data';
import { workRecords } from '@tenant/modules/scheduled/workRecords';
import { expectAllCounts, expectDashboardCounts, expectHomeCounts } from '@test/day/counts';
import { entry, jobsIn, occupantOf, type Job } from '@test/day/entries';
import * as day from '@test/day/steps';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { todaysOrders } from '@test/roads/scheduled';
import { screen } from '@testing-library/react-native';

import { getState } from '@/shell/store';

const tenant = useTenant();
/**
 * Employee ids are kept as text here, so an order's employeeId is converted before it is compared.
 */
const [ravi, meera] = ['1015', '1016'];

/**
 * What an order's saved fields look like when no occupant details were given: empty strings and
 * the text '0', whereas a rating that was given is a number, such as 7 for Lobby.
 */
const noOccupant = { occupantName: '', occupantEmail: '', occupantContact: '', occupantRemarks: '', rating: '0' };
/**
 * Pairs the order with its work record, so that one search covers both.
 */
const recordOf = (order: PlannedOrder) => [order, workRecords(tenant.organisation()).get(order.id)];

/** Every stored photo and signature as "form owner content". */
const storedMedia = () =>
  mediaOf(tenant.organisation())
    .map(({ form, owner, content }) => `${form} ${owner} ${atob(content.split(',')[1] ?? '')}`)
    .sort();
/**
 * Builds expected lines in the format of storedMedia, one for each content. For Lobby, 'before',
 * 'technician' and 'occupant' give three lines with form 914 and the same owner.
 */
const media = (form: number, owner: unknown, job: Job, ...contents: string[]) =>
  contents.map((what) => `${form} ${String(owner)} ${entry(job, what)}`);

test('a working day: no record holds anything of another work order or user, and the counts agree with the lists', async () => {
  const organisation = tenant.organisation();
  const [preventive] = todaysOrders(tenant, 'preventive') as [PlannedOrder];
  const [lobby, corridor] = todaysOrders(tenant, 'houseKeeping').filter((order) => order.asksOccupant) as [PlannedOrder, PlannedOrder];
  // The one order in this test that belongs to meera; it is carried out after the change of user.
  const evening = plannedOrders(organisation).find(({ plan, employeeId }) => plan === 'houseKeeping' && String(employeeId) === meera)!;
  const logSheet = inspectionsOf(organisation)[0]!;
  const audit = audits(organisation)[0]!;

  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await day.raiseAndTakeTicket();
  // The ticket exists only after the step above, and the breakdown is found through the ticket's
  // id, so neither can be looked up with the other records at the start.
  const ticket = ticketsOf(organisation)[0]!;
  const breakdown = findWorkOrder(organisation, ticket.id)!;
  // The tenant asks for the occupant's feedback on only some of its work orders.
  Object.assign(breakdown.columns, { OccupantDetails: true, MediaOption: 'Both' });

  await press('Work Orders');
  await day.analyse(breakdown);
  await expectDashboardCounts('Work Orders', ravi);
  await day.repair(breakdown);
  // Begun straight after a repair that had occupant details. The order stops at standby, and its
  // saved fields must still be blank.
  await day.beginPreventive(preventive);
  expect(preventive).toMatchObject({ step: 'standby', saved: noOccupant });
  await expectDashboardCounts('Work Orders', ravi);
  await day.goHome();
  await expectHomeCounts(ravi);

  await press('House Keeping Maintenance');
  await day.keepHouse('Lobby', lobby, 7);
  // Follows Lobby, which was rated 7, but passes no rating. The final checks expect none of
  // Lobby's occupant details here.
  await day.keepHouse('Corridor', corridor);
  await expectDashboardCounts('House Keeping Maintenance', ravi);
  await day.goHome();

  await press('View More');
  await press('Inspection');
  await day.readMeters(logSheet.number, 'NBP-CH-001');
  await day.goHome();
  await day.carryOutAudit(audit);

  await press('Work Orders');
  // Resumed after house keeping, meter and audit work has passed through the same session, so its
  // stored state has to survive all of them unmixed.
  await day.resumePreventive(preventive);
  await day.goHome();

  await press('Customer Acknowledge');
  // Acknowledges the breakdown repaired earlier. Its signature is stored under the repair's record
  // id, so the repair has to come first.
  await day.acknowledge(breakdown);
  await day.goHome();
  await expectAllCounts(ravi);

  await day.changeUser('meera');
  // Checked before meera does any work: no job's words may remain in the store. The text query
  // after it includes hidden elements, so screens that are mounted but out of sight count as well.
  expect(jobsIn(getState())).toEqual([]);
  expect(screen.queryAllByText(/RAVI|Job /, { includeHiddenElements: true })).toHaveLength(0);
  await expectAllCounts(meera);
  await press('House Keeping Maintenance');
  await day.keepHouse('Evening', evening);

  const acknowledgement = acknowledgements(organisation).get(`CCM ${breakdown.id}`);
  // Typing this as a Record over Job makes the compiler demand an entry for each job, so a new job
  // can't be left out of the search.
  const records: Record<Job, unknown> = {
    Ticket: ticket,
    Analysis: breakdown.analysis,
    Repair: breakdown.execution,
    Preventive: recordOf(preventive),
    Lobby: recordOf(lobby),
    Corridor: recordOf(corridor),
    Meter: logSheet,
    Audit: [audit, auditorRecords(organisation).get(audit.id)],
    Customer: acknowledgement,
    Evening: recordOf(evening),
  };
  // Fails in both directions: when a record holds another job's words, and when it lacks its own.
  for (const [job, record] of Object.entries(records)) expect(jobsIn(record)).toEqual([job]);

  // Ratings and phone numbers carry no job's word, and what was left out must have stayed empty.
  const [repairs, lobbys] = [occupantOf('Repair'), occupantOf('Lobby')];
  // The analysis step gave no occupant feedback, so its rating stays '0' and its remarks stay
  // null, although the repair of the same breakdown is rated 9.
  expect(breakdown.analysis).toMatchObject({ step: 'closed', record: { p16: '0', p17: null } });
  expect(breakdown.execution).toMatchObject({
    step: 'closed',
    record: { p18: repairs.remarks, p19: repairs.email, p20: repairs.mobile, p21: 9 },
  });
  // Only the occupant's name was given for this order; the other four fields must have kept their
  // blank values.
  expect(preventive).toMatchObject({ step: 'closed', saved: { ...noOccupant, occupantName: occupantOf('Preventive').name } });
  expect(lobby).toMatchObject({ step: 'closed', saved: { occupantName: lobbys.name, occupantContact: lobbys.mobile, rating: 7 } });
  for (const order of [corridor, evening]) expect(order).toMatchObject({ step: 'closed', saved: noOccupant });
  expect([logSheet.status, audit.step, audit.occupant]).toEqual(['CLOSED', 'closed', null]);
  expect(acknowledgement).toMatchObject({ rating: 6, contact: null });

  const ids = [breakdown, preventive, lobby, corridor, evening].map(({ id }) => String(id));
  const helpers = assignments(organisation).filter(({ workOrder }) => ids.includes(workOrder));
  // The array must match in length, so a helper saved against any of the other four orders fails
  // this too.
  expect(helpers).toMatchObject([{ workOrder: String(breakdown.id), stage: '2' }]);

  // Both sides are sorted because storage order doesn't matter, and compared in full, so an extra
  // photo fails as surely as a missing one. Repair and Customer both have an 'occupant' entry for
  // form 701 and the same owner; the job's mark in the content tells them apart.
  expect(storedMedia()).toEqual(
    [
      ...media(290, ticket.id, 'Ticket', 'photo.jpeg'),
      ...media(700, breakdown.analysis.recordId, 'Analysis', 'before', 'technician'),
      ...media(701, breakdown.execution?.recordId, 'Repair', 'after', 'technician', 'occupant'),
      ...media(784, preventive.recordId, 'Preventive', 'before', 'after', 'technician'),
      ...media(914, lobby.recordId, 'Lobby', 'before', 'technician', 'occupant'),
      ...media(914, corridor.recordId, 'Corridor', 'technician'),
      ...media(1020, logSheet.ownerId, 'Meter', 'arrival', 'before', 'technician'),
      ...media(889, audit.recordId, 'Audit', 'auditor'),
      ...media(701, breakdown.execution?.recordId, 'Customer', 'occupant'),
      ...media(914, evening.recordId, 'Evening', 'technician'),
    ].sort(),
  );
}, 300_000);
