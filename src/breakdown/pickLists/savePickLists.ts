import type { Answer, Slots } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import type { Id } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

import { complaintDetail } from '../complaintDetail';
import { analysisLists, closingLists, executionLists, type ClosingLists, type PickList } from './lists';
import { pickListValue } from './rules';

const closingSlots = (lists: ClosingLists) => ({ p11: lists.actionCode, p14: lists.conditionOnLeaving, p16: lists.carriedOut });

/** The lists that a stage's save carries, by slot. */
function listsOf(stage: Stage, { IntimatetoClose }: State): Record<string, PickList> {
  if (stage === 'execution') return closingSlots(executionLists);
  const { conditionOnArrival: p12, componentsAffected: p13, observation: p15 } = analysisLists;
  return { p12, p13, p15, ...(IntimatetoClose === 'Yes' && closingSlots(closingLists)) };
}

/** What `savePickLists` sends. */
export const picksOf = (stage: Stage, state: State) =>
  Object.entries(listsOf(stage, state)).map(([slot, list]) => ({ slot, title: list.sheetTitle, value: pickListValue(list, state) }));

/**
 * Saves the pick-list values of a stage; several of them reach the service in no other request. `state` is the store
 * as it was when the user confirmed. The request updates the work order, so it can safely be repeated.
 */
export function savePickLists(stage: Stage, recordId: Id, state: State): Promise<Answer<unknown>> {
  const p1 = state.SelectedCCmComplaint[0]?.ComplaintIDPK ?? '0';
  const picks: Slots = Object.fromEntries(picksOf(stage, state).map(({ slot, value }) => [slot, value]));
  return stage === 'execution'
    ? complaintDetail('SAVECARRIEDOUTEXE', { p1, p4: recordId, ...picks })
    : complaintDetail('SAVECARRIEDOUT', { p1, p2: recordId, ...picks });
}

/** Forgets what was picked and typed in the given lists. */
export function clearLists(lists: Record<string, PickList>): void {
  for (const { pickedField, typedField } of Object.values(lists)) {
    cdispatch({ type: pickedField, payload: [] });
    cdispatch({ type: typedField, payload: '' });
  }
}
