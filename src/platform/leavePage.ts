/** No-op: a phone app can't ask before it is closed. */
export const askBeforeLeaving = (_hasUnsent: () => boolean): void => {};

export const leaveWithoutAsking = (leave: () => void): void => leave();

/** No-op: a phone app has no page. */
export const reloadPage = (): void => {};
