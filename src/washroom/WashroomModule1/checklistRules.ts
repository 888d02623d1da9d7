import type { ChecklistRow } from '@/shell/store/rows/checklist';

const notAttended = 'NOT ATTENDED';

export const isDone = (row: ChecklistRow): boolean => Number(row.PPMCheckStatusID) === 1;
export const isMandatory = (row: ChecklistRow): boolean => Number(row.IsSSCreDetMandatory) === 1;

/** Only statuses 2 and 4 turn Done. A row of any other status turns NOT ATTENDED first. */
export const toggled = (row: ChecklistRow): ChecklistRow =>
  [2, 4].includes(Number(row.PPMCheckStatusID))
    ? { ...row, CheckStatusName: 'Done', PPMCheckStatusID: 1 }
    : { ...row, CheckStatusName: notAttended, PPMCheckStatusID: 2 };

/** Goes by the status name, so an untouched row blocks only where the service has named it so. */
export const blocksNext = (row: ChecklistRow): boolean => isMandatory(row) && row.CheckStatusName === notAttended;

export const settled = (row: ChecklistRow): ChecklistRow =>
  row.CheckStatusName === notAttended ? { ...row, CheckStatusName: 'NOT DONE' } : row;
