/** No-op: only desktop browsers need a frame. */
export const showPhoneFrame = (): boolean => false;
