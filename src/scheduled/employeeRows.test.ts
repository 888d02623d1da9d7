/*
 * Checks what an upload makes of assisted-employee changes that the service refuses or whose
 * answer gets lost. The tests share openUpload, which takes a work order as far as its upload with
 * one employee added; faults are set on the tenant by request path. What the app shows is then
 * compared with the requests or rows at the tenant. Faults stay in force until they are cleared,
 * so a test that goes on after a failure clears them first.
 */
import { assignments, assignmentSettings } from '@tenant/modules/assistedEmployees';
import { untilIdle } from '@test/badConnection';
import { isUploaded } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import * as road from '@test/roads/scheduled';
import { startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { screen } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';
import { visibleToast } from '@/shell/dialogs/queue';

jest.setTimeout(120_000);
const tenant = useTenant();

async function openUpload(plan: 'preventive' | 'houseKeeping') {
  await startWorkOrder(tenant, plan);
  await road.setAllDone();
  await road.goToDetails();
  await addEmployees('SUNITA RAO');
  await road.signOff('Done');
  await road.leaveDetails();
  // Drops the requests of the preparation, so that a later comparison of the order sees the
  // upload's own only.
  tenant.requests.length = 0;
}

// The last column is the expected order of requests. The refused FP524S1/ lies between the two
// FP914 requests, so the second of them must still go out after the refusal.
test.each([
  ['preventive', 'FP473S19/', ['FP784S2/', 'FP784S1/', 'FP473S19/']],
  ['houseKeeping', 'FP524S1/', ['FP914S2/', 'FP524S1/', 'FP914S1/']],
] as const)('%s: refused employee rows are reported, and do not hide the success', async (plan, path, order) => {
  await openUpload(plan);
  tenant.faults.set(path, { refuse: 'Not allowed' });
  await press('Upload');
  await untilIdle();
  expect([isUploaded(), visibleToast()?.message]).toEqual([true, 'Not allowed']);
  // Compares the whole list, so a refused row that was sent a second time would fail here too.
  expect(tenant.requests.map(({ name }) => name).filter((name) => /^FP\d+S(1|2|19)\/$/.test(name))).toEqual(order);
});

test.each([
  ['preventive', 'FP473S19/', 'answerDropped', []],
  ['houseKeeping', 'FP524S1/', 'answerDropped', []],
  ['houseKeeping', 'FP524S1/', 'answerDropped', ['FP914S1/']],
  ['houseKeeping', 'FP524S1/', { errorPage: 502, stored: true }, ['FP914S1/']],
] as const)('%s: rows for %s whose answer was lost (%j) are stored once, with %j dropped too', async (plan, path, fault, dropped) => {
  await openUpload(plan);
  assignmentSettings(tenant.organisation()).addsEveryRow = true;
  const before = assignments(tenant.organisation()).length;
  tenant.faults.set(path, fault);
  for (const other of dropped) tenant.faults.set(other, 'silent');
  // A lost employee answer alone doesn't stop the upload. Where FP914S1/ gets no answer either,
  // the first attempt ends with noAnswer and the second one, without faults, has to finish it.
  expect(await uploadOnce()).toEqual([dropped.length > 0 ? noAnswer : 'uploaded']);
  tenant.faults.clear();
  if (!isUploaded()) await uploadOnce();
  // A lost row would leave `before`, and one stored by both attempts would give `before + 2`.
  expect([isUploaded(), assignments(tenant.organisation()).length]).toEqual([true, before + 1]);
  expect(visibleToast()?.message).toMatch(/may have been saved/);
});

test('an employee whom the service refuses at the upload is named, and not sent again with the record', async () => {
  const before = assignments(tenant.organisation()).length;
  // Set before the employee is added, so that the change gets no answer on the details page and is
  // still open at the upload.
  tenant.faults.set('FP524S1/', 'silent');
  await openUpload('houseKeeping');
  tenant.faults.set('FP524S1/', { refuse: 'Not allowed' });
  await press('Upload');
  await screen.findByText(/ 1 assisted employee change: Not allowed /);
  tenant.faults.clear();
  await press('Go on');
  await untilIdle();
  // The faults were cleared before "Go on", so an employee sent again would have been accepted and
  // counted here.
  expect([isUploaded(), assignments(tenant.organisation()).length]).toEqual([true, before]);
});
