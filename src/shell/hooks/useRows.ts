import { useState } from 'react';

import { failureText } from '../dialogs';
import type { Answer } from '../service';

type Load<Row> = (request: Promise<Answer<Row>>) => Promise<Answer<Row>>;

/** Rows from the service: undefined until the first answer. A failed load keeps the current rows and sets `failure`. */
export function useRows<Row>(): [rows: readonly Row[] | undefined, load: Load<Row>, failure: string | undefined] {
  const [rows, setRows] = useState<readonly Row[]>();
  const [failure, setFailure] = useState<string>();
  const load: Load<Row> = async (request) => {
    const answer = await request;
    setRows((current = []) => (answer.ok ? answer.rows : current));
    setFailure(answer.ok ? undefined : failureText(answer));
    return answer;
  };
  return [rows, load, failure];
}
