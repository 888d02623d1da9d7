import { useState } from 'react';

import type { Answer } from '../service';

/** Rows of the service: undefined until there is an answer. An answer that is no acceptance leaves those that are there. */
export function useRows<Row>(): [rows: readonly Row[] | undefined, load: (asked: Promise<Answer<Row>>) => Promise<Answer<Row>>] {
  const [rows, setRows] = useState<readonly Row[]>();
  const load = async (asked: Promise<Answer<Row>>) => {
    const answer = await asked;
    setRows((held = []) => (answer.ok ? answer.rows : held));
    return answer;
  };
  return [rows, load];
}
