import { reportBreakdowns } from '@tenant/modules/breakdown/data';
import { plannedOrders, type Plan } from '@tenant/modules/scheduled/data';
import { openPhone, page, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Linking } from 'react-native';

import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { WorkOrderActionSheet } from '.';

const tenant = useTenant();

type Lists = { title?: string; rows: readonly WorkOrderRow[] };
let list: Lists = { rows: [] };

/** Two rows of a list, as every list treats them: the tapped one goes into the store, then the sheet opens. */
function List() {
  const [shown, setShown] = useState(false);
  const open = (row: WorkOrderRow) => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [row] });
    setShown(true);
  };
  return (
    <Screen title="List">
      {list.rows.map((row, index) => (
        <Button key={index} title={`Row ${index + 1}`} onPress={() => open(row)} />
      ))}
      <WorkOrderActionSheet showsheet={shown} callbottomsheet={() => setShown(false)} title={list.title} />
    </Screen>
  );
}

const routes = [
  { name: 'home', getComponent: page('Home') },
  { name: 'Registorcomplaintstatus', getComponent: page('Dashboard') },
  { name: 'BDMList', getComponent: () => List },
  { name: 'BdmAnalysis', getComponent: page('Analysis') },
  { name: 'HouseKeepingAnalysis', getComponent: page('House keeping checklist') },
  { name: 'ServiceBasedAnalysis', getComponent: page('Service checklist') },
] as const;

async function openList(opened: Lists, ExecuText: string, IsKVDTech = 'false') {
  list = opened;
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }, { name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }], routes);
  act(() => {
    cdispatch({ type: 'ExecuText', payload: ExecuText });
    cdispatch({ type: 'IsKVDTech', payload: IsKVDTech });
    cdispatch({ type: 'EmployeeId', payload: '1015' });
    cdispatch({ type: 'WORKINPROCESSIDPK', payload: 'of another work order' });
  });
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const heading = (name: string | RegExp) => screen.findByRole('heading', { name });
const planned = (plan: Plan) => plannedOrders(tenant.organisation()).filter((order) => order.plan === plan);

test('an answer counts only for the work order that it was asked for', async () => {
  const rows = [4002, 4003].map((id) => ({ ComplaintIDPK: id, ComplaintNo: `BDM/${id}`, CCMStageID: 28 }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse');
  for (const kind of ['EMPACCPT', 'ANALYSISSTAGECHECKING']) tenant.faults.set(kind, { late: 300 });

  press('Row 1');
  press('Accept');
  press('Close');
  press('Row 2');
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(screen.getByRole('button', { name: 'Accept' })).toBeVisible();

  press('Close');
  rows[0]!.CCMStageID = 30;
  press('Row 1');
  press('Start');
  press('Close');
  press('Row 2');
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(screen.getByRole('heading', { name: 'Ticket No : BDM/4003' })).toBeVisible();
  expect(screen.queryByRole('heading', { name: 'Analysis' })).toBeNull();
});

test('a work order that is handed on late leaves the sheet of the next one open', async () => {
  const reported = reportBreakdowns(tenant.organisation(), 1015, 2);
  const rows = reported.map(({ id }, index) => ({ ComplaintIDPK: id, ComplaintNo: `BDM/${index + 1}`, CCMStageID: 28 }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse', 'true');
  tenant.faults.set('EMPACCPT', { late: 300 });

  press('Row 1');
  press('Reassign');
  fireEvent.press(await screen.findByRole('radio', { name: 'MEERA NAIR' }));
  fireEvent.changeText(screen.getByLabelText('Forward Remarks'), 'Her building');
  press('Forward');
  fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  press('Close');
  press('Row 2');
  await waitFor(() => expect(getState().CCMComplaintReload).toBe('uploaded'));
  expect(screen.getByRole('heading', { name: 'Ticket No : BDM/2' })).toBeVisible();
});

test('the telephone number of the complainer dials, unless there is none', async () => {
  const dialled = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const rows = ['00971 (50) 1234567', '0'].map((MobNo) => ({ ComplaintIDPK: 4002, MobNo }));
  await openList({ title: 'Bdmlist', rows }, 'Analyse');
  press('Row 1');
  press('Call 00971 (50) 1234567');
  press('Close');
  press('Row 2');
  press('Call');
  expect(dialled.mock.calls).toEqual([['tel:00971 (50) 1234567']]);
  expect(screen.getByRole('alert')).toHaveTextContent('Invalid Mobile number');
});

test('a missing asset is reported once the service has accepted it; a refusal is told and ends nothing', async () => {
  const orders = planned('preventive').filter(({ step }) => step === 'open');
  const refused = orders.find(({ id }) => id % 17 === 0)!;
  const accepted = orders.find(({ id }) => id % 17 !== 0)!;
  const rows = [refused, accepted].map(({ id }) => ({ PPMCreationAssetIDPK: id, WorkOrder: `PPM/${id}` }));
  await openList({ title: 'Ppmworkorder', rows }, 'Ppmlist');

  press('Row 1');
  press('Asset Not Found ?');
  press('Confirm');
  expect(await heading('This asset was scanned today. Please ask your supervisor.')).toBeVisible();
  press('OK');
  expect(getState().MissingAssetReload).toBe('');
  press('Close');

  press('Row 2');
  press('Asset Not Found ?');
  press('Confirm');
  expect(await heading('Updated Successfully')).toBeVisible();
  press('OK');
  expect(await heading('Dashboard')).toBeVisible();
  expect(getState().MissingAssetReload).not.toBe('');
  expect([refused.step, accepted.step]).toEqual(['open', 'closed']);
});

test('a lead gives an audit to a chosen auditor, who then has it', async () => {
  const [one, other] = planned('auditing');
  const rows = [one!, other!].map(({ id }) => ({ RMCCMComplaintIDPK: id, RMComplaintNo: `FA/${id}`, EmployeeIDPK: null }));
  await openList({ rows }, 'FAlist', 'true');

  press('Row 2');
  press('Assign to an auditor');
  fireEvent.press(await screen.findByRole('button', { name: 'Assign to others' }));
  expect(await screen.findByRole('alert')).toHaveTextContent('No employee selected');
  expect(tenant.asked('AUTOSTAFFASSIGNMENTFA')).toEqual([]);

  fireEvent.press(await screen.findByRole('radio', { name: 'MEERA NAIR' }));
  press('Assign to others');
  expect(await heading('Home')).toBeVisible();
  expect([one!.employeeId, other!.employeeId]).toEqual([1015, 1016]);
});

test.each([
  ['HouseKeepingworkorder', 'HouseKeepinglist', 'SSCreWorkOrder', 'House keeping checklist'],
  ['ServiceBasedworkorder', 'ServiceBasedlist', 'SBCreWorkOrder', 'Service checklist'],
])('%s starts its checklist at once, under no other work order', async (title, ExecuText, column, checklist) => {
  await openList({ title, rows: [{ [column]: 'WO/1' }, { [column]: 'WO/2', AssetID: 15 }] }, ExecuText);
  press('Row 2');
  expect(await heading('W.O No : WO/2')).toBeVisible();
  press('Scan & Start');
  expect(await heading(checklist)).toBeVisible();
  expect(getState().WORKINPROCESSIDPK).toBe('');
  await waitFor(() => expect(tenant.requests).toEqual([]));
});
