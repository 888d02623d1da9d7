/** No-op: the web build gets no push messages. */
export const registerBackgroundPush = (): void => undefined;
