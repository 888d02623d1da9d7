import { perWork, type Work } from '@/capture/currentWork/work';
import { failureText, showToast } from '@/shell/dialogs';
import { isInconclusive, post } from '@/shell/service';
import type { Value } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { changeName } from './assistedList';
import { employeeForms, type EmployeeMode } from './employeeForms';

const unconfirmed = 'The server did not confirm the update of the assisted employees. It may have been saved.';

/** `sentIds` are the employees whose row was accepted or may be stored. The picker has listed them already, so no list can tell which. */
const rowsOf = perWork(() => ({ sentIds: new Set<Value>(), warning: Promise.resolve('') }));

/** The preventive and house-keeping uploads save the assisted employees once more, with the upload's own time. They don't wait for it. */
export function resendAssistedEmployees(
  mode: EmployeeMode,
  work: Work,
  employees: readonly EmployeeRow[],
  author: { user: Value; time: string },
): void {
  const { insertPath, record, atUpload } = employeeForms[mode];
  const rows = rowsOf(work);
  // What is still queued was refused, and the user goes on without it.
  const saved = employees.filter((employee) => !work.pending.has(changeName(employee)));
  const ids = saved.map(({ EmployeeIDPK }) => EmployeeIDPK || null).filter((id) => !rows.sentIds.has(id));
  if (ids.length === 0) return;
  for (const id of ids) rows.sentIds.add(id);
  const assignments = ids.map((employee) => ({ key: work.key, stage: '1' as const, employee, ...author }));
  rows.warning = post(insertPath, { data: assignments.map((one) => ({ ...record(one), ...atUpload?.(one) })) }).then((answer) => {
    if (answer.ok) return '';
    if (isInconclusive(answer)) return unconfirmed;
    for (const id of ids) rows.sentIds.delete(id);
    return failureText(answer);
  });
}

/** Call it once the record is saved. Before that, this toast could replace the one about the record's own failure. */
export const reportResentEmployees = async (work: Work): Promise<void> => showToast(await rowsOf(work).warning, 6000);
