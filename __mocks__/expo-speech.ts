/**
 * Speech output that stays silent; the mocks record the calls.
 */
export const speak = jest.fn();
export const stop = jest.fn(async () => {});
