import { dismissMessages } from '@test/badConnection';
import { button } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { allModules, backToFirstPage, modulesWithStandby, standByOnce, startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { screen } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';

jest.setTimeout(120_000);
const tenant = useTenant();
const serverError = { refuse: 'Internal error', code: 500 };

test.each(allModules)('%s: after a server error at the seek the upload is tried again, and leaving is only on request', async (name) => {
  const road = await startWorkOrder(tenant, name);
  await road.fill();
  tenant.faults.set(`FP${road.form}S2/`, serverError);
  expect([await uploadOnce(), await uploadOnce(), button('Leave')]).toEqual([['Internal error'], ['Internal error'], null]);

  await backToFirstPage();
  if (name === 'washroom') await press('Back');
  else for (const title of ['Back to standby', 'Leave without standby']) await press(title);
  await screen.findByText(/not saved yet are lost/);
  await press('Leave');
  expect([button('Back to standby'), button('Next'), road.stored.step]).toEqual([null, null, 'working']);
});

test.each(modulesWithStandby)('%s: an unanswered standby save is not taken for an upload', async (name) => {
  const road = await startWorkOrder(tenant, name);
  tenant.faults.set(`FP${road.form}S1/`, 'silent');
  expect(await standByOnce()).toEqual([noAnswer]);
  tenant.faults.clear();
  await road.fill();

  tenant.faults.set(`FP${road.form}S2/`, { refuse: 'Closed' });
  expect(await uploadOnce()).toEqual([name === 'preventive' ? 'Something went wrong try again' : 'The Record was already uploaded']);
});

test.each(['analysis', 'execution', 'houseKeeping', 'audit'] as const)(
  '%s: no standby is sent for an upload that was stored without an answer',
  async (name) => {
    const road = await startWorkOrder(tenant, name);
    await road.fill();
    tenant.faults.set(`FP${road.form}S1/`, 'answerDropped');
    expect(await uploadOnce()).toEqual([noAnswer]);
    tenant.faults.clear();
    await backToFirstPage();
    await dismissMessages();
    expect(await standByOnce()).toEqual(['This workorder is already saved. Go on to Upload to finish it.']);
    expect(tenant.requests.filter(({ slots }) => slots.p6 === 'Later')).toEqual([]);
  },
);
