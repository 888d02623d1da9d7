/** A phone is its own frame. */
export const showPhoneFrame = (): boolean => false;
