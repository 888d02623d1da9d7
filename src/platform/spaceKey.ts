/** No-op: native controls handle the Space key. */
export const listenForSpaceKey = (): void => {};
