import { alert, failureText, noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import type { WorkOrderListParams } from '@/shell/navigation/routes';
import { commonSelect, type Answer, type SelectPath } from '@/shell/service';
import { getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { Id, Value } from '@/shell/store/records';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';

import type { Claim } from './createWork';
import { refusalCheck } from './refusalCheck';
import { closeWork, currentWork } from './work';

export const takenMessage = 'You cannot start this workorder as its assigned to someone else.';

/** The service answered the claim with a refusal, so sending it again may never help. */
export class ClaimRefused extends Error {}

/** Builds what a failed claim rejects with. */
export function claimErrors(): (answer: Answer<unknown>) => Error {
  const isRefusal = refusalCheck();
  return (answer) => new (isRefusal(answer) ? ClaimRefused : Error)(answer.ok ? noAnswer : failureText(answer));
}

export type ClaimSpec = {
  /** The query kind. */
  kind: string;
  path?: SelectPath;
  /** The work order's key, sent as p1. */
  key: Id | null;
  p2?: Value;
  /** The answer's column that holds the stage record id. */
  column: string;
  /** Set where an answer of 0 means that another technician has the work order: the list to return to. */
  listWhenTaken?: { route: 'PPMListitem' | 'HouseKeepingListitem' | 'ServiceBasedListitem' } & WorkOrderListParams;
};

/** Builds the `claim` of `useWork`. */
export function claimFrom({ kind, path, key, p2 = null, column, listWhenTaken }: ClaimSpec): Claim {
  let startTime: string | undefined;
  const claimError = claimErrors();
  return async () => {
    // A retry keeps this work order's start time, even if another one was started since.
    startTime ??= getState().WOStartTime;
    const answer = await commonSelect<Record<string, Id | null>>(kind, { p1: key, p2, p9: startTime }, { path });
    const id = answer.rows[0]?.[column];
    if (!answer.ok) throw claimError(answer);
    if (!listWhenTaken || !sameId(id, 0)) return id;

    reloadOverviews('uploaded');
    reloadWorkOrders();
    if (currentWork()?.isStill(key ?? '')) {
      closeWork();
      openRoute(listWhenTaken.route, { statusid: listWhenTaken.statusid });
    }
    void alert(takenMessage);
    throw new Error(takenMessage);
  };
}
