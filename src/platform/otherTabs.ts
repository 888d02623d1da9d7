/** A phone runs the app once. */
export const syncWithOtherTabs = (): void => {};
