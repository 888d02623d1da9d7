/*
 * Drives the assisted-employees card and its picker against a simulated tenant, in four work order
 * modes. openCard signs in, shows a page with the card and makes an open order the current work.
 * The tests then add, search and remove people through the screen, and compare the requests
 * received, the tenant's stored assignments and the store's own list. Faults are set per path and
 * must be in place before the press that sends the request. The picker closes without waiting for
 * its save, so the checks first wait for idle connections or an empty queue.
 */
import { assignments, assignmentSettings } from '@tenant/modules/assistedEmployees';
import { workOf } from '@tenant/modules/breakdown/data';
import { plannedOrders } from '@tenant/modules/scheduled/data';
import { refusal, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { button, tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { openWork, pendingSaves } from '@/capture/currentWork/work';
import { cdispatch, getState } from '@/shell/store';
import { Screen } from '@/shell/widgets/Screen';
import { AssistedEmployees } from '@/steps/employees/AssistedEmployees';
import { employeeForms, type EmployeeMode } from '@/steps/employees/employeeForms';
import { resendAssistedEmployees } from '@/steps/employees/resendAssistedEmployees';

import { Employeelist } from './Employeelist';

const tenant = useTenant();
const plans = { PPM: 'preventive', HouseKeeping: 'houseKeeping', ServiceBased: 'serviceBased' };

/**
 * A breakdown comes from the assigned execution work of the login ravi, a planned order from the
 * first open one whose plan fits the mode. Without a match, reading the id throws and the test
 * ends in its setup.
 */
function openOrderId(mode: EmployeeMode): number {
  const organisation = tenant.organisation();
  const employeeId = organisation.people.find(({ login }) => login === 'ravi')?.employeeId;
  if (mode === 'BDM') return workOf(organisation, employeeId, 'execution', ['assigned'])[0]!.id;
  return plannedOrders(organisation).find((order) => order.plan === plans[mode] && order.step === 'open')!.id;
}

/** A page with the assisted-employees card, for an open work order of the mode. */
async function openCard(mode: EmployeeMode) {
  const key = openOrderId(mode);
  const Host = () => (
    <Screen title="Details">
      <AssistedEmployees mode={mode} loadOnOpen={false} />
    </Screen>
  );
  await signIn(tenant);
  await openPhone(
    [{ name: 'PPMDetails' }],
    [
      { name: 'PPMDetails', getComponent: () => Host },
      { name: 'Employeelist', getComponent: () => Employeelist },
    ],
  );
  // The order must be selected under the mode's own key column and also opened as current work
  // with the same key: the store's row and the save queue have to mean the same order.
  act(() => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ [employeeForms[mode].keyColumn]: key }] });
    // Left behind by a breakdown: it must not turn the other modes into one.
    cdispatch({ type: 'ExecuText', payload: 'Execution' });
    openWork({ module: mode, key });
  });
  // Reads the tenant anew at each call, so it shows what is stored at that moment. The tenant
  // keeps the order's id as text, hence the String.
  const saved = () => assignments(tenant.organisation()).flatMap((one) => (one.workOrder === String(key) ? [one.employeeId] : []));
  return { key, saved };
}

/**
 * Drops the null slots, so that an expectation names just what a search fills in: { p1: null, p8:
 * false } becomes { p8: false }. The values 0, false and '' stay.
 */
const filled = (slots: object = {}) => Object.fromEntries(Object.entries(slots).filter(([, value]) => value !== null));
const time = expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
const user = expect.stringMatching(/^\d+$/);
/**
 * The order is looked up at run time, so its id can't be written into the table.
 */
const key = expect.any(Number);

