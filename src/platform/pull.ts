import type { NativeScrollEvent, NativeSyntheticEvent, ViewProps } from 'react-native';

type Pull = {
  /** For the scroll view. */
  onScroll?(event: NativeSyntheticEvent<NativeScrollEvent>): void;
  /** For the view around it. */
  area: ViewProps;
};

/** A phone's scroll views tell themselves when their content is pulled down. */
export const usePull = (_onPulled: () => void): Pull => ({ area: {} });
