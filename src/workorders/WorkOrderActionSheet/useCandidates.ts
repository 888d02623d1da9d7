import { useState } from 'react';

import type { EmployeeRow } from '../../capture/EmployeeCandidates';
import { showToast, toastFailure } from '../../shell/dialogs';
import type { Answer } from '../../shell/service';
import { useWatch } from '../../shell/store';

/** The employees who could take the work order, asked for when the dialog opens and when the user pulls them down. */
export function useCandidates(ask: () => Promise<Answer<EmployeeRow>>) {
  const [rows, setRows] = useState<readonly EmployeeRow[]>();
  const onRefresh = async () => {
    const answer = await ask();
    if (answer.ok) setRows(answer.rows);
    // Without an answer the list looks empty, not loading for ever.
    else setRows((shown) => shown ?? []);
    if (!answer.ok) toastFailure(answer);
    else if (answer.rows.length === 0) showToast('There is no Employee.');
  };
  useWatch([], () => void onRefresh());
  return { rows: rows ?? [], loading: rows === undefined, onRefresh };
}
