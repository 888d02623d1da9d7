/*
 * Checks how often a `useWatch` watcher of `CCMComplaintReload` runs when `reloadOverviews` writes
 * a value over an equal or a different one.
 */
import { act, renderHook } from '@testing-library/react-native';

import { getState, useWatch } from '.';
import { reloadOverviews } from './reloadOverviews';

test.each([
  ['', 'uploaded', 1],
  ['uploaded', 'uploaded', 1],
  ['uploaded', '', 1],
  ['', '', 0],
])('from "%s" to "%s" a watcher reloads %i time(s)', (before, value, reloads) => {
  reloadOverviews(before);
  const reload = jest.fn();
  renderHook(() => useWatch(['CCMComplaintReload'], reload));
  // The watcher has already run once after mount, which must not count.
  reload.mockClear();

  act(() => reloadOverviews(value));
  expect(reload).toHaveBeenCalledTimes(reloads);
  expect(getState().CCMComplaintReload).toBe(value);
});
