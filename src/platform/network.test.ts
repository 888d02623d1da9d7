import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

import { watchNetwork } from './network';

test.each([
  { isConnected: null, isInternetReachable: null, told: [] },
  { isConnected: true, isInternetReachable: null, told: [] },
  { isConnected: true, isInternetReachable: false, told: [{ connected: true, internetUsable: false }] },
  { isConnected: true, isInternetReachable: true, told: [{ connected: true, internetUsable: true }] },
  { isConnected: false, isInternetReachable: null, told: [{ connected: false, internetUsable: false }] },
])('network state %j reports only what is known', ({ told, ...state }) => {
  const tell = jest.fn();
  watchNetwork(tell);
  const [report] = jest.mocked(NetInfo.addEventListener).mock.lastCall ?? [];
  report?.(state as NetInfoState);
  expect(tell.mock.calls.flat()).toEqual(told);
});
