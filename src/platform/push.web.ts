/*
 * Matches the phone module's exports on the web: permission is reported as not granted, listeners
 * are never called, and unsubscribing does nothing.
 */
import type { PushMessage } from './push';

// No-ops: push messages go to phones only.
export type { PushMessage };
export const createPushChannel = async (_description: string): Promise<unknown> => undefined;
export const askForPush = async (): Promise<boolean> => false;
export const readPushToken = async (): Promise<string> => '';
export const showNotification = async (_message: PushMessage): Promise<unknown> => undefined;
export const listenForPush = (_listener: object) => (): void => undefined;
