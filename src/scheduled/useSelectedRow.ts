import { useFields } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';

/** The row of the work order that was started. */
export const useSelectedRow = (): WorkOrderRow | undefined => useFields('SelectedCCmComplaint').SelectedCCmComplaint[0];
