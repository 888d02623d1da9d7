import { useEffect, useReducer, useState } from 'react';

import { failureText, showToast } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { Answer } from '@/shell/service';
import { cdispatch, useWatch } from '@/shell/store';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

import { confirmWithout } from '../record/confirmWithout';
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
  /** Undefined while it is loading. */
  const [answer, setAnswer] = useState<Answer<ChecklistRow>>();
  const [goesWithout, setGoesWithout] = useState(false);
  const startRequest = useLatestRequest();

  const retry = async () => {
    const isLatest = startRequest();
    setAnswer(undefined);
    // Read first: a save that is accepted meanwhile may be missing from the answer.
    const entered = enteredRows?.();
    const loaded = await request();
    if (!isLatest()) return;
    setAnswer(loaded);
    if (!loaded.ok) return;
    const rows = loaded.rows.map((row) => entered?.get(String(row[columns.id])) ?? row);
    dispatch({ type: 'loaded', rows, needsAnswer });
    if (loaded.rows.length === 0) onEmpty();
  };
  useWatch([], retry);
  useEffect(() => cdispatch({ type: 'Statusvalue', payload: checklist.bulk }), [checklist.bulk]);

  const isRefused = answer?.outcome === 'refused';
  /** Whether the page can go on. Until the lines are known, nobody can tell whether some are mandatory. */
  const ensureLoaded = async () => {
    if (isRefused) {
      const confirmed = goesWithout || (await confirmWithout('checklist', answer));
      setGoesWithout(confirmed);
      return confirmed;
    }
    if (!answer?.ok) showToast('The checklist has not been loaded yet.');
    return answer?.ok === true;
  };

  const failure = answer && !answer.ok ? failureText(answer) : undefined;
  return { checklist, dispatch, load: { loading: !answer, failure, onRetry: () => void retry() }, isRefused, ensureLoaded };
}
