import { perWork, type Work } from '@/capture/currentWork/work';
import { showToast, toastFailure } from '@/shell/dialogs';
import { post } from '@/shell/service';
import type { Value } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { employeeForms, type EmployeeMode } from './employeeForms';

const unconfirmed = 'The server did not confirm the update of the assisted employees. It may have been saved.';

/** The employees whose row was accepted or got no answer. The picker has listed them already, so no list can tell which. */
const sentIds = perWork(() => new Set<Value>());

/**
 * The preventive and house-keeping uploads save the assisted employees once more, with the upload's own time. A failure is
 * reported, but does not stop the upload.
 */
export async function resendAssistedEmployees(
  mode: EmployeeMode,
  work: Work,
  employees: readonly EmployeeRow[],
  author: { user: Value; time: string },
): Promise<void> {
  const { insertPath, record, atUpload } = employeeForms[mode];
  const sent = sentIds(work);
  const ids = employees.map(({ EmployeeIDPK }) => EmployeeIDPK || null).filter((id) => !sent.has(id));
  if (ids.length === 0) return;
  for (const id of ids) sent.add(id);
  const assignments = ids.map((employee) => ({ key: work.key, stage: '1' as const, employee, ...author }));
  const answer = await post(insertPath, { data: assignments.map((one) => ({ ...record(one), ...atUpload?.(one) })) });
  if (answer.outcome === 'none') showToast(unconfirmed, 6000);
  if (answer.outcome !== 'refused') return;
  for (const id of ids) sent.delete(id);
  toastFailure(answer);
}
