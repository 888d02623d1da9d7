/*
 * Turns the answers of a checklist into records of 27 slots and posts them in one request.
 * SaveChecklist leaves the timing to saveAnswers, which hands its callback the lines and the bulk
 * status; each line's row then becomes a record, with one context shared by all of them.
 */
import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { post, type Answer, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { sameId } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { NOT_DONE } from '@/steps/checklist/line';
import { saveAnswers } from '@/steps/checklist/workChecklist';

type Context = {
  /** The status of "Set All"; 0 while each row has its own. */
  bulk: Value;
  userId: string | null;
  time: string;
};

/**
 * A bulk status other than 0 wins: bulk 3 over a row's own 2 gives 3. With bulk 0 the row's own 2
 * is kept, while an own 0 becomes NOT_DONE.
 */
function statusOf({ RMCCMCheckStatusID: own }: ChecklistRow, bulk: Value): Value {
  if (!sameId(bulk, 0)) return bulk || NOT_DONE;
  return sameId(own, 0) ? NOT_DONE : (own ?? null);
}

/**
 * The ?? null slots keep a 0 or an empty text from the row and replace only a missing value. In
 * p16 a missing or non-numeric amount ends as 0, and '12.5' as 12.5.
 */
const checklistRecord = (row: ChecklistRow, { bulk, userId, time }: Context): Slots => ({
  p1: row.RMBDMCheckPointsDetIDPK ?? null,
  p2: row.BDMCheckPoint ?? null,
  p3: row.RMTechValue ?? null,
  p4: row.RMTechStatus ?? null,
  p5: row.RMTechRemarks ?? null,
  p6: row.RMSupValue ?? null,
  p7: row.RMSupStatus ?? null,
  p8: row.RMSupRemarks ?? null,
  p9: row.IsTypeofCheckpoints || 0,
  p10: row.SupStatusKey ?? null,
  p11: row.TechStatusKey ?? null,
  p12: row.RMCategoryKey ?? null,
  p13: row.RMCategorySubKey ?? null,
  p14: row.RMCategoryCheckPointKey ?? null,
  p15: row.RMCategoryCheckPointDetKey ?? null,
  p16: Number(row.RMBDMAmount) || 0,
  p17: 0,
  p18: row.Remarks ?? null,
  p19: row.IsActive ?? null,
  p20: row.RMBDMCheckPointID ?? null,
  p21: row.RMCCMComplaintID ?? null,
  p22: statusOf(row, bulk),
  p23: '0',
  p24: userId,
  p25: time,
  p26: userId,
  p27: time,
});

/** The records of form 865, one per check point. */
export const BuildChecklistRows = (rows: readonly ChecklistRow[], context: Context): Slots[] =>
  rows.map((row) => checklistRecord(row, context));

/** Sends all rows, after an earlier save that is still running. */
export function SaveChecklist(work: Work): Promise<Answer<unknown>> {
  // Taken at the call and not in the callback, which may have to wait, so the records carry the
  // time at which saving was asked for.
  const time = formatDateTime();
  return saveAnswers(work, async ({ lines, bulk }) => {
    const rows = lines.map(({ row }) => row);
    return post('FP865S1/', { data: BuildChecklistRows(rows, { bulk, time, userId: await readStored('UserID') }) });
  });
}
