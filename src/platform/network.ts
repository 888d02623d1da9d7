import NetInfo from '@react-native-community/netinfo';

export type ConnectionReport = { connected: boolean; internetUsable: boolean };

/**
 * Tells the state of the connection, at once and after each change. While the device is still finding out
 * whether there is a network, or whether the internet can be used, there is nothing to tell. Returns how to stop.
 */
export const watchNetwork = (tell: (report: ConnectionReport) => void): (() => void) =>
  NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    if (isConnected === null || (isConnected && isInternetReachable === null)) return;
    tell({ connected: isConnected === true, internetUsable: isInternetReachable === true });
  });
