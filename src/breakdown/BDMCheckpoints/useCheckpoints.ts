import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import { getState } from '@/shell/store';
import type { LineColumns } from '@/steps/checklist/line';
import { useChecklist } from '@/steps/checklist/useChecklist';

import { LoadChecklist } from './requests';
import { enteredRows } from './saves';

const columns: LineColumns = {
  id: 'lineId',
  name: 'CheckPointName',
  status: 'CCMCheckStatusID',
  value: 'CCTechValue',
  remarks: 'CCTechRemarks',
  remarksCountAsAdded: true,
};

export const alertNoChecklist = (): void => void alert('There is no checklist');

/** The check points of the open breakdown. */
export function useCheckpoints() {
  const [complaintId] = useState(() => getState().SelectedCCmComplaint[0]?.ComplaintIDPK || '0');
  return { complaintId, ...useChecklist({ columns, request: () => LoadChecklist(complaintId), enteredRows, onEmpty: alertNoChecklist }) };
}
