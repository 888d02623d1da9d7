import { perWork, type Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { commonSelect, post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { toLine, type Line, type LineColumns } from '@/steps/checklist/line';

import { subLineRecord } from './lineRecords';

export const subColumns: LineColumns = {
  id: 'PPMCreationSubAssetDetIDPK',
  name: 'CheckPointName',
  status: 'PPMCheckStatusID',
  value: 'SubCheckPointsValue',
  remarks: 'ChkPointsTechRemarks',
  range: { min: 'ChkPointsLow', max: 'ChkPointsPPMHigh' },
  remarksCountAsAdded: true,
};

/** By checkpoint, the sub-lines whose save has not been accepted yet. */
const unsaved = perWork(() => new Map<string, Map<string, Line>>());

function unsavedOf(work: Work, checkpoint: Line): Map<string, Line> {
  const subLines = unsaved(work).get(checkpoint.id) ?? new Map<string, Line>();
  unsaved(work).set(checkpoint.id, subLines);
  return subLines;
}

/** Unsaved entries replace the service's rows: otherwise the next Save would overwrite them with the old values. */
export async function LoadSubChecklist(work: Work, checkpoint: Line): Promise<Answer<Line>> {
  const { PPMCreationAssetID, PPMCheckPointID } = checkpoint.row;
  // Copied first: a save that is accepted meanwhile may be missing from the answer.
  const entered = new Map(unsavedOf(work, checkpoint));
  const answer = await commonSelect<ChecklistRow>('SUBCHECKLISTIDPK', { p4: PPMCreationAssetID ?? null, p5: PPMCheckPointID ?? null });
  return { ...answer, rows: answer.rows.map((row) => toLine(row, subColumns)).map((line) => entered.get(line.id) ?? line) };
}

/** Sends sub-lines, together with those of the same checkpoint that failed before. Repeated before a standby or an upload. */
export function SaveSubChecklist(work: Work, checkpoint: Line, subLines: readonly Line[]): Promise<Answer<unknown>> {
  const waiting = unsavedOf(work, checkpoint);
  for (const line of subLines) waiting.set(line.id, line);
  const sent = [...waiting.values()];
  const time = formatDateTime();
  return work.pending.save(`sub-checklist ${checkpoint.id}`, async () => {
    const userId = await readStored('UserID');
    const answer = await post('FP1845S1/', { data: sent.map(({ row }) => subLineRecord(row, { userId, time })) });
    if (answer.ok) for (const line of sent) if (waiting.get(line.id) === line) waiting.delete(line.id);
    return answer;
  });
}
