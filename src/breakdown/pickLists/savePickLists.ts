import type { Answer, Slots } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

import { complaintDetail } from '../complaintDetail';
import { analysisLists, closingLists, executionLists, type ClosingLists, type PickList } from './lists';
import { pickListValue } from './rules';

const closingSlots = (lists: ClosingLists, state: State): Slots => ({
  p11: pickListValue(lists.actionCode, state),
  p14: pickListValue(lists.conditionOnLeaving, state),
  p16: pickListValue(lists.carriedOut, state),
});

/**
 * Saves the pick-list values of a stage; several of them reach the service in no other request. `state` is the store
 * as it was when the user confirmed. The request updates the work order, so it can safely be repeated.
 */
export function savePickLists(stage: Stage, recordId: Id, state: State): Promise<Answer<unknown>> {
  const p1 = state.SelectedCCmComplaint[0]?.ComplaintIDPK ?? '0';
  if (stage === 'execution') return complaintDetail('SAVECARRIEDOUTEXE', { p1, p4: recordId, ...closingSlots(executionLists, state) });
  return complaintDetail('SAVECARRIEDOUT', {
    p1,
    p2: recordId,
    p12: pickListValue(analysisLists.conditionOnArrival, state),
    p13: pickListValue(analysisLists.componentsAffected, state),
    p15: pickListValue(analysisLists.observation, state),
    ...(state.IntimatetoClose === 'Yes' && closingSlots(closingLists, state)),
  });
}

/** Forgets what was picked and typed in the given lists. */
export function clearLists(lists: Record<string, PickList>): void {
  for (const { pickedField, typedField } of Object.values(lists)) {
    cdispatch({ type: pickedField, payload: [] });
    cdispatch({ type: typedField, payload: '' });
  }
}

/** Forgets what was picked and typed in a stage. */
export const clearPickLists = (stage: Stage): void =>
  clearLists(stage === 'execution' ? executionLists : { ...analysisLists, ...closingLists });
