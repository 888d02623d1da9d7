import type { ViewProps } from 'react-native';

/** Gives the props for the container of a scroll view. No-op: native scroll views handle pull-to-refresh. */
export const usePull = (_onPulled: () => void): ViewProps => ({});
