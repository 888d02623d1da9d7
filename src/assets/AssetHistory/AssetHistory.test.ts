/*
 * Checks the asset history at two levels. The first block feeds hand-made rows straight to a
 * table's `lines` and compares one line of cells; the others run the real screen against a test
 * tenant and count the requests it received. `openHistory` must put the work order in the store
 * before it opens the route, because the screen reads the asset id only once, when it mounts.
 */
import { dismissMessages, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

import { tables } from './tables';

const tenant = useTenant();
const kindsAsked = () => tenant.asked('FPC1S3/').map(({ p6 }) => p6);

async function openHistory(AssetID: number | string | null) {
  await signIn(tenant);
  await openPhone([{ name: 'NoInternet' }]);
  act(() => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ AssetID }] });
    openRoute('AssetHistory');
  });
  await untilIdle();
}

const _ = undefined;
const amounts = { GeneralAmount: 1, MaterialAmount: 2, ManPowerAmount: 3, VendorAmount: '4.50' };

// Each case picks one line out of the result. For 'ASSETMANPOWER' the columns absent from the row
// stay undefined in their places, so 7, 2 and 9 land in cells 2, 3 and 8.
test.each([
  { kind: 'ASSETPPM', rows: [{ HALFYEARLY: 2 }, { HALFYEARLY: 1 }, { HALFYEARLY: 0 }], line: 1, cells: ['HalfYearly', 2, 1, 0] },
  { kind: 'ASSETBDM', rows: [{ LOW: 5 }, { LOW: 4 }], line: 2, cells: ['Low', 5, 4, _] },
  { kind: 'ASSETMANPOWER', rows: [{ PPMMH: 7, BDMMP: 2, TotMH: 9 }], line: 0, cells: [_, 7, 2, _, _, _, _, 9] },
  { kind: 'ASSETCOST', rows: [{}, amounts], line: 1, cells: ['PPM', 1, 2, 3, '4.50'] },
  { kind: 'ASSETCOST', rows: [amounts], line: 0, cells: ['BDM', _, _, _, _] },
])('$kind fills line $line with $cells', ({ kind, rows, line, cells }) => {
  expect(tables.find((table) => table.kind === kind)?.lines(rows)[line]).toEqual(cells);
});

test('a failed section does not stop the others, and only it is loaded again', async () => {
  // Refuses the second request only.
  jest
    .spyOn(tenant.faults, 'get')
    .mockImplementation((name) => (name === 'FPC1S3/' && kindsAsked().length === 2 ? { refuse: 'Not now' } : undefined));
  await openHistory(501);
  expect(screen.getByText('Not now')).toBeVisible();
  await press('Try again');
  await untilIdle();
  expect(screen.queryByText('Not now')).toBeNull();

  fireEvent.press(screen.getByRole('tab', { name: 'List Of Work Order' }));
  expect(screen.getAllByText('Breakdown')[0]).toBeVisible();
  fireEvent.press(screen.getByRole('radio', { name: 'Upcoming Work Orders' }));
  expect(screen.getAllByText('Scheduled')).toHaveLength(3);
  // The first six are the opening load in its fixed order, going on past the refused second one;
  // the seventh is the retry, which asks for that kind alone.
  expect(kindsAsked()).toEqual([
    'ASSETPPM',
    'ASSETBDM',
    'ASSETMANPOWER',
    'ASSETCOST',
    'AssetListOfWorkOrder',
    'AssetPPMUpComming',
    'ASSETBDM',
  ]);
});

// Neither id is positive, so the screen shows the message instead of loading.
test.each(['0', null])('a work order with the asset id %p sends nothing', async (id) => {
  await openHistory(id);
  expect([await dismissMessages(), kindsAsked()]).toEqual([['No Records found'], []]);
});
