import { readStored } from '@/platform/storage';
import { commonSelect, formSelect, likePattern, post, type Answer, type SelectPath } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { Value } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { currentJob } from './currentJob';
import { employeeForms, type EmployeeMode, type Job, type ListOptions } from './employeeForms';

/** The employees who can be added to the open work order. */
export function loadEmployeeCandidates(mode: EmployeeMode, search: string, size?: number): Promise<Answer<EmployeeRow>> {
  const { form, candidates } = employeeForms[mode];
  const searched = Object.fromEntries(candidates.searchSlots.map((slot) => [`p${slot}`, likePattern(search)]));
  return formSelect(form, 'EmployeeIDPK', { ...candidates.filters(currentJob(mode)), ...searched }, { size: size ?? candidates.size });
}

/** Everybody assigned to a work order, its own technician included. */
export function listAssignments(mode: EmployeeMode, list: Partial<ListOptions> = {}, job = currentJob(mode)): Promise<Answer<EmployeeRow>> {
  const { form, assigned } = employeeForms[mode];
  const { selectKey, size, path } = { ...assigned, ...list };
  return formSelect(form, selectKey, assigned.filters(job), { size, path });
}

export async function insertAssignments(mode: EmployeeMode, employees: readonly EmployeeRow[], job: Job): Promise<Answer<unknown>> {
  const { insertPath, record } = employeeForms[mode];
  const common = { ...job, time: formatDateTime(), user: await readStored('UserID') };
  return post(insertPath, { data: employees.map(({ EmployeeIDPK }) => record({ ...common, employee: EmployeeIDPK || null })) });
}

export const deleteAssignment = (mode: EmployeeMode, id: Value, path?: SelectPath) =>
  commonSelect(employeeForms[mode].deleteKind, { p1: id }, { path, keys: { group: null, user: null } });
