import { useFields } from '@/shell/store';
import type { NextJobRecord } from '@/shell/store/rows/washroom';

/** The next job that the janitor home loaded, if there is one. */
export function useNextJob(): NextJobRecord | undefined {
  const { nextJobData } = useFields('nextJobData');
  return Array.isArray(nextJobData) ? undefined : (nextJobData as NextJobRecord | undefined);
}
