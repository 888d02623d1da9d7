import type { Pending } from '@/capture/currentWork/pending';
import { pendingOf } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { commonSelect, type Answer } from '@/shell/service';
import type { WorkOrderRow } from '@/shell/store/records';

/**
 * The queue name of a breakdown's new asset, and of its switch to a general complaint: the latest change replaces one that got
 * no answer.
 */
export const assetChange = 'asset change';

/** The retry queue of a breakdown's analysis, also before it has started. */
export const analysisQueue = (workOrder: WorkOrderRow | undefined): Pending =>
  pendingOf({ module: 'analysis', key: workOrder?.ComplaintIDPK ?? '0' });

export const makeGeneral = (workOrder: WorkOrderRow | undefined): Promise<Answer<never>> =>
  commonSelect('ASSETCHANGE', { p1: workOrder?.ComplaintIDPK ?? null, p2: 1 });

/** For a user who has left the page of the change. */
export const alertAssetFailure = (workOrder: WorkOrderRow | undefined, reason: string): void =>
  void alert(`Asset of workorder ${workOrder?.ComplaintNo ?? ''}`, reason);
