import type { Refusal } from '@/shell/dialogs';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

import {
  DONE,
  isVerdict,
  toLine,
  withOption,
  withSavedDetails,
  withStatus,
  type Line,
  type LineColumns,
  type LineDetails,
  type StatusOption,
  type Verdict,
} from './line';

export type Checklist = {
  columns: LineColumns;
  lines: readonly Line[];
  /** The service's own count, which the progress is measured against. */
  total: number;
  /** State, not derived: a status picked in the dialog changes the line at once, but counts only when it is saved. */
  doneIds: ReadonlySet<string>;
  /** Mandatory lines that are still unanswered. */
  openIds: ReadonlySet<string>;
  percent: number;
  /** The status given to all lines at once; 0 again as soon as a single line changes. */
  bulk: 0 | Verdict;
};

export type ChecklistAction =
  /** `needsAnswer` says which mandatory lines are open. Default: those neither done nor not done. */
  | { type: 'loaded'; rows: readonly ChecklistRow[]; needsAnswer?(line: Line): boolean }
  | { type: 'answered'; id: string; status: Verdict }
  | { type: 'allAnswered'; status: Verdict }
  | { type: 'statusPicked'; id: string; status: StatusOption }
  | { type: 'detailsSaved'; id: string; details: LineDetails };

const none: ReadonlySet<string> = new Set();

export const emptyChecklist = (columns: LineColumns): Checklist => ({
  columns,
  lines: [],
  total: 0,
  doneIds: none,
  openIds: none,
  percent: 0,
  bulk: 0,
});

/** For the first mandatory line that is still unanswered. */
export function openLineRefusal({ lines, openIds }: Checklist): Refusal | undefined {
  const open = lines.find(({ id }) => openIds.has(id));
  return open && [open.id, 'Check all the mandatory fields.'];
}

const idsOf = (lines: readonly Line[]) => new Set(lines.map(({ id }) => id));
const percentOf = (done: number, total: number) => (total > 0 ? (done * 100) / total : 0);

function toggled(ids: ReadonlySet<string>, id: string, isIn: boolean): ReadonlySet<string> {
  if (ids.has(id) === isIn) return ids;
  const changed = new Set(ids);
  if (isIn) changed.add(id);
  else changed.delete(id);
  return changed;
}

const replaced = (state: Checklist, line: Line): Checklist => ({
  ...state,
  lines: state.lines.map((old) => (old.id === line.id ? line : old)),
});

function answered(state: Checklist, line: Line): Checklist {
  const doneIds = toggled(state.doneIds, line.id, line.status === DONE);
  const openIds = toggled(state.openIds, line.id, false);
  return { ...replaced(state, line), doneIds, openIds, percent: percentOf(doneIds.size, state.total), bulk: 0 };
}

export function checklistReducer(state: Checklist, action: ChecklistAction): Checklist {
  const { columns } = state;

  if (action.type === 'loaded') {
    const { rows, needsAnswer = ({ status }) => !isVerdict(status) } = action;
    const lines = rows.map((row) => toLine(row, columns));
    const total = Number(rows[0]?.TotalCount) || 0;
    const doneIds = idsOf(lines.filter(({ status }) => status === DONE));
    const openIds = idsOf(lines.filter((line) => line.isMandatory && needsAnswer(line)));
    return { columns, lines, total, doneIds, openIds, percent: percentOf(doneIds.size, total), bulk: 0 };
  }

  if (action.type === 'allAnswered') {
    const lines = state.lines.map((line) => withStatus(line, action.status, columns));
    const isDone = action.status === DONE;
    return { ...state, lines, doneIds: isDone ? idsOf(lines) : none, openIds: none, percent: isDone ? 100 : 0, bulk: action.status };
  }

  const line = state.lines.find(({ id }) => id === action.id);
  if (!line) return state;
  switch (action.type) {
    case 'answered':
      return line.status === action.status ? state : answered(state, withStatus(line, action.status, columns));
    case 'statusPicked':
      return isVerdict(action.status.id) ? state : { ...replaced(state, withOption(line, action.status, columns)), bulk: 0 };
    case 'detailsSaved':
      return answered(state, withSavedDetails(line, action.details, columns));
  }
}
