import { wait } from '@/platform/wait';
import { confirm } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import type { SelectPath } from '@/shell/service';
import { useFields, useWatch } from '@/shell/store';
import { IconNames } from '@/shell/tables/IconNames';
import { Card } from '@/shell/widgets/Card';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { LoadFailure } from '@/shell/widgets/LoadFailure';

import {
  loadAssistedEmployees,
  reloadDelay,
  removeAssistedEmployee,
  retryAssistedEmployees,
  showAssistedEmployees,
  tableFailure,
} from './assistedList';
import { watchJob } from './currentJob';
import type { EmployeeMode, ListOptions } from './employeeForms';
import { EmployeeTable } from './EmployeeTable';

export type AssistedEmployeesProps = {
  mode: EmployeeMode;
  title?: string;
  /** What differs from the mode's own list request. */
  list?: Partial<ListOptions>;
  /** False for a work order that was never started: it has no assisted employees yet. */
  loadOnOpen?: boolean;
  /** Runs a second after a removal, in place of loading the list again. */
  afterRemoval?(): unknown;
  deletePath?: SelectPath;
};

/** The card that opens the employee picker, and below it the table of the work order's assisted employees. */
export function AssistedEmployees({
  mode,
  title = 'Assisted Employees',
  list,
  loadOnOpen = true,
  afterRemoval,
  deletePath,
}: AssistedEmployeesProps) {
  const { EmpAddingAr, SelectListcall } = useFields('EmpAddingAr', 'SelectListcall');
  const failure = tableFailure.useValue();

  useWatch([], () => {
    showAssistedEmployees(mode);
    if (loadOnOpen) void loadAssistedEmployees(mode, list);
  });

  const remove = async (index: number) => {
    const employee = SelectListcall[index];
    const isSameJob = watchJob(mode);
    const question = { title: 'Remove Employee', text: 'Do you want to Remove this Employee ?', yes: 'Yes', no: 'No', destructive: true };
    if (!employee || !(await confirm(question)) || !(await removeAssistedEmployee(mode, employee, deletePath))) return;
    await wait(reloadDelay);
    if (isSameJob()) void (afterRemoval ? afterRemoval() : loadAssistedEmployees(mode, list));
  };

  return (
    <>
      <LinkCard
        icon={{ font: 'material', name: IconNames.directions }}
        title={title}
        count={failure && EmpAddingAr.length === 0 ? undefined : EmpAddingAr.length}
        onPress={() => openRoute('Employeelist', { PPmemployee: mode })}
      />
      {EmpAddingAr.length > 0 && (
        <Card>
          <EmployeeTable names={EmpAddingAr.map(([name]) => name)} onRemove={(index) => void remove(index)} />
        </Card>
      )}
      {failure !== undefined && (
        <Card>
          <LoadFailure message={failure} onRetry={() => retryAssistedEmployees(mode, list)} />
        </Card>
      )}
    </>
  );
}
