import { useRef, useState } from 'react';

import { failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { useWatch } from '@/shell/store';

/** Rows that are requested once, as the page opens. `load` waits for that request, and repeats it if it has failed. */
export function usePreloadedRows<Row>(request: () => Promise<Answer<Row>>) {
  const [answer, setAnswer] = useState<Answer<Row>>();
  const loading = useRef<Promise<Answer<Row>>>(undefined);

  const start = async () => {
    setAnswer(undefined);
    const result = await request();
    if (!result.ok) loading.current = undefined;
    setAnswer(result);
    return result;
  };
  const load = () => {
    if (!loading.current) loading.current = start();
    return loading.current;
  };
  useWatch([], load);

  return {
    rows: answer?.ok ? answer.rows : [],
    load,
    /** For `EmptyState`. */
    status: {
      loading: answer === undefined,
      failure: answer && !answer.ok ? failureText(answer) : undefined,
      onRetry: () => void load(),
    },
  };
}

export type PreloadedRows<Row> = ReturnType<typeof usePreloadedRows<Row>>;
