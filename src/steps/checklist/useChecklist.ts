import { useEffect, useReducer } from 'react';

import { showToast } from '@/shell/dialogs';
import { cdispatch } from '@/shell/store';

import { checklistReducer, emptyChecklist } from './checklistReducer';
import type { Line, LineColumns } from './line';
import { useChecklistLoad, type ChecklistLoad } from './useChecklistLoad';

export const reportNoChecklist = (): void => showToast('There is no checklist');

export type ChecklistOptions = Pick<ChecklistLoad, 'request' | 'enteredRows'> & {
  columns: LineColumns;
  needsAnswer?(line: Line): boolean;
  onEmpty?(): void;
};

/** Loads a checklist when the screen opens, and holds the technician's answers. */
export function useChecklist({ columns, needsAnswer, onEmpty = reportNoChecklist, ...load }: ChecklistOptions) {
  const [checklist, dispatch] = useReducer(checklistReducer, columns, emptyChecklist);
  const loading = useChecklistLoad({
    ...load,
    idColumn: columns.id,
    onLoaded: (rows) => {
      dispatch({ type: 'loaded', rows, needsAnswer });
      if (rows.length === 0) onEmpty();
    },
  });
  useEffect(() => cdispatch({ type: 'Statusvalue', payload: checklist.bulk }), [checklist.bulk]);
  return { checklist, dispatch, ...loading };
}
