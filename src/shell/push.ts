import { log } from '@/platform/log';
import { askForPush, createPushChannel, listenForPush, readPushToken, showNotification } from '@/platform/push';
import { CommonStorageSave, readStored } from '@/platform/storage';
import { version } from '@/platform/version';

/** Stores the push token unless one exists, so that the registered token stays valid. */
async function StorePushToken(): Promise<void> {
  if (await readStored('pushtoken')) return;
  const token = await readPushToken();
  if (token) await CommonStorageSave('pushtoken', token);
}

/** Requests notification permission and prepares the push token for the next sign-in. Never rejects. */
export async function requestUserPermission(): Promise<void> {
  try {
    const allowed = await askForPush();
    log(allowed ? 'Notification permission granted' : 'Notification permission denied');
    if (allowed) await StorePushToken();
  } catch (failure) {
    log('No push token', failure);
  }
}

/** Shows the push messages that arrive while the app is in front. Returns how to unsubscribe. */
export function notificationListner(): () => void {
  createPushChannel('A channel to categorise your notifications').then(
    (channel) => log('Notification channel', channel),
    (failure: unknown) => log('No notification channel', failure),
  );
  try {
    return listenForPush({
      onOpened: (message, started) => log(`Notification caused app to open from ${started ? 'quit' : 'background'} state:`, message),
      onMessage: (message) => {
        log('Foreground message received:', message);
        if (message.title === null && message.body === null) return;
        void showNotification({ ...message, title: `${message.title ?? ''} - V ${version}` });
      },
    });
  } catch (failure) {
    log('No push messages', failure);
    return () => {};
  }
}

/** Returns how to unsubscribe: Android may mount the app again in the same process. */
export function startPush(): () => void {
  void requestUserPermission();
  return notificationListner();
}
