import { perWork } from '@/capture/currentWork/work';
import { wait } from '@/platform/wait';
import { failureText, toastFailure } from '@/shell/dialogs';
import type { Answer, SelectPath } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { currentJob, watchJob } from './currentJob';
import { employeeForms, type EmployeeMode, type ListOptions } from './employeeForms';
import { deleteAssignment, insertAssignments, listAssignments } from './requests';

/** How long after a change the service's list is loaded again. */
export const reloadDelay = 1000;

/** What the card shows beside the table: employees are being saved, or the last load failed. */
export const listStatus = observable<{ saving?: boolean; failure?: string }>({});

/** Removed assignments. A list that was requested earlier must not bring them back. */
let removed: readonly EmployeeRow[] = [];
let newestLoad = 0;

onLogout(() => (removed = []));

/** Employees who are being saved, and those whose save got no answer, so that it may have been stored. */
const additionsOf = perWork(() => ({ saving: [] as readonly EmployeeRow[], unanswered: [] as readonly EmployeeRow[] }));

/** The assignments behind the table, in its order. Other screens empty the table alone, when a work order opens. */
const shownEmployees = () => (getState().EmpAddingAr.length > 0 ? getState().SelectListcall : []);

const isIn = (rows: readonly EmployeeRow[], row: EmployeeRow, column = 'EmployeeIDPK') =>
  rows.some((one) => sameId(one[column], row[column]));
const without = (rows: readonly EmployeeRow[], others: readonly EmployeeRow[]) => rows.filter((row) => !isIn(others, row));

/** Leaves out who is in the table or being saved. The service may list a new assignment late. */
export const withoutAssigned = (rows: readonly EmployeeRow[]) => without(rows, [...shownEmployees(), ...additionsOf().saving]);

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
  const additions = additionsOf();
  additions.unanswered = without(additions.unanswered, answer.rows);
  listStatus.set({ ...listStatus.get(), failure: answer.ok ? undefined : failureText(answer) });
  const assisted = answer.rows.filter((row) => isAssisted(row) && !isIn(removed, row, idColumn));
  if (answer.ok && (assisted.length > 0 || emptiesTable)) show(assisted);
  return answer;
}

/** Saves employees and loads the list. With `mayBeStored` it looks there first, and sends only who is missing. */
async function saveEmployees(mode: EmployeeMode, employees: readonly EmployeeRow[], mayBeStored: boolean) {
  const isSameJob = watchJob(mode);
  const job = currentJob(mode);
  const { afterInsert } = employeeForms[mode];
  let unlisted = employees;
  /** Looks a second time if somebody is missing, because the service may list a new assignment late. */
  const list = async (isSecond = false): Promise<Answer<EmployeeRow>> => {
    const answer = await (isSameJob() ? loadAssistedEmployees(mode, afterInsert) : listAssignments(mode, afterInsert, job));
    unlisted = without(unlisted, answer.rows);
    return isSecond || !answer.ok || unlisted.length === 0 ? answer : wait(reloadDelay).then(() => list(true));
  };

  const earlier = mayBeStored ? await list() : undefined;
  if (earlier && (earlier.outcome === 'none' || unlisted.length === 0)) return { saved: earlier, unlisted };
  const saved = await insertAssignments(mode, unlisted, job);
  if (saved.outcome === 'none' || (saved.ok && isSameJob())) await list();
  return { saved, unlisted };
}

/** Saves the employees ticked in the picker. It goes on after the picker has closed. */
export async function addAssistedEmployees(mode: EmployeeMode, ticked: readonly EmployeeRow[]): Promise<void> {
  const employees = withoutAssigned(ticked);
  if (employees.length === 0 && ticked.length > 0) return;
  const isSameJob = watchJob(mode);
  const additions = additionsOf();
  additions.saving = [...additions.saving, ...employees];
  // The service may give an employee who is added again the earlier assignment.
  removed = without(removed, employees);
  cdispatch({ type: 'SecondaryEmpList', payload: employees });
  listStatus.set({ saving: true });

  const mayBeStored = employees.some((row) => isIn(additions.unanswered, row));
  const { saved, unlisted } = await saveEmployees(mode, employees, mayBeStored);
  const unsaved = saved.ok ? [] : unlisted;
  const unanswered = saved.outcome === 'none' ? unsaved : [];
  additions.saving = without(additions.saving, employees);
  additions.unanswered = [...without(additions.unanswered, employees), ...unanswered];
  if (unsaved.length > 0) toastFailure(saved);
  if (!isSameJob()) return;

  listStatus.set({ failure: unanswered.length > 0 ? failureText(saved) : listStatus.get().failure });
  // The upload summary counts exactly those who are known to be saved.
  cdispatch({ type: 'SecondaryEmpList', payload: [...shownEmployees(), ...(saved.ok ? unlisted : [])] });
}

/** After a failure: sends the employees whose save got no answer, or else loads the list again. */
export function retryAssistedEmployees(mode: EmployeeMode, list?: Partial<ListOptions>): Promise<unknown> {
  const { unanswered } = additionsOf();
  return unanswered.length > 0 ? addAssistedEmployees(mode, unanswered) : loadAssistedEmployees(mode, list);
}

/** Takes an employee out of the table at once, and puts them back if the service keeps the assignment. Returns whether it is gone. */
export async function removeAssistedEmployee(mode: EmployeeMode, employee: EmployeeRow, path?: SelectPath): Promise<boolean> {
  const { idColumn } = employeeForms[mode];
  const isSameJob = watchJob(mode);
  const job = currentJob(mode);
  const position = shownEmployees().findIndex((row) => sameId(row[idColumn], employee[idColumn]));
  if (position < 0) return false;
  show(shownEmployees().filter((_, index) => index !== position));
  // The picker must load fresh rows to offer the employee again.
  cdispatch({ type: 'SelectedEmpList', payload: [] });

  removed = [...removed, employee];
  const answer = await deleteAssignment(mode, employee[idColumn], path);
  const listed = answer.outcome === 'none' ? await listAssignments(mode, {}, job) : undefined;
  if (answer.ok || (listed?.ok && !isIn(listed.rows, employee, idColumn))) return true;

  removed = removed.filter((row) => row !== employee);
  toastFailure(answer);
  const shown = shownEmployees();
  if (isSameJob()) show([...shown.slice(0, position), employee, ...shown.slice(position)]);
  return false;
}
