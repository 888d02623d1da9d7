import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { AuditOccupantRule } from '@/shell/store/rows/auditing';

import { recordIn } from './recordIn';
import { selectAudits } from './selectAudits';

/** A failed load keeps the previous rule. */
export async function loadOccupantRule() {
  const answer = await selectAudits<AuditOccupantRule>('FAOccupantDetailsCheck');
  if (answer.ok) cdispatch({ type: 'isFAOccupantMandatory', payload: answer.rows[0] ?? [] });
  return answer;
}

/** Whether the occupant's feedback follows the audit details. */
export const isOccupantRequired = (): boolean => sameId(recordIn(getState().isFAOccupantMandatory)?.FAOccupantDetails, 1);
