import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { toastFailure } from '@/shell/dialogs';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { AuditOccupantRule } from '@/shell/store/rows/auditing';

import { recordIn } from './recordIn';
import { selectAudits } from './selectAudits';

let isRefusal = refusalCheck();
onLogout(() => {
  isRefusal = refusalCheck();
});

/** A failed load keeps the previous rule. */
export async function loadOccupantRule() {
  const answer = await selectAudits<AuditOccupantRule>('FAOccupantDetailsCheck');
  if (answer.ok) cdispatch({ type: 'isFAOccupantMandatory', payload: answer.rows[0] ?? [] });
  return answer;
}

/** Whether the occupant's feedback follows the audit details. */
export const isOccupantRequired = (): boolean => sameId(recordIn(getState().isFAOccupantMandatory)?.FAOccupantDetails, 1);

/** Loads a rule that is still missing. False while another try may help: going on would skip a required occupant page. */
export async function ensureOccupantRule(): Promise<boolean> {
  if (recordIn(getState().isFAOccupantMandatory)) return true;
  const answer = await loadOccupantRule();
  if (answer.ok || isRefusal(answer)) return true;
  toastFailure(answer);
  return false;
}
