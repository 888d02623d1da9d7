/*
 * Runs the two remarks dialogs one after the other against the test tenant and compares what was
 * typed with what was stored or sent. Closing the first dialog opens the second, so one test
 * covers both.
 */
import { findWorkOrder, reportBreakdowns } from '@tenant/modules/breakdown/data';
import { openPhone, signIn, useTenant } from '@test/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';

import { getState } from '@/shell/store';

import { DenyRemarksDialog, StatusRemarksDialog } from './WorkOrderRemarks';

const tenant = useTenant();
/**
 * Replaced in the test before the screen opens, because the id is known only once the breakdown
 * has been reported.
 */
let row = { ComplaintIDPK: 0 };

/**
 * The deny dialog goes away through onDenied alone; its onClose does nothing here.
 */
function Dialogs() {
  const [open, setOpen] = useState<'status' | 'deny' | undefined>('status');
  if (open === 'status') return <StatusRemarksDialog row={row} onClose={() => setOpen('deny')} />;
  if (open === 'deny') return <DenyRemarksDialog row={row} stage="analysis" onClose={() => {}} onDenied={() => setOpen(undefined)} />;
  return null;
}

test('status remarks are sent cleaned and deny remarks as typed; both survive a failure', async () => {
  const organisation = tenant.organisation();
  const order = reportBreakdowns(organisation, 1015, 1)[0]!;
  row = { ComplaintIDPK: order.id };
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'BDMList', params: { statusid: 'Bdmlist' } }], [{ name: 'BDMList', getComponent: () => Dialogs }]);
  const ok = () => fireEvent.press(screen.getByRole('button', { name: 'Ok' }));

  // Cleaning removes both characters and leaves nothing to send, so Ok stays disabled.
  fireEvent.changeText(screen.getByLabelText('Enter Remarks'), '?!');
  expect(screen.getByRole('button', { name: 'Ok' })).toBeDisabled();
  fireEvent.changeText(screen.getByLabelText('Enter Remarks'), 'Pump 2: waiting!');
  ok();
  const reason = await screen.findByLabelText('Deny Remarks');
  // The colon and the exclamation mark are gone; letters, the digit and spaces remain.
  expect(order.columns.StatusRemarks).toBe('Pump 2 waiting');

  // No answer comes, so the dialog must report it and keep the typed text for the second press.
  tenant.faults.set('EMPACCPT', 'silent');
  fireEvent.changeText(reason, 'Wrong trade; call "Electrical".');
  ok();
  await screen.findByText(/^No response from the server/);
  expect(screen.getByDisplayValue('Wrong trade; call "Electrical".')).toBeVisible();
  tenant.faults.clear();
  ok();
  await waitFor(() => expect(getState().CCMComplaintReload).toBe('uploaded'));
  expect(findWorkOrder(organisation, order.id)!.analysis.employeeId).not.toBe(1015);
  // The retry carries the semicolon and the quotes unchanged.
  expect(tenant.requests.at(-1)!.body.data).toMatchObject({ p2: 2, p6: 'Wrong trade; call "Electrical".' });
});
