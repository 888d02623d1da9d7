import { currentWork } from '@/capture/currentWork/work';
import { getState } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';

import { employeeForms, type EmployeeMode, type Job } from './employeeForms';

/** The work order whose assisted employees are shown now. */
export function currentJob(mode: EmployeeMode): Job {
  const { SelectedCCmComplaint, HKSingleData, ExecuText } = getState();
  // A washroom job is kept in a field of its own, and stays there after the job has ended.
  const rows = [HKSingleData, SelectedCCmComplaint[0]].flat() as (WorkOrderRow | undefined)[];
  const keys = rows.map((row) => row?.[employeeForms[mode].keyColumn]).filter(hasValue);
  const key = keys.find((one) => sameId(one, currentWork()?.key)) ?? keys[0];
  return { key, stage: ExecuText === 'Execution' ? '2' : '1' };
}

/** Call it before a request. The result says whether the answer still belongs to the open work order. */
export function watchJob(mode: EmployeeMode): () => boolean {
  const work = currentWork();
  const { key, stage } = currentJob(mode);
  return () => {
    const now = currentJob(mode);
    return currentWork() === work && now.key === key && now.stage === stage;
  };
}
