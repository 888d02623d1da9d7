import { BackgroundNotificationTaskResult, registerTaskAsync } from 'expo-notifications';
import { defineTask } from 'expo-task-manager';

import { log } from './log';

const task = 'background-push';

/** Registers the handler for background push messages. The OS displays them. */
export function registerBackgroundPush(): void {
  defineTask(task, async ({ data }) => {
    log('Message handled in the background!', data);
    return BackgroundNotificationTaskResult.NoData;
  });
  registerTaskAsync(task).catch((failure: unknown) => log('No push messages in the background', failure));
}
