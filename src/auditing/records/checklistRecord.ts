import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { post, type Answer, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { sameId } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { NOT_DONE } from '@/steps/checklist/line';

type Context = {
  /** The status of "Set All"; 0 while each row has its own. */
  bulk: Value;
  userId: string | null;
  time: string;
};

function statusOf({ RMCCMCheckStatusID: own }: ChecklistRow, bulk: Value): Value {
  if (!sameId(bulk, 0)) return bulk || NOT_DONE;
  return sameId(own, 0) ? NOT_DONE : (own ?? null);
}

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

const latest = new WeakMap<Work, { rows: readonly ChecklistRow[]; bulk: Value }>();

/** Makes retries send these rows, so that a value that the service refused and the auditor has corrected can't block the audit. */
export const trackChecklist = (work: Work, rows: readonly ChecklistRow[], bulk: Value): void => void latest.set(work, { rows, bulk });

/** Sends all rows, after an earlier save that is still running. A failed save is retried before a standby or an upload. */
export function SaveChecklist(work: Work, rows: readonly ChecklistRow[], bulk: Value): Promise<Answer<unknown>> {
  const time = formatDateTime();
  const send = async () => {
    const current = latest.get(work) ?? { rows, bulk };
    return post('FP865S1/', { data: BuildChecklistRows(current.rows, { bulk: current.bulk, time, userId: await readStored('UserID') }) });
  };
  // An empty list holds nothing to lose, so its failure must not block the upload.
  return rows.length === 0 ? send() : work.pending.save('checklist', send);
}
