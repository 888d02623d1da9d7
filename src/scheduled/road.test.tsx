/*
 * Walks work orders of three scheduled modules through the app's own pages, from the dashboard to
 * the closed order, against a test tenant. The tests run once for each entry of `modules`, which
 * holds what differs between them. Entries are made on the screen, and the outcome is read both
 * there and from the tenant's orders, media, assignments and records. The first test interrupts a
 * visit with a standby, the second does two orders in a row. Steps build on each other: a later
 * check counts on what earlier pages have saved.
 */
import { assignments } from '@tenant/modules/assistedEmployees';
import { mediaOf } from '@tenant/modules/media';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { workRecords } from '@tenant/modules/scheduled/workRecords';
import { dismissMessages, testOnEveryConnection } from '@test/badConnection';
import { enter } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import { addPhoto } from '@test/roads/media';
import * as road from '@test/roads/scheduled';
import { sign } from '@test/roads/sign';
import { fireEvent, screen } from '@testing-library/react-native';

const tenant = useTenant();

const modules = [
  {
    plan: 'preventive',
    form: 784,
    album: 'PPM',
    codes: { before: '8', after: '9', technician: '11', occupant: '12' },
    summary: ['1. 1Before Picture(s) Added', '2. 1After Picture(s) Added', '4. 1 Assisted Employee Added'],
    // Only this form cleans the occupant's texts.
    occupant: { occupantName: 'Farah ONeil', occupantRemarks: 'Quick thanks' },
    employeeSaves: 'FP473S19/',
  },
  {
    plan: 'houseKeeping',
    form: 914,
    album: 'SS',
    codes: { before: '13', after: '14', technician: '21', occupant: '22' },
    summary: ['1. (1) Before Picture(s) Added', '4. Technician Signature Added', '5. (1) Assisted Employee Added'],
    occupant: { occupantName: "Farah O'Neil", occupantRemarks: 'Quick, thanks!' },
    employeeSaves: 'FP524S1/',
  },
  {
    plan: 'serviceBased',
    form: 910,
    album: 'SB',
    codes: { before: '18', after: '19', technician: '16', occupant: '17' },
    summary: ['2. (1) After Picture(s) Added', '4. Technician Signature Added', '5. (1) Assisted Employee Added'],
    occupant: { occupantName: "Farah O'Neil", occupantRemarks: 'Quick, thanks!' },
    employeeSaves: 'FP497S1/',
  },
] as const;

/**
 * The codes stored for this order's record under one form. Nothing is merged, so a medium stored
 * twice gives its code twice. They are sorted as text, which puts "11" before "8"; expected codes
 * must be sorted the same way.
 */
const mediaCodes = (order: PlannedOrder, form: number) =>
  mediaOf(tenant.organisation())
    .filter((medium) => medium.form === form && medium.owner === String(order.recordId))
    .map(({ code }) => String(code))
    .sort();

/**
 * For a page that must not be left yet: gives back the messages shown and closes them, so that the
 * test can go on entering.
 */
const refusalOfNext = async () => {
  await press('Next');
  return dismissMessages();
};

