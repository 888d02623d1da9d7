import { alert, failureText } from '@/shell/dialogs';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';
import type { StepResult } from '@/steps/upload/runSteps';
import type { Stage } from '@/workorders/breakdownStage';

import { picksOf, savePickLists } from '../pickLists/savePickLists';

/**
 * Saves the pick-list values after the stage record, with one retry. No answer fails the step, so that the user can try
 * again. A repeated refusal is only reported: the record is saved by then, and the user must be able to finish.
 */
export async function SavePickListValues(stage: Stage, recordId: Id, state: State): Promise<StepResult | undefined> {
  const first = await savePickLists(stage, recordId, state);
  const answer = first.ok ? first : await savePickLists(stage, recordId, state);
  const picks = picksOf(stage, state).flatMap(({ title, value }) => (value === null ? [] : `${title}: ${value}`));
  if (answer.outcome === 'refused' && picks.length > 0) {
    void alert('These selections were not saved', `${picks.join('\n')}\n\nThe server refused them: ${failureText(answer)}`);
  }
  return answer.outcome === 'none' ? answer : undefined;
}
