import { countAsUnsentWork } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { WorkOrderRow } from '@/shell/store/records';

import type { Stage } from './breakdownStage';
import type { ActionName } from './WorkOrderActionSheet/sheetModel';

type ActionState = {
  /** The action whose request is in flight. */
  running?: ActionName;
  /** The list row that was accepted. After a reload the service decides whether the work order still is. */
  acceptedRow?: WorkOrderRow;
  /** The forward whose first request was accepted. A retry of the same one sends only the second. */
  announced?: { row: WorkOrderRow; remarks: string };
  /** A list row that an action has made out of date. It offers no actions until the list has reloaded. */
  staleRow?: WorkOrderRow;
};

/** By work order rather than by sheet, so that closing and reopening a sheet loses neither a busy state nor a result. */
const states = observable<Readonly<Record<string, ActionState>>>({});
onLogout(() => states.set({}));
// The other actions hold nothing that the user has entered.
countAsUnsentWork(() => Object.values(states.get()).some(({ running }) => running === 'reassign'));

export const actionKey = (row: WorkOrderRow, stage?: Stage): string =>
  [row.PPMCreationAssetIDPK, row.RMCCMComplaintIDPK, row.ComplaintIDPK, row.ComplaintIDPK && stage].join();

export const actionState = (key: string): ActionState => states.get()[key] ?? {};

export const useActionState = (key: string): ActionState => states.useValue()[key] ?? {};

export const updateActionState = (key: string, change: ActionState): void =>
  states.set({ ...states.get(), [key]: { ...actionState(key), ...change } });

/** Reports a failure after the sheet has closed. It names the work order, because another one may be open by then. */
export const alertLateFailure = ({ ComplaintNo, RMComplaintNo, WorkOrder }: WorkOrderRow, message: string): void =>
  void alert(`Workorder ${ComplaintNo ?? RMComplaintNo ?? WorkOrder ?? ''}`, message);

/** Runs one action at a time for each work order. */
export async function runAction(key: string, name: ActionName, action: () => Promise<unknown>): Promise<void> {
  if (actionState(key).running) return;
  updateActionState(key, { running: name });
  try {
    await action();
  } finally {
    updateActionState(key, { running: undefined });
  }
}
