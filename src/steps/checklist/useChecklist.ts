import { useEffect, useReducer, useState } from 'react';

import { failureText, showToast } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { Answer } from '@/shell/service';
import { cdispatch, useWatch } from '@/shell/store';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

import { checklistReducer, emptyChecklist } from './checklistReducer';
import type { Line, LineColumns } from './line';

export const reportNoChecklist = (): void => showToast('There is no checklist');

export type ChecklistOptions = {
  columns: LineColumns;
  request(): Promise<Answer<ChecklistRow>>;
  /** By line id, the rows that the service may not have yet. They replace its own, which the next save would send back. */
  enteredRows?(): ReadonlyMap<string, ChecklistRow>;
  needsAnswer?(line: Line): boolean;
  onEmpty?(): void;
};

/** Loads a checklist when the screen opens, and holds the technician's answers. */
export function useChecklist({ columns, request, enteredRows, needsAnswer, onEmpty = reportNoChecklist }: ChecklistOptions) {
  const [checklist, dispatch] = useReducer(checklistReducer, columns, emptyChecklist);
  const [load, setLoad] = useState<{ loading: boolean; failure?: string }>({ loading: true });
  const startRequest = useLatestRequest();

  const retry = async () => {
    const isLatest = startRequest();
    setLoad({ loading: true });
    // Read first: a save that is accepted meanwhile may be missing from the answer.
    const entered = enteredRows?.();
    const answer = await request();
    if (!isLatest()) return;
    setLoad({ loading: false, failure: answer.ok ? undefined : failureText(answer) });
    if (!answer.ok) return;
    const rows = answer.rows.map((row) => entered?.get(String(row[columns.id])) ?? row);
    dispatch({ type: 'loaded', rows, needsAnswer });
    if (answer.rows.length === 0) onEmpty();
  };
  useWatch([], retry);
  useEffect(() => cdispatch({ type: 'Statusvalue', payload: checklist.bulk }), [checklist.bulk]);

  return { checklist, dispatch, load: { ...load, onRetry: () => void retry() }, isLoaded: !load.loading && load.failure === undefined };
}
