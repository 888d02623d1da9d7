import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  AndroidImportance,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  IosAuthorizationStatus,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  type Notification,
} from 'expo-notifications';
import { Platform } from 'react-native';

/** What a notification shows. */
export type PushMessage = { title: string | null; body: string | null };

const channel = 'channel-id';
const isPushed = ({ request }: Notification) => request.trigger !== null && 'type' in request.trigger && request.trigger.type === 'push';
const messageOf = ({ request: { content } }: Notification): PushMessage => ({ title: content.title, body: content.body });

/** Creates or updates the Android notification channel. */
export const createPushChannel = async (description: string): Promise<unknown> =>
  Platform.OS === 'android' &&
  setNotificationChannelAsync(channel, {
    name: 'My channel',
    description,
    importance: AndroidImportance.HIGH,
    enableVibrate: true,
  });

/** Requests notification permission if undetermined. Provisional iOS permission counts as granted. */
export async function askForPush(): Promise<boolean> {
  const { granted, ios } = await requestPermissionsAsync();
  return granted || ios?.status === IosAuthorizationStatus.PROVISIONAL;
}

/** The device's push token. Rejects if the app was built without the push service's config file. */
export const readPushToken = async (): Promise<string> => String((await getDevicePushTokenAsync()).data);

export const showNotification = ({ title, body }: PushMessage): Promise<unknown> =>
  scheduleNotificationAsync({
    content: { title, body, sound: 'default' },
    trigger: Platform.OS === 'android' ? { channelId: channel } : null,
  });

type Listener = {
  /** Called for a message received in the foreground. */
  onMessage(message: PushMessage): void;
  /** Called when a tapped notification opens or launches the app. */
  onOpened(message: PushMessage, started: boolean): void;
};

/** Subscribes to push messages and returns how to unsubscribe. The system doesn't show them while the app is in front. */
export function listenForPush({ onMessage, onOpened }: Listener): () => void {
  setNotificationHandler({
    handleNotification: async (notification) => {
      const show = !isPushed(notification);
      return { shouldShowBanner: show, shouldShowList: show, shouldPlaySound: show, shouldSetBadge: false };
    },
  });
  const opened = addNotificationResponseReceivedListener(({ notification }) => onOpened(messageOf(notification), false));
  const first = getLastNotificationResponse();
  if (first) onOpened(messageOf(first.notification), true);
  const received = addNotificationReceivedListener((notification) => isPushed(notification) && onMessage(messageOf(notification)));
  return () => [opened, received].forEach((subscription) => subscription.remove());
}
