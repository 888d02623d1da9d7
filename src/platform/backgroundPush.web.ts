/** A closed page gets no messages. */
export const takePushInBackground = (): void => undefined;
