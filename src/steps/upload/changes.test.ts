import { assignments } from '@tenant/modules/assistedEmployees';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import { goToCompletion, markMandatoryDone } from '@test/roads/washroom';
import { startWorkOrder, uploadOnce, type ModuleName, type WorkOrderRoad } from '@test/roads/workOrders';
import { act } from '@testing-library/react-native';

import { wait } from '@/platform/wait';
import { reloadDelay } from '@/steps/employees/assistedList';

jest.setTimeout(120_000);
const tenant = useTenant();

/** A change whose request gets no response. `make` performs it and sets the fault; `stored` is what the tenant holds of it after the upload. */
type Change = { module: ModuleName; make(road: WorkOrderRoad): Promise<void>; stored(road: WorkOrderRoad): unknown; expected: unknown };

const isLinAssigned = () => assignments(tenant.organisation()).some(({ employeeId }) => employeeId === 1103);

async function removeLin(kind: string) {
  await addEmployees('LIN');
  tenant.faults.set(kind, 'silent');
  await press('Remove LIN');
  await press('Yes');
  await untilIdle();
}

const changes: Record<string, Change> = {
  'an added assisted employee': {
    module: 'execution',
    make: async () => {
      tenant.faults.set('FP297S1/', 'silent');
      await press('Assisted Employees: 0');
      await tap('checkbox', 'LIN');
      await press('Add');
      await untilIdle();
      // Until then the service may still list the assignment, so the upload would wait.
      await act(() => wait(reloadDelay));
    },
    stored: isLinAssigned,
    expected: true,
  },
  'a removed assisted employee': {
    module: 'execution',
    make: () => removeLin('SECONDARYEMPDELETE'),
    stored: isLinAssigned,
    expected: false,
  },
  "a washroom job's removed assisted employee": {
    module: 'washroom',
    make: async () => {
      await markMandatoryDone();
      await goToCompletion();
      await removeLin('PPMSSSECONDARYEMPDELETE');
      await press('Back');
    },
    stored: isLinAssigned,
    expected: false,
  },
};

test.each(Object.entries(changes))('%s reaches the service before the upload ends', async (_, { module, make, stored, expected }) => {
  const road = await startWorkOrder(tenant, module);
  await make(road);
  tenant.faults.clear();
  await dismissMessages();
  await road.fill();
  expect([await uploadOnce(), stored(road)]).toEqual([['uploaded'], expected]);
});
