// Notification permission is denied by default; tests mock other results as needed.
export const AndroidImportance = { HIGH: 6 };
export const IosAuthorizationStatus = { PROVISIONAL: 3 };
export const setNotificationChannelAsync = jest.fn(async () => null);
export const requestPermissionsAsync = jest.fn(async () => ({ granted: false }));
export const getDevicePushTokenAsync = jest.fn(async () => ({ type: 'android', data: 'device-1' }));
/**
 * Resolves to a fixed identifier whatever the request, so two notifications scheduled in one test
 * share it.
 */
export const scheduleNotificationAsync = jest.fn(async () => 'shown');
export const setNotificationHandler = jest.fn();
export const getLastNotificationResponse = jest.fn(() => null);
/**
 * Each call returns a new subscription with its own `remove` mock, so a test can check the removal
 * of one particular listener.
 */
export const addNotificationReceivedListener = jest.fn(() => ({ remove: jest.fn() }));
export const addNotificationResponseReceivedListener = jest.fn(() => ({ remove: jest.fn() }));
