import { pendingSaves, perWork } from '@/capture/currentWork/work';
import { accepted } from '@/capture/media/mediaStore';
import { wait } from '@/platform/wait';
import { failureText, toastFailure } from '@/shell/dialogs';
import { isInconclusive, type Answer, type SelectPath } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { dropAfterLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { EmployeeRow } from '@/shell/store/rows/materials';

import { currentJob, watchJob } from './currentJob';
import { employeeForms, type EmployeeMode, type ListOptions } from './employeeForms';
import { deleteAssignment, insertAssignments, listAssignments } from './requests';

/** How long after a change the service's list is loaded again. */
export const reloadDelay = 1000;

/** Why the latest load or change of the table failed. */
export const tableFailure = observable<string | undefined>(undefined);
let newestLoad = 0;

/**
 * A work order's assisted employees. Those without an assignment id were added here, and the service doesn't list them yet.
 * The `removed` ones are hidden even if a list still has them, and return if the service refuses the removal.
 */
const tableOf = perWork(() => ({
  employees: [] as readonly EmployeeRow[],
  removed: [] as readonly EmployeeRow[],
  /** When the latest try of each change ended. The service may list a new assignment a little later. */
  triedAt: new Map<string, number>(),
}));

/** Names an employee's change in the retry queue, where a later one replaces it. */
export const changeName = ({ EmployeeIDPK }: EmployeeRow): string => `assisted employee change ${EmployeeIDPK}`;

const isSame = (one: EmployeeRow, other: EmployeeRow) => sameId(one.EmployeeIDPK, other.EmployeeIDPK);
const without = (rows: readonly EmployeeRow[], others: readonly EmployeeRow[]) =>
  rows.filter((row) => !others.some((other) => isSame(row, other)));

/** Leaves out who is in the table. */
export const withoutAssigned = (rows: readonly EmployeeRow[]) => without(rows, getState().SelectListcall);

type Change = {
  /**
   * The request of the first try. Undefined if an earlier change may have been stored: then a refusal leaves open what the
   * service holds, so this change is not undone but left to the upload to ask about.
   */
  first: Promise<Answer<unknown>> | undefined;
  /** Every other try: completes the change, given the assignments that the service now lists for the employee. */
  finish(assignments: readonly EmployeeRow[]): Promise<Answer<unknown>>;
  /** Takes a refused change back in the table. */
  undo(): void;
};

/** The open work order's table, captured so that a late answer changes no other one. */
function openTable(mode: EmployeeMode) {
  const { idColumn, assigned } = employeeForms[mode];
  const [table, pending, job, isSameJob] = [tableOf(), pendingSaves(), currentJob(mode), watchJob(mode)];

  const isRemoved = (row: EmployeeRow) =>
    table.removed.some((one) => (hasValue(one[idColumn]) ? sameId(one[idColumn], row[idColumn]) : isSame(one, row)));

  const show = () => {
    if (!isSameJob()) return;
    const shown = table.employees.filter((row) => !isRemoved(row));
    cdispatch({ type: 'SelectListcall', payload: shown });
    cdispatch({ type: 'EmpAddingAr', payload: shown.map(({ FirstName }) => [FirstName ?? '', ''] as const) });
    cdispatch({ type: 'SecondaryEmpList', payload: shown });
    tableFailure.set(undefined);
  };

  /** Queues the change of an employee in the table. */
  const queue = (employee: EmployeeRow, { first, finish, undo }: Change): Promise<boolean> => {
    const name = changeName(employee);
    let request = first;
    const retry = async () => {
      const listedAt = hasValue(employee[idColumn]) ? 0 : (table.triedAt.get(name) ?? 0) + reloadDelay;
      await dropAfterLogout(wait(Math.max(0, listedAt - performance.now())));
      const answer = await listAssignments(mode, { size: 1000 }, job);
      return isInconclusive(answer) ? answer : finish(answer.rows.filter((row) => assigned.isAssisted(row) && isSame(row, employee)));
    };
    const send = async () => {
      const sent = request ?? retry();
      request = undefined;
      const answer = await sent;
      table.triedAt.set(name, performance.now());
      if (isSameJob()) tableFailure.set(answer.ok ? undefined : failureText(answer));
      return answer;
    };
    const takeBack = (refusal: Answer<unknown>) => {
      undo();
      show();
      toastFailure(refusal);
    };
    return (first ? pending.change(name, send, takeBack) : pending.save(name, send)).then(({ ok }) => ok);
  };

  const isQueued = (employee: EmployeeRow) => pending.has(changeName(employee));
  return { table, pending, job, isSameJob, isRemoved, isQueued, show, queue };
}

/** Shows the open work order's table as it was left, and as later answers have changed it. */
export const showAssistedEmployees = (mode: EmployeeMode): void => openTable(mode).show();

/** Loads the assisted employees of the open work order into the store. */
export async function loadAssistedEmployees(mode: EmployeeMode, list: Partial<ListOptions> = {}): Promise<void> {
  const { assigned, idColumn } = employeeForms[mode];
  const { isAssisted, emptiesTable } = { ...assigned, ...list };
  const { table, isSameJob, show } = openTable(mode);
  const load = (newestLoad += 1);
  const answer = await listAssignments(mode, list);
  if (!isSameJob() || load !== newestLoad) return;
  if (!answer.ok) return tableFailure.set(failureText(answer));
  const assisted = answer.rows.filter(isAssisted);
  const unlisted = table.employees.filter((row) => !hasValue(row[idColumn]));
  if (assisted.length > 0 || emptiesTable) table.employees = [...assisted, ...without(unlisted, answer.rows)];
  show();
}

/** Saves the employees ticked in the picker. It goes on after the picker has closed. */
export async function addAssistedEmployees(mode: EmployeeMode, ticked: readonly EmployeeRow[]): Promise<void> {
  const employees = withoutAssigned(ticked);
  if (employees.length === 0 && ticked.length > 0) return;
  const { table, job, isSameJob, isQueued, show, queue } = openTable(mode);
  const insert = (rows: readonly EmployeeRow[]) => insertAssignments(mode, rows, job);
  const first = employees.some(isQueued) ? undefined : insert(employees);
  table.employees = [...without(table.employees, employees), ...employees];
  // The service may give an employee who is added again the earlier assignment.
  table.removed = without(table.removed, employees);
  show();

  const changes = employees.map((employee) =>
    queue(employee, {
      first,
      finish: async (assignments) => (assignments.length > 0 ? accepted() : insert([employee])),
      undo: () => (table.employees = table.employees.filter((row) => row !== employee)),
    }),
  );
  const [answer] = await Promise.all([first, ...changes]);
  if (answer?.ok && isSameJob()) await loadAssistedEmployees(mode, employeeForms[mode].afterInsert);
}

/** After a failure: sends the changes that are still queued, and loads the list again. */
export async function retryAssistedEmployees(mode: EmployeeMode, list?: Partial<ListOptions>): Promise<void> {
  const { table, pending, isSameJob, show } = openTable(mode);
  show();
  const answers = await Promise.all([...table.employees, ...table.removed].map((row) => pending.again(changeName(row))));
  if (isSameJob() && answers.every((answer) => answer?.ok !== false)) await loadAssistedEmployees(mode, list);
}

/** Takes an employee out of the table, and puts them back if the service refuses that. Resolves with whether it has accepted it. */
export function removeAssistedEmployee(mode: EmployeeMode, tapped: EmployeeRow, path?: SelectPath): Promise<boolean> {
  const { idColumn } = employeeForms[mode];
  const { table, isRemoved, isQueued, show, queue } = openTable(mode);
  // An earlier change that is still queued may give them another assignment.
  const employee = isQueued(tapped) ? { ...tapped, [idColumn]: null } : tapped;
  const remove = (row: EmployeeRow) => deleteAssignment(mode, row[idColumn], path);
  const first = hasValue(employee[idColumn]) ? remove(employee) : undefined;
  table.removed = [...table.removed, employee];
  show();
  // The picker must load fresh rows to offer the employee again.
  cdispatch({ type: 'SelectedEmpList', payload: [] });

  return queue(employee, {
    first,
    finish: async (assignments) => {
      for (const row of assignments.filter(isRemoved)) {
        const answer = await remove(row);
        if (!answer.ok) return answer;
      }
      return accepted();
    },
    undo: () => (table.removed = table.removed.filter((row) => row !== employee)),
  });
}
