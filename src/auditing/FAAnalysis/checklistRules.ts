import type { Refusal } from '@/shell/dialogs';
import { sameId } from '@/shell/store/compare';
import { isVerdict, type Line, type LineColumns } from '@/steps/checklist/line';

export const auditColumns: LineColumns = {
  id: 'RMBDMCheckPointsDetIDPK',
  name: 'RMCheckPointName',
  status: 'RMCCMCheckStatusID',
  value: 'RMTechValue',
  remarks: 'RMTechRemarks',
  mandatory: 'IsMandatory',
};

/** Whether a loaded mandatory line is still open. In a resumed audit the tenant's further statuses count as answers too. */
export const needsAnswer = ({ row, status }: Line, isResumed: boolean): boolean =>
  isResumed ? sameId(row.RMCCMCheckStatusID, 0) : !isVerdict(status);

/** For the first line without a picture. A row that has no picture flag at all passes. */
export function missingPicture(lines: readonly Line[]): Refusal | undefined {
  const index = lines.findIndex(({ row }) => sameId(row.FAImage, 0));
  const line = lines[index];
  return line && [line.id, `Kindly add Image for  ${index + 1}.${line.name} checkpoint`];
}
