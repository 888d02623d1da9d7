import AsyncStorage from '@react-native-async-storage/async-storage';
import { activities } from '@tenant/modules/activity';
import { openPhone, signIn, untilGone, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { assetWorkOrders } from '@/assets/requests';
import { keepActivity } from '@/capture/activity/runningActivity';
import { openWork } from '@/capture/currentWork/work';
import { readSecret, saveSecret } from '@/platform/secret';
import { timeLimits } from '@/shell/service/client';
import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();
const north = () => tenant.organisation();
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const tiles = () => screen.getAllByRole('button').map((button) => String(button.props.accessibilityLabel));
const loaded = () => untilGone('Downloading your Work Orders !');

const limits = { ...timeLimits };
afterEach(() => void Object.assign(timeLimits, limits));

test('home shows the permitted tiles, and all of them when the rights request is refused', async () => {
  await signIn(tenant, 'meera');
  await openPhone([{ name: 'home' }]);
  await loaded();
  await waitFor(() => expect(tiles()).toEqual(expect.arrayContaining(['Work Orders', 'House Keeping Maintenance', 'My Activity'])));
  expect(tiles()).not.toContain('Assets');
  expect(screen.getByText('   MEERA NAIR')).toBeVisible();
  expect(screen.getByLabelText('Close: 64')).toBeVisible();

  tenant.faults.set('MODULERIGHTS', { refuse: 'Rights are being rebuilt' });
  await openPhone([{ name: 'home' }]);
  await waitFor(() => expect(screen.getByText('View More')).toBeVisible());
  fireEvent.press(screen.getByText('View More'));
  expect(tiles()).toEqual(expect.arrayContaining(['Assets', 'Inspection', 'Customer Acknowledge', 'Locate New WorkOrder']));
});

test('a refresh without a connection is reported', async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await loaded();
  tenant.faults.set('*', 'silent');
  await act(async () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(await screen.findByText(/^No response/)).toBeVisible();
});

test('a slow service unblocks the screen, and its late responses are still applied', async () => {
  timeLimits.panel = 200;
  tenant.faults.set('*', { late: 900 });
  await signIn(tenant, 'meera');
  await openPhone([{ name: 'home' }]);
  expect(screen.getByText('Downloading your Work Orders !')).toBeVisible();
  await loaded();
  expect(screen.getByLabelText('Close: –')).toBeVisible();
  await waitFor(() => expect(tiles()).toContain('Facility Auditing Maintenance'));
  await waitFor(() => expect(screen.getByLabelText('Close: 64')).toBeVisible());
  await waitFor(() => expect(tiles()).not.toContain('Facility Auditing Maintenance'));
});

test('a break survives a restart, and ending it can be retried', async () => {
  const opened = { id: 8100, employee: '1015', type: 2, start: '2026-01-05 08:00:00', end: null, remarks: null, record: {} };
  activities(north()).push(opened);
  const start = new Date(Date.now() - 27 * 3_600_000 - 5_000);
  const StartDateTime = new Date(start.getTime() - start.getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ');
  const running = { ReturnIDPK: 8100, TypeIDPK: 2, ActivityName: 'Lunch Break', StartDateTime, InLat: '', InLon: '' };
  await AsyncStorage.clear();
  await signIn(tenant, 'ravi');
  await AsyncStorage.setItem('StartActivityData', JSON.stringify([running]));
  await openPhone([{ name: 'home' }]);
  await waitFor(() => expect(screen.getByText(`Break Started at : ${StartDateTime}`)).toBeVisible());
  expect(screen.getByText(/^27:00:0\d$/)).toBeVisible();

  act(() => cdispatch({ type: 'Netinfo', payload: true }));
  tap('Stop');
  expect(screen.getByText('No Internet!!!')).toBeVisible();
  act(() => cdispatch({ type: 'Netinfo', payload: false }));
  tenant.faults.set('FP251S1/', { refuse: 'The day is closed' });
  tap('Stop');
  await waitFor(() => expect(screen.getByText('The day is closed')).toBeVisible());
  tap('Keep');

  // A postponed break reappears before another activity can be started.
  await waitFor(() => tap('Later'));
  expect(screen.queryByText('Lunch Break')).toBeNull();
  await waitFor(() => tap('My Activity'));
  expect(opened.end).toBeNull();

  // A stop that is not answered lets the user go on.
  timeLimits.panel = 100;
  const release = tenant.hold('FP251S1/');
  tap('Stop');
  await waitFor(() => tap('Later'));
  expect(screen.queryByText('Lunch Break')).toBeNull();
  release();
  await untilGone('Lunch Break');
  expect(opened.end).not.toBeNull();
  expect(await AsyncStorage.getItem('StartActivityData')).toBe('[]');

  // A break that the service never lets the user end can be removed from the device.
  await act(() => keepActivity(running));
  tenant.faults.set('FP251S1/', { refuse: 'The day is closed' });
  await waitFor(() => tap('Stop'));
  await waitFor(() => tap('Remove'));
  await untilGone('Lunch Break');
});

test('a logout that the service does not answer removes the user at once and ends the session later', async () => {
  timeLimits.retry = 50;
  await signIn(tenant, 'ravi');
  await saveSecret('Password', 'demo');
  await openPhone([{ name: 'home' }]);
  await loaded();
  const agree = async (question: RegExp) => {
    await waitFor(() => expect(screen.getByText(question)).toBeVisible());
    tap('Yes');
  };
  const work = openWork({ module: 'analysis', key: 41, claim: async () => 9001 });
  await work.pending.save('photo', () => Promise.reject(new Error('No connection')));
  tap('Log out');
  await waitFor(() => expect(screen.getByText(/have not reached the server yet/)).toBeVisible());
  tap('No');
  work.pending.forget('photo');

  tenant.faults.set('CommonCustomUpdate/', 'silent');
  await waitFor(() => tap('Log out'));
  await agree(/^Are you sure you want to log out/);
  await agree(/^The server did not end your session/);
  await waitFor(() => expect(screen.getByText('logged out sucessfully')).toBeVisible());
  expect(await readSecret('Password')).toBeNull();
  expect(await AsyncStorage.getItem('UserID')).toBeNull();
  expect(north().sessions.size).toBe(1);

  tenant.faults.clear();
  await waitFor(() => expect(north().sessions.size).toBe(0));
});

test('after a restart the stored token serves while no new one comes', async () => {
  await signIn(tenant, 'ravi');
  north().tokens.set('77', { name: 'stored', person: north().people[0]! });
  await AsyncStorage.multiSet(Object.entries({ Tokenid: '77', Tokenname: 'stored' }));
  tenant.hold('FPU19S3/');
  await openPhone([{ name: 'home' }]);
  await waitFor(() => expect(getState().token).toHaveLength(1));
  expect((await assetWorkOrders(602)).ok).toBe(true);
});
