import { readStored } from '@/platform/storage';
import { acceptAnyForm, commonSelect, likePattern, post, type Answer, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { isPositive } from '@/shell/store/compare';
import type { Id, Value } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import type { LineDetails } from '@/steps/checklist/line';

import { complaintDetail } from '../complaintDetail';

const wholeList = { size: 1000 };

export async function LoadChecklist(complaintId: Id): Promise<Answer<ChecklistRow>> {
  const answer = await commonSelect<ChecklistRow>('CCMCHECKPOINTSDETID', { p1: complaintId }, wholeList);
  const { rows } = answer;
  const seen = new Map<string, number>();
  // The key may be missing or the same in several rows.
  const lineIdOf = ({ CCMCheckPointsDetIDPK, CCMCheckPointID }: ChecklistRow) => {
    const keys = `${CCMCheckPointsDetIDPK} ${CCMCheckPointID}`;
    seen.set(keys, (seen.get(keys) ?? 0) + 1);
    return `${keys} ${seen.get(keys)}`;
  };
  // The shared checklist reads the status name and the total under these names.
  return {
    ...answer,
    rows: rows.map((row) => ({
      ...row,
      lineId: lineIdOf(row),
      CheckStatusName: row.CCMCheckStatusName,
      TotalCount: Number(row.TotalCount) || rows.length,
    })),
  };
}

export const loadStatuses = (complaintId: Id) => commonSelect<ChecklistRow>('CCMCHECKSTATUSIDPK', { p1: complaintId }, wholeList);

/** The first row holds the check point's stored correction, action taken and condition. */
export const LoadCheckpointDetails = (complaintId: Id, row: ChecklistRow) =>
  commonSelect<ChecklistRow>('CCMCHECKPOINTSDET', { p1: complaintId, p4: row.CCMCheckPointID ?? null }, wholeList);

export const searchPickList = (kind: string, search = '') => complaintDetail<ChecklistRow>(kind, { p11: likePattern(search) }, 500);

export type PickIds = Record<'correction' | 'actionTaken' | 'condition', Value>;

export const SaveCheckpointDetail = (complaintId: Id, row: ChecklistRow, { status, value, remarks }: LineDetails, picks: PickIds) =>
  complaintDetail('ANACHECKPOINTDETID', {
    p1: complaintId,
    p2: value || row.CCTechValue || null,
    p3: row.CCMCheckPointID || null,
    p4: status.id,
    p5: picks.condition || null,
    p6: picks.actionTaken || null,
    p7: picks.correction || null,
    p8: row.CCMCheckPointsDetIDPK || null,
    p11: remarks || null,
  });

/** One row of form 1449. The first twenty keys have a capital P. */
export const ChecklistResultRecord = (row: ChecklistRow, user: Value, time: string): Slots => ({
  P1: row.CCMCheckPointsDetIDPK || 0,
  P2: row.CCMCheckPointsCode1 || '',
  P3: row.CCMCheckPoint1 || '',
  P4: row.CCTechValue || '',
  P5: row.IsCCTechStatus || false,
  P6: row.CCTechRemarks || '',
  P7: row.CCSupValue || '',
  P8: row.IsCCSupStatus || false,
  P9: row.CCSupRemarks || '',
  P10: row.IsCCTypeofCheckpoints || false,
  P11: row.CCSupStatusKey || 0,
  P12: row.CCTechStatusKey || 0,
  P13: row.IsBCCCMType || false,
  P14: row.IsDraft || false,
  P15: row.Remarks || null,
  P16: row.ComplaintID || null,
  P17: row.CCMCheckPointID || true,
  P18: isPositive(row.CCMCheckStatusID) && row.CCMCheckStatusID,
  P19: row.IsActive || 0,
  P20: row.DeleStat || 0,
  p21: user,
  p22: time,
  p23: user,
  p24: time,
});

export async function SaveChecklist(rows: readonly ChecklistRow[]): Promise<Answer<unknown>> {
  const user = await readStored('UserID');
  const time = formatDateTime();
  return acceptAnyForm(await post('FP1449S1/', { data: rows.map((row) => ChecklistResultRecord(row, user, time)) }));
}
