import { useState } from 'react';

import { failureText } from '../dialogs';
import type { Answer } from '../service';
import { useLatestRequest } from './useLatestRequest';

export type Load<Row> = {
  rows: readonly Row[];
  loading: boolean;
  /** Why the latest request failed. */
  failure?: string;
  load(request: Promise<Answer<Row>>): Promise<Answer<Row>>;
};

/** The rows of a request with its progress and failure. It counts as loading until the first response. */
export function useLoad<Row>(): Load<Row> {
  const [state, setState] = useState<Omit<Load<Row>, 'load'>>({ rows: [], loading: true });
  const startRequest = useLatestRequest();

  const load = async (request: Promise<Answer<Row>>) => {
    const isLatest = startRequest();
    setState(({ rows }) => ({ rows, loading: true }));
    const answer = await request;
    if (isLatest()) {
      setState(({ rows }) => (answer.ok ? { rows: answer.rows, loading: false } : { rows, loading: false, failure: failureText(answer) }));
    }
    return answer;
  };

  return { ...state, load };
}
