/*
 * Checks which record id a work order is saved under, and whether it can be finished at all, when
 * claiming it again gives an unusual answer. `claimSettings(...).repeated` chooses the tenant's
 * answer to a repeated claim, and has to be set before the claim in question is sent. A claim is
 * repeated after a failed standby, after the scanner reopens an analysis, or when the order
 * already had a record id. The results are read from the tenant's media owners and from the
 * requests it was asked.
 */
import { claimSettings } from '@tenant/modules/claimAnswers';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { isUploaded } from '@test/controls';
import { press, useTenant } from '@test/phone';
import { allModules, modulesWithStandby, standByOnce, startWorkOrder, uploadOnce, type WorkOrderRoad } from '@test/roads/workOrders';
import { act, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';

jest.setTimeout(120_000);
const tenant = useTenant();

/** The record ids under which the media and the record were saved. */
const idsUsed = ({ form }: WorkOrderRoad) =>
  new Set([...mediaOf(tenant.organisation()).map(({ owner }) => owner), ...tenant.asked(`FP${form}S1/`).map(({ p1 }) => String(p1))]);

/**
 * Gives the row a record id before the app opens it, so the app's first claim already counts as a
 * repeated one. The id comes back as the string '424242' in the expectations.
 */
const startedBefore = ({ stored }: WorkOrderRoad) => void (stored.recordId = 424_242);

describe('a second claim that answers a new id', () => {
  beforeEach(() => void (claimSettings(tenant.organisation()).repeated = 'a new id'));

  async function expectUploadUnderFirstId(road: WorkOrderRoad) {
    await road.fill();
    expect(await uploadOnce()).toEqual(['uploaded']);
    // `idsUsed` is a set over media and record requests. One save under the second claim's id
    // would add another member and fail the comparison.
    expect([road.stored.step, idsUsed(road)]).toEqual(['closed', new Set([String(road.stored.recordId)])]);
  }

  test.each(modulesWithStandby)('%s: after a failed standby the first id holds', async (name) => {
    const road = await startWorkOrder(tenant, name);
    tenant.faults.set(`FP${road.form}S1/`, { refuse: 'Locked' });
    expect(await standByOnce()).toEqual(['Locked']);
    tenant.faults.clear();
    await expectUploadUnderFirstId(road);
  });

  test('after the scanner has reopened an analysis the first id holds', async () => {
    const road = await startWorkOrder(tenant, 'analysis');
    act(() => openRoute('Scanner', { scanners: 'Bdmlist', nav: 'bdm' }));
    act(() => openRoute('BdmAnalysis', { IsAssetdata: true }));
    await untilIdle();
    // Makes sure that a second claim was really sent. Without it the first id would hold
    // trivially.
    expect(tenant.asked('CCMWORKINPROCESS')).toHaveLength(2);
    await expectUploadUnderFirstId(road);
  });
});

// All modules run with 'no row'. Execution and washroom run a second time with 'no id'.
test.each([...allModules.map((name) => [name, 'no row'] as const), ['execution', 'no id'] as const, ['washroom', 'no id'] as const])(
  "%s: a resumed work order whose claim is accepted with %s is finished under the row's id",
  async (name, answer) => {
    claimSettings(tenant.organisation()).repeated = answer;
    const road = await startWorkOrder(tenant, name, startedBefore);
    await road.fill();
    expect(await uploadOnce()).toEqual(['uploaded']);
    expect([road.stored.step, idsUsed(road)]).toEqual(['closed', new Set(['424242'])]);
  },
);

test('a server error at the claim after a failed standby is only a failure to try again', async () => {
  const road = await startWorkOrder(tenant, 'execution');
  tenant.faults.set('FP701S1/', { refuse: 'Locked' });
  await standByOnce();
  await road.fill();
  tenant.faults.clear();
  // The standby has failed by now, so the upload claims again and meets this error. It must end as
  // an ordinary failure, with no lasting effect on the next try.
  tenant.faults.set('BDMWORKINPROCESS', { refuse: 'Internal error', code: 500 });
  expect(await uploadOnce()).toEqual(['Internal error']);
  tenant.faults.clear();
  expect([await uploadOnce(), road.stored.step]).toEqual([['uploaded'], 'closed']);
});

test('a claim that is refused after a failed standby is asked about once', async () => {
  claimSettings(tenant.organisation()).repeated = 'a refusal';
  const road = await startWorkOrder(tenant, 'houseKeeping');
  tenant.faults.set('FP914S1/', { refuse: 'Locked' });
  expect(await standByOnce()).toEqual(['Locked']);
  await road.fill();
  await press('Upload');
  // Accepts the refused claim. The record itself is still refused with 'Locked', so the upload
  // fails after the question was answered, and the next one must run through without asking again.
  await press('Go on');
  await untilIdle();
  expect(await dismissMessages()).toEqual(['Locked']);
  tenant.faults.clear();
  expect([await uploadOnce(), road.stored.step]).toEqual([['uploaded'], 'closed']);
});

describe.each([
  ['refused', 'a refusal', /This work order was started before/],
  ['answered with server errors', 'a server error', /Internal error/],
] as const)('a resumed work order whose claim is always %s', (_, answer, message) => {
  beforeEach(() => void (claimSettings(tenant.organisation()).repeated = answer));

  test('is uploaded only if the user wants to go on', async () => {
    const road = await startWorkOrder(tenant, 'houseKeeping', startedBefore);
    await road.fill();
    await press('Upload');
    await screen.findByText(message);
    await press('Cancel');
    await untilIdle();
    // The question comes before the record is sent, so after Cancel the tenant must not have been
    // asked to save it.
    expect(tenant.asked('FP914S2/')).toEqual([]);

    await press('Upload');
    await press('Go on');
    await untilIdle();
    expect([isUploaded(), road.stored.step]).toEqual([true, 'closed']);
  });

  // A standby needs no more than the record id, which the row already has, so `claimFailure` lets
  // a refused claim pass. The empty list means that no message was shown.
  test('can be put on standby', async () => {
    const road = await startWorkOrder(tenant, 'houseKeeping', startedBefore);
    expect([await standByOnce(), road.stored.step]).toEqual([[], 'standby']);
  });
});
