import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { getState } from '@/shell/store';
import type { LineColumns } from '@/steps/checklist/line';
import { useChecklist } from '@/steps/checklist/useChecklist';

import { LoadChecklist } from './requests';

const columns: LineColumns = {
  id: 'CCMCheckPointsDetIDPK',
  name: 'CheckPointName',
  status: 'CCMCheckStatusID',
  value: 'CCTechValue',
  remarks: 'CCTechRemarks',
  remarksCountAsAdded: true,
};

export const alertNoChecklist = (): void => void alert('There is no checklist');

/** The check points of the open breakdown. `before` runs ahead of each load, and fails it by giving an answer. */
export function useCheckpoints(before?: () => Promise<Answer<unknown> | undefined>) {
  const [complaintId] = useState(() => getState().SelectedCCmComplaint[0]?.ComplaintIDPK || '0');
  const request = async () => {
    const failure = await before?.();
    return failure ? { ...failure, rows: [] } : LoadChecklist(complaintId);
  };
  return { complaintId, ...useChecklist({ columns, request, onEmpty: alertNoChecklist }) };
}
