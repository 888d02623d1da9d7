/*
 * Runs the banner's clock on fake timers, across midnight and the end of a month.
 */
import { act, render, screen } from '@testing-library/react-native';

import { Banner } from './Banner';

afterEach(() => jest.useRealTimers());

test('the time left counts down and stops at zero', async () => {
  jest.useFakeTimers({ now: new Date('2026-03-31T23:58:00') });
  render(<Banner share={0.3} status="3/10" job={{ NextJob: '01-04-2026 00:01:00', BuildingName: null, DisciplineName: null }} />);
  // The date is day first: 1 April, 00:01 is three minutes after 23:58.
  screen.getByText('0hr : 3min');
  await act(() => jest.advanceTimersByTimeAsync(30_000));
  // 2.5 minutes are left, rounded down.
  screen.getByText('0hr : 2min');
  await act(() => jest.advanceTimersByTimeAsync(180_000));
  // Now 30 seconds past the start.
  screen.getByText('0hr : 00min');
});
