import { failureText, toastFailure } from '@/shell/dialogs';
import type { Answer, SelectPath } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Value } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { currentJob, watchJob } from './currentJob';
import { employeeForms, type EmployeeMode, type ListOptions } from './employeeForms';
import { deleteAssignment, insertAssignments, listAssignments } from './requests';

/** What the card shows beside the table: employees are being saved, or the last load failed. */
export const listStatus = observable<{ saving?: boolean; failure?: string }>({});

/** Assignments that are deleted or being deleted, by mode and id. A list that was requested earlier must not bring them back. */
const deleted = new Set<string>();
/** Employees whose save is running, by work order and id. */
const adding = new Set<string>();
let newestLoad = 0;

onLogout(() => {
  deleted.clear();
  adding.clear();
});

/** The assignments behind the table, in its order. Other screens empty the table alone, when a work order opens. */
const shownEmployees = () => (getState().EmpAddingAr.length > 0 ? getState().SelectListcall : []);

function show(employees: readonly EmployeeRow[]): void {
  cdispatch({ type: 'SelectListcall', payload: employees });
  cdispatch({ type: 'EmpAddingAr', payload: employees.map(({ FirstName }) => [FirstName ?? '', ''] as const) });
  cdispatch({ type: 'SecondaryEmpList', payload: employees });
}

/** Loads the assisted employees of the open work order into the store. */
export async function loadAssistedEmployees(mode: EmployeeMode, list: Partial<ListOptions> = {}): Promise<Answer<EmployeeRow>> {
  const { assigned, idColumn } = employeeForms[mode];
  const { isAssisted, emptiesTable } = { ...assigned, ...list };
  const isSameJob = watchJob(mode);
  const load = (newestLoad += 1);
  const answer = await listAssignments(mode, list);
  if (!isSameJob() || load !== newestLoad) return answer;
  listStatus.set({ ...listStatus.get(), failure: answer.ok ? undefined : failureText(answer) });
  const assisted = answer.rows.filter((row) => isAssisted(row) && !deleted.has(`${mode} ${row[idColumn]}`));
  if (answer.ok && (assisted.length > 0 || emptiesTable)) show(assisted);
  return answer;
}

const isListed = (rows: readonly EmployeeRow[], column: string, id: Value) => rows.some((row) => sameId(row[column], id));

/**
 * Saves the employees ticked in the picker. It goes on after the picker has closed. A picker that is reopened during a slow
 * save still offers them, so those being saved or already in the table are left out.
 */
export async function addAssistedEmployees(mode: EmployeeMode, ticked: readonly EmployeeRow[]): Promise<void> {
  const { key, stage } = currentJob(mode);
  const nameOf = ({ EmployeeIDPK }: EmployeeRow) => `${mode} ${key} ${stage} ${EmployeeIDPK}`;
  const employees = ticked.filter((row) => !adding.has(nameOf(row)) && !isListed(shownEmployees(), 'EmployeeIDPK', row.EmployeeIDPK));
  if (employees.length === 0 && ticked.length > 0) return;
  for (const row of employees) adding.add(nameOf(row));
  await saveEmployees(mode, employees);
  for (const row of employees) adding.delete(nameOf(row));
}

async function saveEmployees(mode: EmployeeMode, employees: readonly EmployeeRow[]): Promise<void> {
  const isSameJob = watchJob(mode);
  const job = currentJob(mode);
  const { afterInsert } = employeeForms[mode];
  cdispatch({ type: 'SecondaryEmpList', payload: employees });
  listStatus.set({ saving: true });

  const saved = await insertAssignments(mode, employees);
  // An insert without an answer may have been stored all the same: the list tells.
  const mayBeStored = saved.outcome !== 'refused';
  let listed: Answer<EmployeeRow> | undefined;
  if (mayBeStored && isSameJob()) listed = await loadAssistedEmployees(mode, afterInsert);
  else if (saved.outcome === 'none') listed = await listAssignments(mode, afterInsert, job);
  const rows = listed?.rows ?? [];
  const isStored = saved.ok || (listed?.ok && employees.every(({ EmployeeIDPK }) => isListed(rows, 'EmployeeIDPK', EmployeeIDPK)));
  if (!isStored) toastFailure(saved);
  if (!isSameJob()) return;

  listStatus.set({ ...listStatus.get(), saving: false });
  if (listed?.ok && isStored) return;
  // Without a fresh list, the upload summary counts exactly those who are known to be saved.
  const shown = shownEmployees();
  const added = isStored ? employees.filter(({ EmployeeIDPK }) => !isListed(shown, 'EmployeeIDPK', EmployeeIDPK)) : [];
  cdispatch({ type: 'SecondaryEmpList', payload: [...shown, ...added] });
}

/** Takes an employee out of the table at once, and puts them back if the service keeps the assignment. Returns whether it is gone. */
export async function removeAssistedEmployee(mode: EmployeeMode, employee: EmployeeRow, path?: SelectPath): Promise<boolean> {
  const { idColumn } = employeeForms[mode];
  const id = employee[idColumn];
  const isSameJob = watchJob(mode);
  const job = currentJob(mode);
  const position = shownEmployees().findIndex((row) => sameId(row[idColumn], id));
  if (position < 0) return false;
  const others = shownEmployees().filter((_, index) => index !== position);
  show(others);
  if (others.length === 0) cdispatch({ type: 'SelectedEmpList', payload: [] });

  deleted.add(`${mode} ${id}`);
  const answer = await deleteAssignment(mode, id, path);
  const listed = answer.outcome === 'none' ? await listAssignments(mode, {}, job) : undefined;
  if (answer.ok || (listed?.ok && !isListed(listed.rows, idColumn, id))) return true;

  deleted.delete(`${mode} ${id}`);
  toastFailure(answer);
  const shown = shownEmployees();
  if (isSameJob()) show([...shown.slice(0, position), employee, ...shown.slice(position)]);
  return false;
}
