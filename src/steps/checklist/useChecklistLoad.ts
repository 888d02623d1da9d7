import { useState } from 'react';

import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { failureText, showToast } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { Answer } from '@/shell/service';
import { useWatch } from '@/shell/store';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

import { confirmWithout } from '../record/confirmWithout';

export type ChecklistLoad = {
  request(): Promise<Answer<ChecklistRow>>;
  idColumn: string;
  /** By id, the rows that the service may not have yet. They replace its own, which the next save would send back. */
  enteredRows?(): ReadonlyMap<string, ChecklistRow>;
  onLoaded(rows: readonly ChecklistRow[]): void;
};

/** Loads the rows of a checklist when its page opens. */
export function useChecklistLoad({ request, idColumn, enteredRows, onLoaded }: ChecklistLoad) {
  /** Undefined while it is loading. */
  const [answer, setAnswer] = useState<Answer<ChecklistRow>>();
  const [refusal, setRefusal] = useState<Answer<ChecklistRow>>();
  const [goesWithout, setGoesWithout] = useState(false);
  const [isRefusal] = useState(refusalCheck);
  const startRequest = useLatestRequest();

  const onRetry = async () => {
    const isLatest = startRequest();
    setAnswer(undefined);
    setRefusal(undefined);
    // Read first: a save that is accepted meanwhile may be missing from the answer.
    const entered = enteredRows?.();
    const loaded = await request();
    if (!isLatest()) return;
    setAnswer(loaded);
    setRefusal(isRefusal(loaded) ? loaded : undefined);
    if (loaded.ok) onLoaded(loaded.rows.map((row) => entered?.get(String(row[idColumn])) ?? row));
  };
  useWatch([], onRetry);

  /** Whether the page can go on. Until the rows are known, nobody can tell whether some are mandatory. */
  const ensureLoaded = async () => {
    if (refusal) {
      const confirmed = goesWithout || (await confirmWithout('checklist', refusal));
      setGoesWithout(confirmed);
      return confirmed;
    }
    if (!answer?.ok) showToast('The checklist has not been loaded yet.');
    return answer?.ok === true;
  };

  return {
    load: { loading: !answer, failure: answer && !answer.ok ? failureText(answer) : undefined, onRetry },
    isRefused: refusal !== undefined,
    ensureLoaded,
  };
}
