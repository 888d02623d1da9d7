import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { commonSelect, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { saveAnswers } from '@/steps/checklist/workChecklist';

import type { ChecklistSpec } from './checklistSpec';

/** Asks for the lines of a work order, or for the statuses that a line can have. */
export const LoadChecklist = (kind: string, { key }: Work): Promise<Answer<ChecklistRow>> =>
  commonSelect(kind, { p1: key }, { size: 1000 });

/** Sends all lines. */
export function SaveChecklist(spec: ChecklistSpec, work: Work): Promise<Answer<unknown>> {
  const time = formatDateTime();
  return saveAnswers(work, async ({ lines, bulk }) => {
    const context = { bulk, time, userId: await readStored('UserID') };
    return post(spec.savePath, { data: lines.map(({ row }) => spec.lineRecord(row, context)) });
  });
}
