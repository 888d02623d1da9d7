/*
 * Turns what was captured for a work order into the texts of its upload page, grouped by the page
 * on which they can be edited. softServiceSummary first takes a module's labels and column names
 * and returns a function of the captured values, which puts the groups together from the smaller
 * line builders. Each line has a flag that tells whether its part is there, and some have a second
 * text for when it isn't. Nothing here reads the store or changes its input.
 */
import { sameId } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { summaryLine, type SummaryLine } from '@/steps/upload/UploadSummary';

/** What was captured for a work order, as its upload page tells it. */
export type Captured = {
  row: WorkOrderRow | undefined;
  minutes: number;
  startTime: string;
  checkpoints: readonly ChecklistRow[];
  beforePhotos: number;
  afterPhotos: number;
  hasRemarks: boolean;
  isSigned: boolean;
  employees: number;
};

export type Summary = {
  captions: readonly string[];
  /** `page` is the one that edits the group. */
  groups: readonly { title: string; page: 'checklist' | 'details'; lines: readonly SummaryLine[] }[];
};

/**
 * Without a row the text is "0", but a row whose column is null or absent gives an empty text.
 */
export const columnText = (row: WorkOrderRow | undefined, column: string): string => (row ? String(row[column] ?? '') : '0');

export const workOrderLines = (
  { row, startTime }: Pick<Captured, 'row' | 'startTime'>,
  columns: { number: string; date: string },
): SummaryLine[] =>
  [
    `1. Workorder No. : ${columnText(row, columns.number)}`,
    `2. Workorder Date : ${columnText(row, columns.date)}`,
    `3. Start Date : ${startTime}`,
  ].map((text) => summaryLine(true, text));

/**
 * Only status 1 counts as done, as a number or as text. Statuses 1, 2, 1 at position 4 give "4.
 * 2/3 CheckPoints Done"; an empty list gives "4. 0/0 No CheckPoints Done".
 */
export function checkpointLine(position: number, checkpoints: Captured['checkpoints'], statusColumn = 'PPMCheckStatusID'): SummaryLine {
  const done = checkpoints.filter((row) => sameId(row[statusColumn], 1)).length;
  const count = `${position}. ${done}/${checkpoints.length}`;
  return summaryLine(done > 0, `${count} CheckPoints Done `, `${count} No CheckPoints Done `);
}

/**
 * The number is part of the text, so this line has to stay third in its group.
 */
export const remarksLine = ({ hasRemarks }: Captured): SummaryLine =>
  summaryLine(hasRemarks, '3. Technician Remarks Added', '3. Technician Remarks not Added');

type SoftServiceTexts = { codeLabel: string; detailsTitle: string; columns: { code: string; number: string; date: string } };

/** The summary of house-keeping and service-based work orders. */
export const softServiceSummary =
  ({ codeLabel, detailsTitle, columns }: SoftServiceTexts) =>
  (captured: Captured): Summary => {
    const { row, minutes, checkpoints, beforePhotos, afterPhotos, isSigned, employees } = captured;
    // Positions are written into the texts or passed as numbers, as the 4 of checkpointLine;
    // whoever adds or moves a line has to renumber those after it.
    return {
      captions: [`Workorder No. : ${columnText(row, columns.number)}`, `Duration : ${minutes} minutes`],
      groups: [
        { title: 'Code :', page: 'checklist', lines: [summaryLine(true, codeLabel + columnText(row, columns.code))] },
        { title: 'Workorder Details :', page: 'checklist', lines: [...workOrderLines(captured, columns), checkpointLine(4, checkpoints)] },
        {
          title: detailsTitle,
          page: 'details',
          lines: [
            summaryLine(beforePhotos > 0, `1. (${beforePhotos}) Before Picture(s) Added`, '1. No Before Attend Picture'),
            summaryLine(afterPhotos > 0, `2. (${afterPhotos}) After Picture(s) Added`, '2. No After Attend Picture'),
            remarksLine(captured),
            summaryLine(isSigned, '4. Technician Signature Added', '4. Technician Signature not Added'),
            summaryLine(employees > 0, `5. (${employees})  Assisted Employee Added`, '5. No Assisted Employee Added'),
          ],
        },
      ],
    };
  };
