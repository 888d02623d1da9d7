/*
 * Checks that a change whose request got no answer still reaches the tenant by the time the upload
 * ends. The table pairs a module with a function that makes the change under a fault, a reader of
 * the tenant's data and the value expected there. One shared test starts the work order, makes the
 * change, lifts the faults, fills in the rest and uploads. It never repeats the change itself, so
 * the app has to send it again.
 */
import { assignments } from '@tenant/modules/assistedEmployees';
import { workOrders } from '@tenant/modules/breakdown/data';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import { addPhoto } from '@test/roads/media';
import { goToCompletion, markMandatoryDone } from '@test/roads/washroom';
import { backToFirstPage, startWorkOrder, uploadOnce, type ModuleName, type WorkOrderRoad } from '@test/roads/workOrders';
import { act, waitFor } from '@testing-library/react-native';

import { keepSignature } from '@/capture/signature/signature';
import { wait } from '@/platform/wait';
import { openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import { reloadDelay } from '@/steps/employees/assistedList';

jest.setTimeout(120_000);
const tenant = useTenant();

/** A change whose request gets no response. `make` performs it and sets the fault; `stored` is what the tenant holds of it after the upload. */
type Change = { module: ModuleName; make(road: WorkOrderRoad): Promise<void>; stored(road: WorkOrderRoad): unknown; expected: unknown };

const storedMedia = (kind: string) => mediaOf(tenant.organisation()).filter((medium) => medium.kind === kind);
const isLinAssigned = () => assignments(tenant.organisation()).some(({ employeeId }) => employeeId === 1103);

/**
 * LIN is added before the fault is set, so the tenant holds the assignment and just the removal is
 * lost. `kind` names the removal request, which differs between modules.
 */
async function removeLin(kind: string) {
  await addEmployees('LIN');
  tenant.faults.set(kind, 'silent');
  await press('Remove LIN');
  await press('Yes');
  await untilIdle();
}

/**
 * `make` returns with its fault still set. Clearing it earlier could let the request through at
 * once, and the upload would have nothing left to catch up on.
 */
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
    // In this module the employees are edited on the completion page, so the mandatory lines are
    // marked done before going there.
    make: async () => {
      await markMandatoryDone();
      await goToCompletion();
      await removeLin('PPMSSSECONDARYEMPDELETE');
      await press('Back');
    },
    stored: isLinAssigned,
    expected: false,
  },
  'a removed photo': {
    module: 'analysis',
    make: async () => {
      await addPhoto('Take Before Picture', 'Analysis Before Images 1');
      // Waits until the store holds the photo, so that Remove acts on one that is already there.
      await waitFor(() => expect(getState().cardnumvalue).toHaveLength(1));
      tenant.faults.set('CCMIMAGEDELETE', 'silent');
      await press('Remove Analysis Before Images 1');
      await press('Yes');
      await untilIdle();
    },
    stored: () => storedMedia('image'),
    expected: [],
  },
  'an asset-related work order made general': {
    module: 'analysis',
    make: async () => {
      tenant.faults.set('ASSETCHANGE', 'silent');
      await tap('radio', 'General Complaint');
      await press('Ok');
      await untilIdle();
    },
    // The order is found by the identity of its analysis object. If none matched, the result would
    // be undefined, which does not equal the expected null, so a failed lookup cannot pass.
    stored: ({ stored }) => workOrders(tenant.organisation()).find(({ analysis }) => analysis === stored)?.columns.AssetID,
    expected: null,
  },
  "an occupant's signature dropped by a later No": {
    module: 'analysis',
    make: async () => {
      // The signature with code 4 is kept while the service still answers, and its deletion is
      // silenced afterwards. No therefore leaves it behind on the tenant, and the upload has to
      // remove it: code 3 alone may remain.
      act(() => keepSignature({ value: '2', param: 'occupant', ImgCode: '4', ModFormID: 700 }, 'iVBORw0KGgo='));
      await untilIdle();
      tenant.faults.set('CCMIMAGEDELETE', 'silent');
      act(() => openRoute('BDMAnalysis2'));
      await tap('radio', 'No');
      await untilIdle();
      // The road closes the work order after all.
      await tap('radio', 'Close');
      await backToFirstPage();
    },
    stored: () => storedMedia('sign').map(({ code }) => code),
    expected: ['3'],
  },
};

test.each(Object.entries(changes))('%s reaches the service before the upload ends', async (_, { module, make, stored, expected }) => {
  const road = await startWorkOrder(tenant, module);
  await make(road);
  tenant.faults.clear();
  await dismissMessages();
  await road.fill();
  // Array elements are evaluated from left to right, so `stored` reads the tenant after the upload
  // has ended.
  expect([await uploadOnce(), stored(road)]).toEqual([['uploaded'], expected]);
});
