import type { Audit } from '@tenant/modules/auditing/data';
import type { PlannedOrder } from '@tenant/modules/scheduled/data';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { button, isUploaded, tap } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { setAllCheckpoints } from '@test/roads/auditWork';
import { setAllDone } from '@test/roads/scheduled';
import { allModules, modulesWithStandby, standByOnce, startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { screen } from '@testing-library/react-native';

import { hasUnsentWork } from '@/capture/currentWork/work';

jest.setTimeout(120_000);
const tenant = useTenant();
const upload = async () => {
  await tap('button', /^(Upload|Submit)$/);
  await untilIdle();
};

test.each(allModules)('%s: a signature that the service refuses is named, and the upload can go on without it', async (name) => {
  const road = await startWorkOrder(tenant, name);
  tenant.faults.set('FP10S1/', { refuse: 'The disk is full' });
  await road.fill();
  await dismissMessages();
  await upload();
  await screen.findByText(/^The server refused these entries: 1 (signature|medium): The disk is full /);
  await press('Stay');
  await untilIdle();
  expect([await dismissMessages(), road.stored.step]).toEqual([[], 'working']);

  await upload();
  await press('Go on');
  await untilIdle();
  expect([isUploaded() || Boolean(screen.queryByText('Great Job!')), road.stored.step]).toEqual([true, 'closed']);
  if (isUploaded()) await press('OK');
  expect(hasUnsentWork()).toBe(false);
});

test.each([
  ['preventive', 'PPMCREATIONASSETDETAILID'],
  ['houseKeeping', 'PPMSSWorkOrderDetailID'],
  ['serviceBased', 'PPMSBWorkOrderDetailID'],
  ['audit', 'RMBDMCheckPointsID'],
  ['washroom', 'PPMSSWorkOrderDetailID'],
] as const)('%s: a refused checklist may be an empty one, so Next asks whether to go on without it', async (name, kind) => {
  tenant.faults.set(kind, { refuse: 'No records found', code: 400 });
  // The road waits for its lines in vain.
  await startWorkOrder(tenant, name).catch(() => {});
  await press('Next');
  await screen.findByText('The server has sent none: No records found');
  await press('Go on');
  await untilIdle();
  expect(button('Back to standby') ?? button('Add / Capture: Before Image')).toBeNull();
});
