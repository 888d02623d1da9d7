import type { NativeScrollEvent, NativeSyntheticEvent, ViewProps } from 'react-native';

type Pull = {
  /** Props for the scroll view. */
  onScroll?(event: NativeSyntheticEvent<NativeScrollEvent>): void;
  /** Props for its container. */
  area: ViewProps;
};

/** No-op: native scroll views handle pull-to-refresh. */
export const usePull = (_onPulled: () => void): Pull => ({ area: {} });
