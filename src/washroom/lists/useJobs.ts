import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

import { requestJobs } from '../requests';
import { sortJobs } from './jobOrder';

/** Loads jobs and hands them to `onLoaded`, sorted by spot. The latest request wins. */
export function useJobs(kind: string, onLoaded: (jobs: readonly HousekeepingJobRecord[]) => Promise<void> | void) {
  const [status, setStatus] = useState<{ loading: boolean; failure?: string }>({ loading: true });
  const startRequest = useLatestRequest();

  const LoadHKJobs = async () => {
    const isLatest = startRequest();
    setStatus({ loading: true });
    const answer = await requestJobs(kind);
    if (!isLatest()) return undefined;
    if (answer.ok) await onLoaded(sortJobs(answer.rows, 'Spot'));
    setStatus({ loading: false, failure: answer.ok ? undefined : failureText(answer) });
    return answer;
  };

  return { ...status, LoadHKJobs };
}

export type Jobs = ReturnType<typeof useJobs>;
