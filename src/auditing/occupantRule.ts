import { toastFailure } from '@/shell/dialogs';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { AuditOccupantRule } from '@/shell/store/rows/auditing';

import { recordIn } from './recordIn';
import { selectAudits } from './selectAudits';

let hasFailed = false;
onLogout(() => (hasFailed = false));

/** A failed load keeps the previous rule. */
export async function loadOccupantRule() {
  const answer = await selectAudits<AuditOccupantRule>('FAOccupantDetailsCheck');
  hasFailed = !answer.ok;
  if (answer.ok) cdispatch({ type: 'isFAOccupantMandatory', payload: answer.rows[0] ?? [] });
  return answer;
}

/** Without the rule an audit would skip a required occupant page, so a failed load is retried on the way there. */
export function retryOccupantRule(): void {
  if (hasFailed) void loadOccupantRule();
}

/** Whether the occupant's feedback follows the audit details. */
export const isOccupantRequired = (): boolean => sameId(recordIn(getState().isFAOccupantMandatory)?.FAOccupantDetails, 1);

/** Loads a rule that is still missing. False while there is no answer: going on would skip a required occupant page. */
export async function ensureOccupantRule(): Promise<boolean> {
  if (recordIn(getState().isFAOccupantMandatory)) return true;
  const answer = await loadOccupantRule();
  if (answer.outcome === 'none') toastFailure(answer);
  return answer.outcome !== 'none';
}
