import { resetUserState } from '@/shell/store/logout';

beforeEach(resetUserState);
// A timer that is still running keeps Jest's worker alive.
afterAll(resetUserState);

// Answers of the sample tenant arrive over real HTTP, outside act(). Tests wait for what they expect instead.
const logError = console.error;
console.error = (message: unknown, ...rest: unknown[]) => {
  if (!/not wrapped in act|not configured to support act/.test(String(message))) logError(message, ...rest);
};
