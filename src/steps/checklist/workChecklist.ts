import { useLayoutEffect } from 'react';

import { perWork, type EntriesCheck, type Work } from '@/capture/currentWork/work';
import type { Answer } from '@/shell/service';

import { checklistReducer, type Checklist, type ChecklistAction } from './checklistReducer';
import { useChecklist, type ChecklistOptions } from './useChecklist';

/** `areUnsent` from a change by the user until the next save begins, which the queue counts. */
type Answers = Pick<Checklist, 'lines' | 'bulk'> & { areUnsent: boolean };

const saveName = 'checklist';
const answersOf = perWork((): Answers => ({ lines: [], bulk: 0, areUnsent: false }));

/** For `useWork`. */
export const hasUnsentAnswers: EntriesCheck = (_, work) => answersOf(work).areUnsent;

/** Whether the last save of the answers has not been accepted yet. */
export const hasQueuedAnswers = (work: Work): boolean => work.pending.has(saveName);

/** Whether there are lines to save. Those of an earlier visit count before the checklist has loaded again. */
export const hasAnswers = (work: Work): boolean => answersOf(work).lines.length > 0;

/**
 * Sends the answers. Until they are accepted they are retried before a standby or an upload. A retry reads them
 * again, so a value that the service refused and the user has since corrected can't block the work order.
 */
export function saveAnswers(work: Work, send: (answers: Answers) => Promise<Answer<unknown>>): Promise<Answer<unknown>> {
  const sendLatest = () => send({ ...Object.assign(answersOf(work), { areUnsent: false }) });
  // An empty list holds nothing to lose, so its failure must not block the upload.
  return hasAnswers(work) ? work.pending.save(saveName, sendLatest) : sendLatest();
}

/** `useChecklist` for the answers of `saveAnswers`. Those of an earlier visit that was left unfinished replace the service's rows. */
export function useWorkChecklist(work: Work, options: ChecklistOptions) {
  const enteredRows = () => new Map(work.entries || hasQueuedAnswers(work) ? answersOf(work).lines.map(({ id, row }) => [id, row]) : []);
  const state = useChecklist({ ...options, enteredRows });
  const { lines, bulk } = state.checklist;
  useLayoutEffect(() => {
    if (lines.length > 0) Object.assign(answersOf(work), { lines, bulk });
  });
  const dispatch = (action: ChecklistAction) => {
    // Not for a tap that changes nothing.
    answersOf(work).areUnsent ||= checklistReducer(state.checklist, action) !== state.checklist;
    state.dispatch(action);
  };
  return { ...state, dispatch };
}