describe.each(modules)('$plan', ({ plan, form, album, codes, summary, occupant, employeeSaves }) => {
  const openModule = async () => {
    await signIn(tenant, 'ravi');
    await openPhone([{ name: 'home' }]);
    await road.openDashboard(plan);
    await road.openTodaysList(plan);
    // The cast promises three orders for today. The second test uses the first and the third, and
    // the type checker won't notice if the plan has fewer.
    return road.todaysOrders(tenant, plan) as [PlannedOrder, PlannedOrder, PlannedOrder];
  };

  testOnEveryConnection('a work order is started, put on standby, resumed and uploaded', tenant, async (connection) => {
    // This is the tenant's live object, not a copy: the same constant is expected to be in
    // "standby" first and "closed" later.
    const [order] = await openModule();
    const lines = linesOf(order);
    const statuses = () => lines.map(({ status }) => Number(status));
    // The second line is answered "Not Done" (2), the others keep 1 from "Set All Done": three
    // lines give 1, 2, 1.
    const expectedStatuses = lines.map((_, index) => (index === 1 ? 2 : 1));

    await road.startScheduled(order);
    await addPhoto('Take Before Picture', `${album} Before Images 1`, 'before.jpeg');
    await road.setAllDone();
    // Has to come after "Set All Done", which answers all lines at once and would replace this
    // answer.
    await road.answerLine('Not Done', lines[1]!.name);
    await road.goToDetails();
    // Remarks are checked before the signature, so each refusal shows up only once the gap before
    // it is filled.
    expect(await refusalOfNext()).toEqual(['Technician Remarks should not be empty']);
    enter('Technician Remarks *', 'Half done, parts missing.');
    expect(await refusalOfNext()).toEqual(['Technician signature should not be empty']);
    await sign();
    // The header's arrow saves the drawing on its way back.
    fireEvent.press(screen.getAllByRole('button', { name: 'Back' })[0]!);
    await road.untilChecklist();
    await road.standBy('Waiting for parts');
    // The comma and the full stop that were typed are gone, because remarks are cleaned before
    // they are sent.
    expect(order).toMatchObject({ step: 'standby', saved: { remarks: 'Half done parts missing' } });
    expect(statuses()).toEqual(expectedStatuses);
    // A standby already stores the media: for preventive that is "11" and "8", the technician's
    // signature and the before photo.
    expect(mediaCodes(order, form)).toEqual([codes.before, codes.technician].sort());

    await road.openTodaysList(plan);
    await road.startScheduled(order);
    await screen.findByRole('button', { name: `Remove ${album} Before Images 1` });
    await road.goToDetails();
    // The text without its comma shows that the field was filled from what the service has stored,
    // not from what was typed.
    expect(screen.getByLabelText('Technician Remarks *')).toHaveDisplayValue('Half done parts missing');
    await screen.findByRole('button', { name: 'Remove Technician Signature' });
    await addPhoto('Take After Picture', `${album} After Images 1`, 'after.jpeg');
    await addEmployees('SUNITA RAO');
    enter('Technician Remarks *', 'Finished');
    // Nothing is signed on this visit; the signature of the first one has to be enough to leave
    // the page.
    await road.leaveDetails();

    enter('Enter Occupant Name', "Farah O'Neil");
    enter('Enter Occupant Email', 'farah@example');
    await press('Complete');
    expect(await dismissMessages()).toEqual(['Please enter a valid email address !']);
    enter('Enter Occupant Email', 'farah@example.com');
    enter('Enter Occupant Mobile No.', '0501234567');
    enter('Occupant Remarks', 'Quick, thanks!');
    await road.rate(4);
    await sign('Occupant Signature');
    await road.completeOccupantPage();

    // One line is "Not Done", so three lines would read "2/3". The match is partial because the
    // line begins with its position.
    await screen.findByText(`${lines.length - 1}/${lines.length} CheckPoints Done`, { exact: false });
    for (const line of summary) await screen.findByText(line);
    await road.uploadUntilAlert();

    // Everything is stored by the time the success alert shows, and the summary behind it still says so.
    for (const line of summary) expect(screen.getByText(line, { includeHiddenElements: true })).toBeTruthy();
    const contact = { occupantEmail: 'farah@example.com', occupantContact: '0501234567', rating: 4 };
    expect(order).toMatchObject({ step: 'closed', saved: { remarks: 'Finished', ...contact, ...occupant } });
    expect(statuses()).toEqual(expectedStatuses);
    // Each of the four codes exactly once: a photo from before the standby that was stored again
    // by the upload would appear twice.
    expect(mediaCodes(order, form)).toEqual(Object.values(codes).sort());
    // toMatchObject also compares the length of arrays, so a second assignment would fail.
    expect(assignments(tenant.organisation()).filter(({ workOrder }) => workOrder === String(order.id))).toMatchObject([
      { employeeId: 1101 },
    ]);
    // One added employee takes a single request in the service-based module and two in the others.
    // Lost answers can lead to repeats, so only the good connection has a fixed number.
    if (connection === 'good') expect(tenant.asked(employeeSaves)).toHaveLength(plan === 'serviceBased' ? 1 : 2);
    await road.confirmUpload();
  });

  test('a second work order shows and sends nothing of the first', async () => {
    const [first, , second] = await openModule();
    await road.startScheduled(first);
    await addPhoto('Take Before Picture', `${album} Before Images 1`);
    await road.setAllDone();
    await road.goToDetails();
    await addEmployees('SUNITA RAO');
    await road.signOff('First');
    await road.leaveDetails();
    enter('Enter Occupant Name', 'Farah');
    enter('Occupant Remarks', 'Good');
    await road.rate(5);
    await sign('Occupant Signature');
    await road.completeOccupantPage();
    await road.uploadUntilAlert();
    await road.confirmUpload();

    // The app isn't opened anew between the two orders, so whatever the first one left in memory
    // could still turn up in the second.
    await road.openTodaysList(plan);
    await road.startScheduled(second);
    expect(screen.queryByRole('button', { name: /Before Images/ })).toBeNull();
    await road.setAllDone();
    await road.goToDetails();
    expect(screen.queryByText('SUNITA')).toBeNull();
    // This refusal and the next show that neither the remarks nor the drawn flag of the first
    // order still count.
    expect(await refusalOfNext()).toEqual(['Technician Remarks should not be empty']);
    enter('Technician Remarks *', 'Second');
    expect(await refusalOfNext()).toEqual(['Technician signature should not be empty']);
    await sign();
    await road.leaveDetails();
    expect(screen.queryByRole('button', { name: 'Remove Occupant Signature' })).toBeNull();
    await road.completeOccupantPage();
    await road.uploadUntilAlert();

    expect(second.saved).toMatchObject({ remarks: 'Second', occupantName: '', occupantRemarks: '' });
    // An empty rating may be stored as 0 or as an empty text, depending on the form; Number makes
    // both 0.
    expect(Number(second.saved.rating)).toBe(0);
    expect(mediaCodes(second, form)).toEqual([codes.technician]);
    expect(assignments(tenant.organisation()).filter(({ workOrder }) => workOrder === String(second.id))).toEqual([]);
    // The second upload must not have overwritten the first order's record, whose remarks are in
    // p6.
    expect(workRecords(tenant.organisation()).get(first.id)).toMatchObject({ p6: 'First' });
  }, 120_000);
});
