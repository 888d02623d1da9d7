/*
 * Calls `RegisterPushToken` directly and checks the request it sends, then which failures reach
 * the user.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, screen } from '@testing-library/react-native';

import { RegisterPushToken } from './pushRegistration';

const tenant = useTenant();

test('sign-in registers the push token, and only a refusal is shown', async () => {
  await signIn(tenant, 'ravi');
  // The token is read from storage on each call, so it has to be there before the first one.
  await AsyncStorage.setItem('pushtoken', 'device-1');
  await openPhone([{ name: 'CustomSwitch' }]);
  const register = () => act(() => RegisterPushToken('ravi', '15', '3'));

  await register();
  expect(tenant.requests.at(-1)).toMatchObject({
    name: 'NOTIFICATIONINSERT',
    body: { data: { p3: '15', p7: 'ravi', p8: 'device-1', UserGroupKey: '3' } },
  });
  // Neither silence nor an error page counts as a refusal by the tenant, so sign-in stays quiet
  // about both.
  for (const fault of ['silent', { errorPage: 502 }] as const) {
    tenant.faults.set('NOTIFICATIONINSERT', fault);
    await register();
    expect(screen.queryByText('User is not inserted')).toBeNull();
  }

  tenant.faults.set('NOTIFICATIONINSERT', { refuse: 'Unknown device' });
  await register();
  expect(screen.getByText('User is not inserted')).toBeVisible();
});
