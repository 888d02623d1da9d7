import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { breakdownList } from '@/breakdown/breakdownList';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

import type { WorkOrderList, WorkOrderListDefinition } from './definition';
import { WorkOrderListScreen } from './WorkOrderListScreen';

const tenant = useTenant();

const breakdowns = breakdownList('analysis');
const [all, open, closed] = breakdowns.lists as [WorkOrderList, WorkOrderList, WorkOrderList];
/** A definition with lists grouped by day, as for scheduled work. */
const planned: WorkOrderListDefinition = {
  ...breakdowns,
  lists: [
    { ...all, day: 'Today' },
    { ...open, day: 'Today', halves: undefined },
    { ...closed, day: 'Pending', heading: 'Pending Workorders', opens: () => 'nothing' },
  ],
  loadOrder: ['open', 'all', 'closed'],
  start: 'open',
  dayField: 'PPMTodayWO',
};

test('lists grouped by day open on the chosen day, load only that day and stay on it', async () => {
  const asked = () => tenant.requests.map(({ name }) => name).filter((name) => name.startsWith('ANALYSIS'));
  const heading = (name: string) => screen.findByRole('heading', { name });
  await signIn(tenant, 'tomasz');
  await openPhone(
    [{ name: 'Registorcomplaintstatus' }],
    [
      { name: 'Registorcomplaintstatus', getComponent: () => () => null },
      { name: 'PPMListitem', getComponent: () => () => <WorkOrderListScreen definition={planned} /> },
    ],
  );
  act(() => {
    cdispatch({ type: 'PPMTodayWO', payload: 'Pending' });
    openRoute('PPMListitem', { statusid: 'Ppmworkorder' });
  });
  expect(await heading('Pending Workorders')).toBeVisible();
  expect(screen.getAllByText(/^W.O NO: /).length).toBeGreaterThan(1);
  expect(screen.queryByRole('button', { name: /^Work order/ })).toBeNull();
  expect(asked()).toEqual(['ANALYSISDETAILSCLOSE']);

  fireEvent.press(screen.getByRole('tab', { name: 'Today' }));
  expect(getState().PPMTodayWO).toBe('Today');
  expect(await screen.findByRole('tab', { name: 'All (12)' })).toBeVisible();
  expect(screen.getByRole('tab', { name: 'Open (3)' })).toBeSelected();
  expect(asked().slice(1)).toEqual(['ANALYSISDETAILS', 'ANALYSISDETAILSALL']);

  fireEvent.press(screen.getByRole('tab', { name: 'All (12)' }));
  act(() => cdispatch({ type: 'WorkOrderReloaded', payload: 'k3x' }));
  await waitFor(() => expect(asked().slice(4)).toEqual(['ANALYSISDETAILS', 'ANALYSISDETAILSALL']));
  expect(await screen.findByRole('tab', { name: 'All (12)' })).toBeSelected();
});
