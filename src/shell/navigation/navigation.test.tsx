/*
 * Mounts a stack of small test screens through `openPhone` and checks how routes are reopened,
 * when store watchers run and how a failed screen recovers. The screens report to the module-level
 * arrays `closed` and `woken`, and `answer` decides whether `Broken` can render.
 */
import { openPhone } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';

import { cdispatch, replaceQuietly, useFields, useWatch } from '../store';
import { Screen } from '../widgets/Screen';
import { openRoute, useParams } from './index';

const closed: string[] = [];
const woken: string[] = [];

function Dashboard() {
  const { WorkOrderReloaded } = useFields('WorkOrderReloaded');
  useWatch(['WorkOrderReloaded'], () => void woken.push(String(WorkOrderReloaded)));
  return (
    <Screen title="Dashboard">
      <Text>{`token ${WorkOrderReloaded}`}</Text>
    </Screen>
  );
}

function List() {
  const { statusid } = useParams('BDMList');
  // The cleanup runs only on unmount, so an entry in `closed` shows that the screen has left the
  // stack.
  useEffect(() => () => void closed.push('list'), []);
  return (
    <Screen title="List">
      <Text>{`list of ${statusid}`}</Text>
    </Screen>
  );
}

/**
 * While this is undefined, `Broken` throws as it renders, and `ScreenGuard` takes over.
 */
let answer: { name: string } | undefined;
const Broken = () => <Text>{answer!.name}</Text>;

const routes = [
  { name: 'Registorcomplaintstatus', getComponent: () => Dashboard },
  { name: 'BDMList', getComponent: () => List },
  { name: 'FAHome', getComponent: () => List },
  { name: 'FASchedule', getComponent: () => Broken },
] as const;

// `splice(0)` empties the arrays in place, because the screens refer to these same constants.
beforeEach(() => void [closed, woken].forEach((list) => list.splice(0)));

test('opening a route already in the stack pops back to it with the new parameters', async () => {
  await openPhone([{ name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }], routes);
  expect(screen.getByText('list of Bdmlist')).toBeVisible();

  // The route is on top already, so it only gets new parameters: nothing unmounts and `closed`
  // stays empty.
  act(() => openRoute('BDMList', { statusid: 'Ppmworkorder' }));
  expect(screen.getByText('list of Ppmworkorder')).toBeVisible();
  expect(closed).toEqual([]);

  act(() => openRoute('Registorcomplaintstatus', { statusid: 'Bdmlist' }));
  expect(closed).toEqual(['list']);
  expect(screen.getByRole('heading', { name: 'Dashboard' })).toBeVisible();
});

test('a watcher runs after its first render and after each change, also while its screen is covered', async () => {
  await openPhone([{ name: 'Registorcomplaintstatus' }, { name: 'BDMList', params: { statusid: 'Bdmlist' } }], routes);
  expect(woken).toEqual(['']);

  // Of these four steps only the first wakes the watcher. The second sets the same value, the
  // third changes another field, and `replaceQuietly` stores a value without waking it.
  act(() => cdispatch({ type: 'WorkOrderReloaded', payload: 'a1' }));
  act(() => cdispatch({ type: 'WorkOrderReloaded', payload: 'a1' }));
  act(() => cdispatch({ type: 'MaterialReload', payload: 'other field' }));
  act(() => replaceQuietly('WorkOrderReloaded', 'quiet'));
  expect(woken).toEqual(['', 'a1']);

  fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  expect(await screen.findByText('token quiet')).toBeVisible();
});

test('a screen that fails to render offers a way back and a retry', async () => {
  // React reports a caught render error through `console.error`, which would clutter the test
  // output.
  const errors = jest.spyOn(console, 'error').mockImplementation(() => {});
  await openPhone([{ name: 'Registorcomplaintstatus' }, { name: 'FASchedule' }], routes);
  // The covered dashboard is still mounted and may have such a button too; the last one belongs to
  // the top screen.
  fireEvent.press(screen.getAllByRole('button', { name: 'Back' }).at(-1)!);
  expect(screen.getByText('token', { exact: false })).toBeVisible();

  act(() => openRoute('FASchedule'));
  // Set only after the route has opened, so that the first render fails and the retry succeeds.
  answer = { name: 'Schedule of May' };
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  expect(screen.getByText('Schedule of May')).toBeVisible();
  errors.mockRestore();
});
