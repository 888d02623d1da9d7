import type { Id, Value } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

export const DONE = 1;
export const NOT_DONE = 2;
export type Verdict = typeof DONE | typeof NOT_DONE;

/** The columns of a module's checklist rows. */
export type LineColumns = {
  id: string;
  name: string;
  status: string;
  value: string;
  remarks: string;
  mandatory?: string;
  /** Where the dialog shows the allowed range of the value. */
  range?: { min: string; max: string };
  /** Stored remarks count as "Status Added", as a save in the dialog does. */
  remarksCountAsAdded?: boolean;
  /** A typed value of only blanks counts as empty. */
  blankValueIsEmpty?: boolean;
};

/** A checklist row in the one shape that the screens read. Records are built from `row`. */
export type Line = {
  id: string;
  name: string;
  /** 1 done, 2 not done, 0 unanswered, or another status of the tenant. */
  status: number;
  statusName: string;
  value: string;
  remarks: string;
  isMandatory: boolean;
  range?: { min: string; max: string };
  isStatusAdded: boolean;
  row: ChecklistRow;
};

export type StatusOption = { id: Id; name: string };

/** What the checkpoint dialog edits. The status id is 0 while none is chosen. */
export type LineDetails = { status: StatusOption; value: string; remarks: string };

const textOf = (value: Value) => String(value ?? '');

export function toLine(row: ChecklistRow, columns: LineColumns): Line {
  const { mandatory, range, remarksCountAsAdded = false } = columns;
  const remarks = textOf(row[columns.remarks]);
  return {
    id: textOf(row[columns.id]),
    name: textOf(row[columns.name]),
    status: Number(row[columns.status]) || 0,
    statusName: textOf(row.CheckStatusName),
    value: textOf(row[columns.value]),
    remarks,
    isMandatory: mandatory !== undefined && Number(row[mandatory]) === 1,
    range: range && { min: textOf(row[range.min]), max: textOf(row[range.max]) },
    isStatusAdded: row.statusok === 'ok' || (remarksCountAsAdded && remarks !== ''),
    row,
  };
}

export const isVerdict = (status: Value): boolean => Number(status) === DONE || Number(status) === NOT_DONE;

export const withStatus = (line: Line, status: Verdict, columns: LineColumns): Line => ({
  ...line,
  status,
  row: { ...line.row, [columns.status]: status },
});

/** Done and Not Done are always stored as numbers; other ids stay as the service sent them. */
export const withOption = (line: Line, { id, name }: StatusOption, columns: LineColumns): Line =>
  toLine({ ...line.row, [columns.status]: isVerdict(id) ? Number(id) : id, CheckStatusName: name }, columns);

export const withDetails = (line: Line, { status, value, remarks }: LineDetails, columns: LineColumns): Line =>
  toLine({ ...withOption(line, status, columns).row, [columns.value]: value, [columns.remarks]: remarks, statusok: 'ok' }, columns);

/** The same for a main line, where an emptied value keeps the earlier one; emptied remarks don't. */
export function withSavedDetails(line: Line, details: LineDetails, columns: LineColumns): Line {
  const isEmptied = (columns.blankValueIsEmpty ? details.value.trim() : details.value) === '';
  return withDetails(line, { ...details, value: isEmptied ? line.value : details.value }, columns);
}

/** The line's status as the dialog first shows it. */
export function optionOf({ status, statusName }: Line): StatusOption {
  if (status === DONE) return { id: DONE, name: 'DONE' };
  return status === NOT_DONE ? { id: NOT_DONE, name: 'NOT DONE' } : { id: status, name: statusName };
}
