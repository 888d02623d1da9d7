import NetInfo from '@react-native-community/netinfo';

export type ConnectionReport = { connected: boolean; internetUsable: boolean };

/**
 * Reports the connection state immediately and after each change, except while it is still unknown. Returns an unsubscribe
 * function.
 */
export const watchNetwork = (listener: (report: ConnectionReport) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    if (isConnected === null || (isConnected && isInternetReachable === null)) return;
    listener({ connected: isConnected === true, internetUsable: isInternetReachable === true });
  });
