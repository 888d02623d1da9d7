import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();

const openList = async () => {
  await signIn(tenant);
  await openPhone([{ name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }]);
};

test('without a connection the list looks empty and says why; choosing a tab asks again', async () => {
  tenant.faults.set('*', 'silent');
  await openList();
  expect(await screen.findByRole('alert')).toHaveTextContent('No response from the server. Please try again !');
  expect(screen.getByLabelText('No data')).toBeVisible();

  tenant.faults.clear();
  fireEvent.press(screen.getByRole('tab', { name: 'All (0)' }));
  expect(await screen.findByRole('tab', { name: /All \(\d{3}\)/ })).toBeVisible();
});

test('while someone types, only the newest text decides what is on view', async () => {
  await openList();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(1));
  fireEvent.press(screen.getByRole('button', { name: 'Search' }));
  const field = screen.getByPlaceholderText('Search Here...');

  tenant.faults.set('ANALYSISDETAILSALL', { late: 500 });
  fireEvent.changeText(field, 'tower');
  await waitFor(() => expect(tenant.asked('ANALYSISDETAILSALL')).toHaveLength(2));
  tenant.faults.clear();
  fireEvent.changeText(field, 'hospital');
  await waitFor(() => expect(screen.getAllByText(': St. Anne Hospital').length).toBeGreaterThan(0));
  await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
  expect(screen.queryByText(/^: Tower/)).toBeNull();
  expect(tenant.asked('ANALYSISDETAILSALL').map(({ p6 }) => p6)).toEqual([null, '%tower%', '%hospital%']);
});

test('a work order that changed on another screen reloads the lists from their first page and clears what was captured', async () => {
  await openList();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(1));
  fireEvent.press(screen.getByRole('tab', { name: /^Close/ }));
  await waitFor(() => expect(tenant.asked('ANALYSISDETAILSCLOSE')).toHaveLength(2));
  act(() => cdispatch({ type: 'CCMRatings', payload: '4' }));

  act(() => cdispatch({ type: 'WorkOrderReloaded', payload: 'k3x' }));
  expect(screen.getByRole('tab', { name: /^All/ })).toBeSelected();
  expect(getState().CCMRatings).toBe('');
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(2));
  expect(tenant.asked('ANALYSISDETAILSCLOSE').map(({ PageIndex_int }) => PageIndex_int)).toEqual([1, 1, 1]);
});
