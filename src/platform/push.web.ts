import type { PushMessage } from './push';

// The service reaches phones only: in a browser there is nobody to ask and nothing to listen to.
export type { PushMessage };
export const createPushChannel = async (_description: string): Promise<unknown> => undefined;
export const askForPush = async (): Promise<boolean> => false;
export const readPushToken = async (): Promise<string> => '';
export const showNotification = async (_message: PushMessage): Promise<unknown> => undefined;
export const listenForPush = (_listener: object) => (): void => undefined;
