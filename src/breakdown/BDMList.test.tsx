import { FlashList } from '@shopify/flash-list';
import { rowOf, workOf, type Step } from '@tenant/modules/breakdown/data';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { timeLimits } from '@/shell/service/client';
import { cdispatch } from '@/shell/store';

import { breakdownList } from './breakdownList';

const tenant = useTenant();

const openList = async () => {
  await signIn(tenant);
  await openPhone([{ name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }]);
};

test.each([
  ['silent', 'No response from the server. Please try again !'],
  [{ errorPage: 504 }, 'The server answered with error 504.'],
] as const)('an unreachable service (%j) is shown in place of rows and counts; a retry loads every list', async (fault, message) => {
  tenant.faults.set('*', fault);
  await openList();
  await screen.findByRole('button', { name: 'Try again' });
  expect(screen.getAllByText(message)[0]).toBeVisible();
  expect(tenant.requests.filter(({ name }) => name.startsWith('ANALYSIS'))).toHaveLength(1);
  expect(screen.queryByLabelText('No data')).toBeNull();
  expect(screen.queryAllByRole('tab', { name: /\d/ })).toEqual([]);

  tenant.faults.clear();
  await press('Try again');
  await waitFor(() => expect(screen.getAllByRole('tab', { name: /\([1-9]\d*\)/ }).length).toBe(4));
});

test('a next page that failed is requested again only by "Try again", which stands below the rows', async () => {
  await openList();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(1));
  const list = screen.UNSAFE_getByType(FlashList);
  const { data } = list.props;
  tenant.faults.set('ANALYSISDETAILSALL', { errorPage: 504 });
  fireEvent(list, 'endReached');
  await screen.findByRole('button', { name: 'Try again' });
  fireEvent(list, 'endReached');
  // For another array FlashList would report the end again by itself.
  expect(list.props.data).toBe(data);

  tenant.faults.clear();
  await press('Try again');
  await waitFor(() => expect(list.props.data.length).toBeGreaterThan(data.length));
  expect(tenant.asked('ANALYSISDETAILSALL').map(({ PageIndex_int }) => PageIndex_int)).toEqual([1, 2, 2]);
});

test('a failed search keeps the rows, and "Try again" repeats it, even while an earlier try hangs', async () => {
  await openList();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(1));
  const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search Here...'), text);
  fireEvent.press(screen.getByRole('button', { name: 'Search' }));
  tenant.faults.set('ANALYSISDETAILSALL', { errorPage: 504 });
  search('tower');
  await screen.findByRole('button', { name: 'Try again' });
  expect(screen.getAllByRole('button', { name: /^Work order/ }).length).toBeGreaterThan(0);

  const release = tenant.hold('ANALYSISDETAILSALL');
  await press('Try again');
  await waitFor(() => expect(tenant.asked('ANALYSISDETAILSALL')).toHaveLength(3));
  tenant.faults.set('ANALYSISDETAILSALL', { errorPage: 504 });
  search('hospital');
  await screen.findByRole('button', { name: 'Try again' });
  tenant.faults.clear();
  await press('Try again');
  await waitFor(() => expect(screen.getAllByText(': St. Anne Hospital').length).toBeGreaterThan(0));
  expect(tenant.asked('ANALYSISDETAILSALL').map(({ p6 }) => p6)).toEqual([null, '%tower%', '%tower%', '%hospital%', '%hospital%']);
  release();
});

test('a lost answer does not make a list fail that the user has loaded meanwhile', async () => {
  const { answer } = timeLimits;
  timeLimits.answer = 2000;
  tenant.faults.set('ANALYSISDETAILS', { late: 4000 });
  await openList();
  fireEvent.press(await screen.findByRole('tab', { name: 'Close' }));
  await screen.findByRole('tab', { name: /^Close \(\d/ });
  await screen.findByText(noAnswer);
  expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull();
  timeLimits.answer = answer;
});

test('the execution lists ask for their own kinds and know their stage codes', async () => {
  await signIn(tenant, 'meera');
  await openPhone([{ name: 'Registorcomplaintstatus' }]);
  act(() => cdispatch({ type: 'ExecuText', payload: 'Execution' }));
  act(() => openRoute('BDMList', { statusid: 'Bdmlist' }));
  await screen.findByRole('tab', { name: /^Stand By \(\d/ });
  expect(tenant.requests.map(({ name }) => name).filter((name) => name.startsWith('EXECU'))).toEqual([
    'EXECUDETAILS',
    'EXECUDETAILSALL',
    'EXECUDETAILSCLOSED',
    'EXECUDETAILSSTANDBY',
  ]);

  const { lists, inProgress } = breakdownList('execution');
  const firstRow = (step: Step) => rowOf(workOf(tenant.organisation(), 1016, 'execution', [step])[0]!, 'execution');
  const rows = (['assigned', 'working', 'closed'] as const).map(firstRow);
  expect(rows.map((row) => [lists[0]?.opens(row), inProgress?.test(row)])).toEqual([
    ['sheet', false],
    ['sheet', true],
    ['record', false],
  ]);
});

test("while typing, only the latest search text's results are shown", async () => {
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

test('a work order that changed on another screen reloads the lists from their first page', async () => {
  await openList();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(1));
  fireEvent.press(screen.getByRole('tab', { name: /^Close/ }));
  await waitFor(() => expect(tenant.asked('ANALYSISDETAILSCLOSE')).toHaveLength(2));

  act(() => cdispatch({ type: 'WorkOrderReloaded', payload: 'k3x' }));
  expect(screen.getByRole('tab', { name: /^All/ })).toBeSelected();
  await waitFor(() => expect(tenant.asked('ANALYSISSTANDBYDETAILS')).toHaveLength(2));
  expect(tenant.asked('ANALYSISDETAILSCLOSE').map(({ PageIndex_int }) => PageIndex_int)).toEqual([1, 1, 1]);
});
