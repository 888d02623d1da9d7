/** No-op: a phone runs only one instance of the app. */
export const syncWithOtherTabs = (): void => {};