// prettier-ignore
test.each([
  ['BDM', 'FP297S3/', 87, 'FP297S1/',
    { p10: '2', p21: key, p22: '1', p153: 1, p154: 1000, p155: 'EmployeeIDPK', p158: user, p159: user },
    { p10: '2', p21: key, p22: '1', p153: 1, p154: 1000, p155: 'CCMEmployeeID', p158: user, p159: user },
    ['0', '', false, null, null, '2', 0, 0, false, false, false, false, 0, false, null, '1101', key, '1', '0', user, time, user, time]],
  ['PPM', 'FP473S3/', 2, 'FP473S19/',
    { p8: false, p13: key, p112: 1, p113: 1000, p114: 'EmployeeIDPK', p117: user, p118: user },
    { p11: '0', p13: key, p112: 1, p113: 10, p114: 'PPMEMPLOYEEDETID', p117: user, p118: user },
    [0, '1', null, '0', null, null, '2', null, '0', null, key, '1101', '1', '0', user, time, user, time]],
  ['HouseKeeping', 'FP524S3/', 1, 'FP524S1/',
    { p3: false, p4: false, p12: key, p102: 1, p103: 10, p104: 'EmployeeIDPK', p107: user, p108: user },
    { p9: '0', p12: key, p13: true, p102: 1, p103: 100, p104: 'PPMSSEmployeeDetID', p107: user, p108: user },
    ['0', '1', '0', '0', '0', '0', null, '0', '0', null, 1101, key, '1', '0', user, time, user, time]],
  ['ServiceBased', 'FP497S3/', 1, 'FP497S1/',
    { p8: '0', p13: key, p68: 1, p69: 100, p70: 'EmployeeIDPK', p73: user, p74: user },
    { p8: '0', p13: key, p68: 1, p69: 100, p70: 'PPMSBEmployeeID', p73: user, p74: user },
    [null, null, '0', '0', null, null, null, '0', null, null, null, 1101, key, '', '1', '0', user, time, user, time]],
] as const)('%s: searches, saves and reloads with its own form', async (mode, selectPath, searchSlots, savePath, candidates, reload, record) => {
  const { saved } = await openCard(mode);
  await press('Assisted Employees: 0');
  fireEvent.press(await screen.findByRole('checkbox', { name: 'LIN' }));
  // A search drops the ticks made before it.
  fireEvent.changeText(screen.getByRole('searchbox'), 'sun');
  // The rows of the first search stay on screen until the new answer arrives, so the tick has to
  // wait for the single match.
  await waitFor(() => expect(screen.getAllByRole('checkbox').length).toBe(1));
  fireEvent.press(screen.getByRole('checkbox', { name: 'SUNITA RAO' }));
  await press('Add');

  expect(await screen.findByRole('button', { name: 'Assisted Employees: 1' })).toBeVisible();
  await untilIdle();
  // The expected order is the candidates on opening, the search for "sun", and the reload of the
  // order's employees after the save.
  const [first, search, last] = tenant.asked(selectPath);
  expect([filled(first), filled(last)]).toEqual([candidates, reload]);
  // Counts the slots that repeat the search pattern: 87 for BDM, 2 for PPM and 1 for the other two
  // modes.
  expect(Object.values(search!).filter((value) => value === '%sun%')).toHaveLength(searchSlots);
  // Comparing the bare values checks the order and the number of the slots too, not just their
  // content.
  expect(Object.values(tenant.asked(savePath)[0]!)).toEqual(record);
  // Only SUNITA RAO, 1101, is stored. LIN was ticked before the search and must not be sent.
  expect(saved()).toEqual([1101]);
});

testOnEveryConnection('of two namesakes, the tapped one is removed', tenant, async () => {
  const { saved } = await openCard('BDM');
  await addEmployees('PRIYA MENON', 'PRIYA SHAH');
  // Both rows have the same label, because it holds the first name alone. Only their position
  // tells them apart, so the test taps the second and expects MENON, 1106, to remain.
  const rows = () => screen.queryAllByRole('button', { name: 'Remove PRIYA' });
  await retryUntil(
    async () => {
      fireEvent.press(rows()[1]!);
      await press('Yes');
      await untilIdle();
    },
    () => rows().length === 1,
  );
  // The upload repeats what got no answer.
  while (await act(() => pendingSaves().repeat()));
  expect(saved()).toEqual([1106]);
  expect(getState().SecondaryEmpList).toMatchObject([{ LastName: 'MENON' }]);
});

test('employees whose save was refused are not counted for the upload', async () => {
  await openCard('ServiceBased');
  await addEmployees('SUNITA RAO');
  // Set only after SUNITA RAO has been added, so that the refusal hits LIN alone.
  tenant.faults.set('FP497S1/', { refuse: refusal });
  await press('Assisted Employees: 1');
  fireEvent.changeText(await screen.findByRole('searchbox'), 'lin');
  fireEvent.press(await screen.findByRole('checkbox', { name: 'LIN' }));
  await press('Add');
  await screen.findByText(refusal);
  // The list that the upload works from must hold just the employee whose save was accepted.
  expect(getState().SecondaryEmpList).toMatchObject([{ FirstName: 'SUNITA' }]);
});

const modes: EmployeeMode[] = ['BDM', 'PPM', 'HouseKeeping', 'ServiceBased'];
const untilSaved = () => waitFor(() => expect(pendingSaves().isEmpty()).toBe(true));
const tick = async (name: string) => fireEvent.press(await screen.findByRole('checkbox', { name }));

