import { BackgroundNotificationTaskResult, registerTaskAsync } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';

import { log } from './log';

const task = 'background-push';

/** Takes the messages that come while the app is in the background or closed. The phone itself shows them. */
export function registerBackgroundPush(): void {
  defineTask(task, async ({ data }) => {
    log('Message handled in the background!', data);
    return BackgroundNotificationTaskResult.NoData;
  });
  registerTaskAsync(task).catch((failure: unknown) => log('No push messages in the background', failure));
}
