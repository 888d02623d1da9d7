/*
 * Checks that a site check-in survives failures, restarts and a change of user without being lost
 * or recorded twice. The tests compare three places that must agree: the buttons on screen, the
 * InResIDPK and InResData entries on the device, and the activities recorded by the tenant. Those
 * that begin with a check-in clear the storage first, since an open one would disable IN.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Fault } from '@tenant/faults';
import { activities } from '@tenant/modules/activity';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { storedActivity } from '@/capture/activity/runningActivity';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

const tenant = useTenant();
const kept = () => activities(tenant.organisation());
const open = async (user = 'ravi') => {
  await signIn(tenant, user);
  await openPhone([{ name: 'ArrivedatSite' }]);
};

test.each<[string, Fault, string]>([
  ['refused', { refuse: 'You are on leave today' }, 'You are on leave today'],
  ['without an answer', 'silent', 'No Internet'],
])('a check-in that was %s can be retried with the same entries', async (_, fault, message) => {
  await AsyncStorage.clear();
  await open();
  await press('Location');
  fireEvent.press(await screen.findByRole('option', { name: 'Riverside' }));
  await press('Contract');
  fireEvent.press(await screen.findByRole('option', { name: 'St. Anne Hospital' }));
  fireEvent.changeText(screen.getByLabelText('Remarks'), 'Gate 3, badge #12');

  tenant.faults.set('FP251S1/', fault);
  await press('IN');
  expect(await screen.findByText(message)).toBeVisible();
  // A missing answer is reported in an alert that has to be closed, whereas the refusal needs no
  // OK.
  if (fault === 'silent') await press('OK');
  tenant.faults.clear();
  // A failed check-in must not be kept, so OUT stays disabled and IN can be pressed again with the
  // fields as they were.
  expect(await screen.findByRole('button', { name: 'OUT' })).toBeDisabled();
  await press('IN');
  expect(await screen.findByText('Arrived At Site IN Status Saved Successfully')).toBeVisible();
  // Changing the contract cleared the location.
  expect(kept().map(({ record }) => record)).toMatchObject([{ p16: 'Gate 3, badge #12', p18: 108, p19: null, p20: 1, p21: '1' }]);
  await press('OK');
  expect(screen.getByRole('button', { name: 'OUT' })).toBeEnabled();
});

test('check-out needs only the record id, and is saved for the signed-in user', async () => {
  await AsyncStorage.clear();
  await open();
  await press('IN');
  await press('OK');
  // Cuts the stored site details off in the middle of the JSON. The id under InResIDPK is intact,
  // and it alone must be enough to check out.
  await AsyncStorage.setItem('InResData', '{"Contract');
  screen.unmount();

  // A different user opens the screen on the same device and still finds the open check-in.
  await open('meera');
  // True stands for offline. The press must show the message and leave the check-in open, so that
  // OUT works once the connection is back.
  act(() => cdispatch({ type: 'Netinfo', payload: true }));
  await press('OUT');
  expect(await screen.findByText('No Internet!!!')).toBeVisible();
  act(() => cdispatch({ type: 'Netinfo', payload: false }));
  await press('OUT');
  expect(await screen.findByText('Arrived At Site OUT Status Saved Successfully')).toBeVisible();
  await press('OK');
  expect(kept()).toMatchObject([{ end: expect.stringMatching(/^\d{4}-/) }]);
  // Both entries have to go, the damaged one included, or the next visit would find remains of a
  // finished check-in.
  expect(await AsyncStorage.multiGet(['InResIDPK', 'InResData'])).toEqual([
    ['InResIDPK', null],
    ['InResData', null],
  ]);
});

test('a check-in whose end is refused can be removed from the device', async () => {
  await AsyncStorage.clear();
  await open();
  await press('IN');
  await press('OK');
  tenant.faults.set('FP251S1/', { refuse: 'Closed by your supervisor' });
  // 'Keep' leaves the check-in in place, so OUT can be pressed and refused a second time. 'Remove'
  // then deletes it from the device only.
  for (const choice of ['Keep', 'Remove']) {
    await press('OUT');
    expect(await screen.findByText('Closed by your supervisor')).toBeVisible();
    await press(choice);
  }
  await waitFor(() => expect(screen.getByRole('button', { name: 'IN' })).toBeEnabled());
  expect(await AsyncStorage.getItem('InResIDPK')).toBeNull();
});

test('a running break that could not be ended is ignored, because it would block the home screen', async () => {
  // An entry without any fields parses as JSON but describes no activity, so it has to be treated
  // as if nothing were stored.
  await AsyncStorage.setItem('StartActivityData', '[{}]');
  expect(await storedActivity()).toBeUndefined();
});

test('a pending check-in is not sent again when the screen is reopened', async () => {
  await AsyncStorage.clear();
  await signIn(tenant);
  await openPhone([{ name: 'Slider' }, { name: 'ArrivedatSite' }]);
  // Long enough for the screen to be left and opened again before the check-in is answered.
  tenant.faults.set('FP251S1/', { late: 400 });
  await press('IN');
  // They would be cleared unsent.
  expect(screen.getByLabelText('Remarks')).toBeDisabled();
  await press('Back');
  act(() => openRoute('ArrivedatSite'));
  // While the first request is pending, the reopened screen must not offer IN, or the arrival
  // would be recorded twice.
  expect(screen.queryByRole('button', { name: 'IN' })).toBeNull();
  await press('OK');
  // The new screen learns of the check-in although an earlier instance of it sent the request.
  await waitFor(() => expect(screen.getByRole('button', { name: 'OUT' })).toBeEnabled());
  expect(kept()).toHaveLength(1);
});