test.each(modes)('%s: the picker offers everyone but those who are being saved or assigned', async (mode) => {
  const { saved } = await openCard(mode);
  Object.assign(assignmentSettings(tenant.organisation()), { addsEveryRow: true, listDelay: 500, revives: true });
  await press('Assisted Employees: 0');
  fireEvent.changeText(await screen.findByRole('searchbox'), 'lin');
  await untilIdle();
  await tick('LIN');
  await press('Add');

  await press('Assisted Employees: 1');
  await tick('SUNITA RAO');
  // This check has a meaning only after the tick on SUNITA RAO, which proves that the picker has
  // its rows. In an empty picker LIN would be missing anyway.
  expect(screen.queryByRole('checkbox', { name: 'LIN' })).toBeNull();
  await press('Add');
  await screen.findByRole('button', { name: 'Assisted Employees: 2' });

  await press('Remove LIN');
  await press('Yes');
  await untilSaved();
  // Once the removal is saved, LIN has to be on offer again and can be added a second time.
  await press('Assisted Employees: 1');
  await tick('LIN');
  await press('Add');
  await untilSaved();
  expect(button('Assisted Employees: 2')).toBeVisible();
  expect(saved()).toEqual([1101, 1103]);
});

// Crosses the four modes with two faults, which makes eight runs. After 'silent' no answer comes;
// after 'answerDropped' the save is stored although its answer is lost, so a blind repeat could
// store LIN twice.
test.each(modes.flatMap((mode) => [[mode, 'silent'] as const, [mode, 'answerDropped'] as const]))(
  '%s: "Try again" after an unanswered save (%s) sends only who is missing',
  async (mode, fault) => {
    const { saved } = await openCard(mode);
    Object.assign(assignmentSettings(tenant.organisation()), { addsEveryRow: true, listDelay: 500 });
    await press('Assisted Employees: 0');
    await tick('LIN');
    const { form, insertPath } = employeeForms[mode];
    tenant.faults.set(insertPath, fault);
    // The list is silent as well, so the app can't find out who was stored until the faults are
    // cleared.
    tenant.faults.set(`FP${form}S3/`, 'silent');
    await press('Add');
    await screen.findByRole('button', { name: 'Try again' });
    tenant.faults.clear();
    await press('Try again');
    await untilSaved();
    // One stored assignment and one row in the store, whichever of the two faults came first.
    expect([saved(), getState().SecondaryEmpList.length]).toEqual([[1103], 1]);
  },
);

test('an employee whose removal was stored without an answer can be added and removed again', async () => {
  const { saved } = await openCard('BDM');
  await addEmployees('LIN');
  tenant.faults.set('SECONDARYEMPDELETE', 'answerDropped');
  await press('Remove LIN');
  await press('Yes');
  await untilIdle();
  tenant.faults.clear();
  for (const name of ['LIN', 'SUNITA RAO']) {
    // The pattern leaves out the count in the label, which can differ between the two rounds.
    await tap('button', /^Assisted Employees/);
    await tick(name);
    await press('Add');
  }
  await press('Remove LIN');
  await press('Yes');
  await untilSaved();
  // LIN's second assignment must be removed as well, although the first removal never got its
  // answer. Only SUNITA RAO is left.
  expect(saved()).toEqual([1101]);
});

test('a save that is answered after another work order was opened does not fill its table', async () => {
  const { saved } = await openCard('PPM');
  tenant.faults.set('FP473S3/', { late: 100 });
  await press('Assisted Employees: 0');
  fireEvent.press(await screen.findByRole('checkbox', { name: 'LIN' }));
  await press('Add');
  // The first request loaded the candidates, the second is the reload after the save. With the
  // answers delayed, the switch to another order happens while that reload is still open.
  await waitFor(() => expect(tenant.asked('FP473S3/')).toHaveLength(2));
  act(() => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ PPMCreationAssetIDPK: 1 }] });
    openWork({ module: 'PPM', key: 1 });
  });
  await untilIdle();
  // LIN is stored for the first order, but the late answer must not put a row into the table of
  // the order opened since.
  expect([saved(), getState().EmpAddingAr]).toEqual([[1103], []]);
});

test.each([
  ['PPM', 'FP473S19/', { p1: null, p12: 1101, p16: '2026-01-02 03:04:05' }],
  ['HouseKeeping', 'FP524S1/', { p9: '1', p11: 1101, p18: '2026-01-02 03:04:05' }],
] as const)('%s: the upload sends the employees again with its own values', async (mode, path, slots) => {
  const { key } = await openCard(mode);
  await addEmployees('SUNITA RAO');
  const employees = getState().SecondaryEmpList;
  // Calls the resend directly with a fixed user and time, so that the slots can be compared with
  // exact values.
  act(() => resendAssistedEmployees(mode, openWork({ module: mode, key }), employees, { user: '15', time: '2026-01-02 03:04:05' }));
  await untilIdle();
  // Request 0 is the picker's own save, request 1 the resend. They differ on purpose: for PPM, p1
  // goes from 0 to null and p12 from the text '1101' to a number; for HouseKeeping, p9 goes from
  // '0' to '1'.
  expect(tenant.asked(path)[1]).toMatchObject(slots);
});
