/*
 * Checks, against a mocked `expo-notifications`, when the push token is stored and which received
 * messages are shown as notifications. The steps of the first test share one storage, so each
 * depends on what the one before left there.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import * as Notifications from 'expo-notifications';

import { notificationListner, requestUserPermission } from './push';

const answers = jest.mocked(Notifications);
/**
 * Answers a single permission request, so it comes before each call of `requestUserPermission`.
 */
const allow = (granted: boolean) => answers.requestPermissionsAsync.mockResolvedValueOnce({ granted } as never);
const stored = () => AsyncStorage.getItem('pushtoken');

beforeEach(() => AsyncStorage.clear());

test('the push token is stored once permitted, again after a logout, and never overwritten', async () => {
  allow(false);
  await requestUserPermission();
  expect(await stored()).toBeNull();

  allow(true);
  answers.getDevicePushTokenAsync.mockRejectedValueOnce(new Error('built without the service'));
  await requestUserPermission();
  expect(await stored()).toBeNull();

  allow(true);
  await requestUserPermission();
  expect(await stored()).toBe('device-1');

  allow(true);
  // The next call finds a stored token and doesn't ask for another, so this answer stays queued.
  // The last step uses it up, which is why "device-2" appears only there.
  answers.getDevicePushTokenAsync.mockResolvedValueOnce({ type: 'android', data: 'device-2' });
  await requestUserPermission();
  expect(await stored()).toBe('device-1');

  await AsyncStorage.setItem('pushtoken', '');
  allow(true);
  await requestUserPermission();
  expect(await stored()).toBe('device-2');
});

test('a foreground message is shown once, with the version after its title', () => {
  const stop = notificationListner();
  // The default `[]` avoids a crash when no listener was registered; `receive` is then undefined
  // and the final expectation fails.
  const [[receive] = []] = answers.addNotificationReceivedListener.mock.calls;
  const message = (type: string, title: string | null, body: string | null) =>
    receive?.({ request: { content: { title, body }, trigger: { type } } } as never);

  message('push', 'New work order', 'Lift 3 stands still');
  // Local notifications also reach the listener, and a message may contain only data.
  message('timeInterval', 'New work order - V 1.67', 'Lift 3 stands still');
  message('push', null, null);

  // Comparing the whole list of calls also proves that the other two messages scheduled nothing.
  expect(answers.scheduleNotificationAsync.mock.calls).toEqual([
    [
      {
        content: { title: 'New work order - V 1.67', body: 'Lift 3 stands still', sound: 'default' },
        trigger: { channelId: 'channel-id' },
      },
    ],
  ]);

  stop();
  expect(answers.addNotificationReceivedListener.mock.results[0]?.value.remove).toHaveBeenCalled();
});
