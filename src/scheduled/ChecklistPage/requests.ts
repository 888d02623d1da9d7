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

/** Sends all lines. The save is remembered until it is accepted, and repeated before a standby or an upload. */
export async function SaveChecklist(spec: ChecklistSpec, work: Work, { lines, bulk }: Checklist): Promise<Answer<unknown> | undefined> {
  if (lines.length === 0) return undefined;
  const time = formatDateTime();
  return work.pending.save('checklist', async () => {
    const context = { bulk, time, userId: await readStored('UserID') };
    return post(spec.savePath, { data: lines.map(({ row }) => spec.lineRecord(row, context)) });
  });
}
