import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { perWork, type Work } from '@/capture/currentWork/work';
import { alert, failureText } from '@/shell/dialogs';
import type { State } from '@/shell/store/initialState';
import type { StepResult } from '@/steps/upload/runSteps';
import type { Stage } from '@/workorders/breakdownStage';

import { picksOf, savePickLists } from '../pickLists/savePickLists';

const refusalCheckOf = perWork(refusalCheck);

/**
 * Saves the pick-list values after the stage record, with one retry. No answer, or a first server error, fails the step, so
 * that the user can try again. A repeated refusal is only reported: the record is saved by then, and the user must be able to
 * finish.
 */
export async function SavePickListValues(stage: Stage, work: Work, state: State): Promise<StepResult | undefined> {
  const recordId = await work.recordId();
  const first = await savePickLists(stage, recordId, state);
  const answer = first.ok ? first : await savePickLists(stage, recordId, state);
  if (answer.ok) return undefined;
  if (!refusalCheckOf(work)(answer)) return answer;
  const picks = picksOf(stage, state).flatMap(({ title, value }) => (value === null ? [] : `${title}: ${value}`));
  if (picks.length > 0) {
    void alert('These selections were not saved', `${picks.join('\n')}\n\nThe server refused them: ${failureText(answer)}`);
  }
  return undefined;
}
