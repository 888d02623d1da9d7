import { fireEvent, screen } from '@testing-library/react-native';

import { openPhone, signIn, useTenant } from '../../test/phone';
import { Screen } from '../shell/widgets/Screen';
import { MissingAssetSheet } from './MissingAssetSheet';

const tenant = useTenant();
const row = { WorkOrder: 'PPM/26/030001', AssetTagNo: 'NBP-CHWP-002' };

const Host = () => (
  <Screen title="Scanner">
    <MissingAssetSheet row={row} numberLabel="WO.No : " button="Report Asset Missing" onClose={() => {}} />
  </Screen>
);

test('a missing asset is not reported without a yes, and a report without an answer can be sent again', async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'Scanner', params: { scanners: 'Ppmworkorder' } }], [{ name: 'Scanner', getComponent: () => Host }]);
  const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

  await press('Report Asset Missing');
  await press('Cancel');
  expect(tenant.requests).toEqual([]);

  tenant.faults.set('MISSINGASSETUP', 'silent');
  await press('Report Asset Missing');
  await press('Confirm');
  expect(await screen.findByRole('heading', { name: 'Network Request Failed' })).toBeVisible();
  await press('OK');
  expect(await screen.findByRole('button', { name: 'Report Asset Missing' })).toBeEnabled();
});
