/*
 * Keeps the list of check points that the user can mark and add to a new audit. Loaded rows and
 * their marks live in CheckPointsData; adding moves the marked ones to displayCheckPoints, and
 * whatever is there is left out of the choices. The handlers read the store when they run, so they
 * also see changes made since the last render.
 */
import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import type { AuditCheckPointRow } from '@/shell/store/rows/auditing';

import { checkPointKey, merged, without } from './checkPoints';
import { loadCheckPointChoices } from './requests';

const setChoices = (payload: readonly AuditCheckPointRow[]) => cdispatch({ type: 'CheckPointsData', payload });
const markedChoices = () => getState().CheckPointsData.filter(({ Checked }) => Checked);

/** The check points that can still be added to the new audit, with the user's marks. */
export function useCheckPointChoices() {
  const { CheckPointsData, displayCheckPoints } = useFields('CheckPointsData', 'displayCheckPoints');
  const [status, setStatus] = useState<{ loading: boolean; failure?: string }>({ loading: true });
  const startRequest = useLatestRequest();

  const load = async (search: string) => {
    const isLatest = startRequest();
    // Remembered so that later marks can be told apart: with A marked before the request and B
    // during it, only B stays marked.
    const earlierMarks = markedChoices();
    setStatus({ loading: true });
    const answer = await loadCheckPointChoices(search);
    // An answer overtaken by a newer search is dropped before it can touch the status or the rows.
    if (!isLatest()) return;
    setStatus({ loading: false, failure: answer.ok ? undefined : failureText(answer) });
    // After a failure the earlier rows and marks stay as they are.
    if (!answer.ok) return;
    // A new list starts unmarked, but for the taps made while it was loading.
    const kept = new Set(without(markedChoices(), earlierMarks).map(checkPointKey));
    setChoices(without(answer.rows, getState().displayCheckPoints).map((row) => ({ ...row, Checked: kept.has(checkPointKey(row)) })));
  };
  useWatch([], () => load(''));

  const toggle = (tapped: AuditCheckPointRow) =>
    setChoices(
      getState().CheckPointsData.map((row) => (checkPointKey(row) === checkPointKey(tapped) ? { ...row, Checked: !row.Checked } : row)),
    );

  const addMarked = () => {
    // Must come before the next line, which removes the marked rows from the field that
    // markedChoices reads.
    cdispatch({ type: 'displayCheckPoints', payload: merged(getState().displayCheckPoints, markedChoices()) });
    setChoices(getState().CheckPointsData.filter(({ Checked }) => !Checked));
  };

  return { ...status, choices: without(CheckPointsData, displayCheckPoints), load, toggle, addMarked };
}
