import { perWork } from '@/capture/currentWork/work';
import { getState, replaceQuietly } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';

const corrected = perWork((): { details?: WorkOrderRow } => ({}));

/** For a work order that is reopened: its list brings the row without the corrections. */
export function showCorrectedOccupant(): void {
  const [row] = getState().SelectedCCmComplaint;
  // Quietly: the screens below would take a changed selection for another work order.
  if (row) replaceQuietly('SelectedCCmComplaint', [{ ...row, ...corrected().details }]);
}

/** Corrects the occupant's details in the selected work order, which the upload sends. */
export function correctOccupant(details: WorkOrderRow): void {
  corrected().details = details;
  showCorrectedOccupant();
}
