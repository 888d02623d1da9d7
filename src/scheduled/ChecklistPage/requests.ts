import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { commonSelect, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import type { Checklist } from '@/steps/checklist/checklistReducer';

import type { ChecklistSpec } from './checklistSpec';

/** Asks for the lines of a work order, or for the statuses that a line can have. */
export const LoadChecklist = (kind: string, { key }: Work): Promise<Answer<ChecklistRow>> =>
  commonSelect(kind, { p1: key }, { size: 1000 });

/**
 * Sends all lines. Until the save is accepted it is retried before a standby or an upload. A retry reads the lines
 * again, so a value that the service refused and the user has since corrected can't block the work order.
 */
export async function SaveChecklist(spec: ChecklistSpec, work: Work, getChecklist: () => Checklist): Promise<Answer<unknown> | undefined> {
  if (getChecklist().lines.length === 0) return undefined;
  const time = formatDateTime();
  return work.pending.save('checklist', async () => {
    const { lines, bulk } = getChecklist();
    const context = { bulk, time, userId: await readStored('UserID') };
    return post(spec.savePath, { data: lines.map(({ row }) => spec.lineRecord(row, context)) });
  });
}
