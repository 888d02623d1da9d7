import type { ClaimSpec } from '@/capture/currentWork/claimFrom';
import type { PhotoSpec } from '@/capture/photos/photoSpec';
import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { WorkOrderRow } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import type { DialogFormat } from '@/steps/checklist/CheckpointDialog';
import type { LineColumns, Verdict } from '@/steps/checklist/line';
import type { CardRow } from '@/workorders/lists/definition';

export type LineContext = {
  /** The status of "Set All", unless a single line was changed after it. */
  bulk: 0 | Verdict;
  userId: string | null;
  time: string;
};

/** Everything in which the checklist page of one scheduled module differs from the others. */
export type ChecklistSpec = {
  /** What the first card says about the work order. */
  cardRows: readonly CardRow[];
  claim(): Pick<ClaimSpec, 'kind' | 'column' | 'p2'>;
  /** Written to the store when the page opens. */
  initialFields(row: WorkOrderRow): Partial<State>;
  /** The columns in which a resumed work order brings back what was entered. */
  resumeColumns: Record<'remarks' | 'name' | 'email' | 'contact' | 'occupantRemarks' | 'rating', string>;
  /** The query for the lines. */
  kind: string;
  columns: LineColumns;
  dialog: DialogFormat;
  linePhoto: PhotoSpec<'line'>;
  savePath: string;
  lineRecord(row: ChecklistRow, context: LineContext): Slots;
  /** Receives the lines on every tap of Next; the upload summary counts them. */
  countField: 'CheckListDataCount' | 'HKCheckListDataCount' | 'SBCheckListDataCount';
  /** Receives them too, once they have passed the mandatory check. */
  acceptedField?: 'PPMCheckpoints';
  standby: { kind: string; time(): string };
};

/** What the line photos of all modules have in common. */
export const linePhoto = {
  limit: 1,
  firstOnly: true,
  title: 'Checklist Image',
  text: (count: number) => `Add Checklist Images       ${count}/1 `,
};
