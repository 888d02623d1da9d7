/*
 * Shows the sheet inside a small host screen that stands in for the Scanner route, and checks what
 * the user sees around a report. Faults set on the tenant decide how MISSINGASSETUP is answered:
 * not at all, or late. The first test stays on the sheet to retry; the second leaves it before the
 * answer arrives.
 */
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';
import { Screen } from '@/shell/widgets/Screen';

import { MissingAssetSheet } from './MissingAssetSheet';

const tenant = useTenant();
const row = { PPMCreationAssetIDPK: 30_001, WorkOrder: 'PPM/26/030001', AssetTagNo: 'NBP-CHWP-002' };

/**
 * Closing does nothing here, so the sheet stays mounted and its button can be looked for again
 * after a failure.
 */
const Host = () => (
  <Screen title="Scanner">
    <MissingAssetSheet row={row} numberLabel="WO.No : " button="Report Asset Missing" onClose={() => {}} />
  </Screen>
);

test('a missing-asset report needs confirmation, and can be retried after no response', async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'Scanner', params: { scanners: 'Ppmworkorder' } }], [{ name: 'Scanner', getComponent: () => Host }]);

  await press('Report Asset Missing');
  await press('Cancel');
  // Cancel must leave the request log completely empty, so the host may not cause requests of its
  // own.
  expect(tenant.requests).toEqual([]);

  tenant.faults.set('MISSINGASSETUP', 'silent');
  await press('Report Asset Missing');
  await press('Confirm');
  expect(await screen.findByRole('heading', { name: 'Network Request Failed' })).toBeVisible();
  await press('OK');
  // An enabled button shows that the busy state has ended and a retry is possible.
  expect(await screen.findByRole('button', { name: 'Report Asset Missing' })).toBeEnabled();
});

test('a report that is accepted late does not take the user out of the next work order', async () => {
  await signIn(tenant, 'ravi');
  await openPhone(
    [{ name: 'Registorcomplaintstatus' }, { name: 'Scanner', params: { scanners: 'Ppmworkorder' } }],
    [
      { name: 'Registorcomplaintstatus', getComponent: page('Dashboard') },
      { name: 'Scanner', getComponent: () => Host },
      { name: 'BdmAnalysis', getComponent: page('Analysis') },
    ],
  );
  tenant.faults.set('MISSINGASSETUP', { late: 300 });
  fireEvent.press(await screen.findByRole('button', { name: 'Report Asset Missing' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Confirm' }));
  // Has to happen while the delayed answer is still outstanding; otherwise the report would finish
  // on the sheet and the case would not be tested.
  act(() => openRoute('BdmAnalysis', { IsAssetdata: false }));
  fireEvent.press(await screen.findByRole('button', { name: 'OK' }));
  // Checked after the message is dismissed, because confirming it must not navigate away from the
  // new screen either.
  expect(screen.getByRole('heading', { name: 'Analysis' })).toBeVisible();
});
