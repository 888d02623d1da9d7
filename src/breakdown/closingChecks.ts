import type { Refusal } from '@/shell/dialogs';
import { isEmptyWhenSent } from '@/shell/service/cleanText';
import { sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';

import { closingLists, executionLists, type ClosingLists } from './pickLists/lists';
import { pickListRefusal } from './pickLists/rules';

const closureNotPermitted =
  'Work order closure not permitted for selected condition status. Please put the work order on standby / Select “No” to complete the stage.';

/** Some conditions on leaving forbid closing. A typed condition has no flag, so the work order's own applies. */
function closureRefusal({ conditionOnLeaving }: ClosingLists, state: State): Refusal | undefined {
  const condition = state[conditionOnLeaving.pickedField][0] ?? state.SelectedCCmComplaint[0];
  return sameId(condition?.IsAllmain, 1) ? [conditionOnLeaving.kind, closureNotPermitted] : undefined;
}

/** Why Next on the analysis closing page is refused, if it is. With "No" the lists and the closure rule don't apply. */
export function analysisClosingRefusal(state: State): Refusal | undefined {
  const closes = state.IntimatetoClose !== 'No';
  const missingList = closes ? pickListRefusal(closingLists, state) : undefined;
  if (missingList) return missingList;
  if (isEmptyWhenSent(state.CCMEmpFeedBack)) return ['remarks', 'Technician Remark should not be empty'];
  if (state.BDMTechSign.length === 0 && state.BDMTechSignDrag !== 'ok') return ['signature', 'Technician signature should not be empty'];
  return closes ? closureRefusal(closingLists, state) : undefined;
}

/** Why Next on the execution screen is refused, if it is. */
export function executionRefusal(state: State): Refusal | undefined {
  // Not `SignDrag`: all pads share that flag, so it may be left over from another work order.
  if (state.EXETechSign.length === 0 && state.BDMExeTechSignDrag !== 'ok') return ['signature', 'Technician signature is empty'];
  const missingList = pickListRefusal(executionLists, state);
  if (missingList) return missingList;
  if (isEmptyWhenSent(state.CCMEmpFeedBack)) return ['remarks', 'Technician remarks is empty'];
  return closureRefusal(executionLists, state);
}

/** Whether the occupant page comes before the upload. */
export const asksForOccupant = ({ SelectedCCmComplaint: [row] }: State): boolean => Number(row?.OccupantDetails) === 1;
