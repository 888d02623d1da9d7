/** A closed page gets no messages. */
export const registerBackgroundPush = (): void => undefined;
