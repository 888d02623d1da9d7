import { failureText } from '@/shell/dialogs';
import { cdispatch, getState, useFields } from '@/shell/store';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { HousekeepingCountRecord } from '@/shell/store/rows/washroom';

import { requestCounts } from './requests';

const kinds = { HKTodayWOCount: 'HOUSEKEEPINGTODAYCOUNTDEATILS', HKAssignToMeWOCount: 'HOUSEKEEPINGASSIGNTOMECOUNTDEATILS' };
export type CountField = keyof typeof kinds;

/** Why a field has no counts at all. A failed reload keeps the earlier counts and is not listed. */
const failures = observable<Partial<Record<CountField, string>>>({});
onLogout(() => failures.set({}));

const latestRequests = { HKTodayWOCount: 0, HKAssignToMeWOCount: 0 };

export async function LoadHKCounts(field: CountField): Promise<void> {
  const request = (latestRequests[field] += 1);
  const answer = await requestCounts(kinds[field]);
  if (request !== latestRequests[field]) return;
  if (answer.ok) cdispatch({ type: field, payload: answer.rows });
  failures.set({ ...failures.get(), [field]: answer.ok || getState()[field].length > 0 ? undefined : failureText(answer) });
}

export function useCounts(field: CountField) {
  const {
    [field]: [counts],
  } = useFields(field);
  const failure = failures.useValue()[field];
  const count = (column: keyof HousekeepingCountRecord) => Math.max(0, Number(counts?.[column]) || 0);
  return {
    failure,
    closedShare: Math.min(1, count('ClosedCount') / count('TotalCount') || 0),
    /** A count as it is shown: a dash while it could not be loaded. */
    text: (column: keyof HousekeepingCountRecord) => (failure ? '–' : String(count(column))),
  };
}
