/*
 * Checks that three pages about a work order's asset can be opened. Each case signs in, starts the
 * phone on another page, puts the asset id and the coordinates into the store and then opens its
 * route.
 */
import { assetOf } from '@tenant/modules/assets/data';
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

const tenant = useTenant();

test.each([
  { page: 'the sub components', open: () => openRoute('Sub_Component', { type: 'PPM' }), shows: 'Sub Component Name' },
  { page: 'the main assets', open: () => openRoute('Sub_Asset', { type: 'PPM' }), shows: 'Asset Barcode' },
  { page: 'the map', open: () => openRoute('map'), shows: 'Asset Location' },
])("$page of the work order's asset can be opened", async ({ open, shows }) => {
  await signIn(tenant);
  await openPhone([{ name: 'NoInternet' }]);
  act(() => {
    // Both records are dispatched before the route opens, since the pages get neither the asset id
    // nor the coordinates as route parameters.
    cdispatch({ type: 'Complaint_AssetID', payload: assetOf('NBP-CHWP-002').AssetIDPK });
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ AssetLatitude: '25.2', AssetLongitude: '55.3' }] });
    open();
  });
  expect((await screen.findAllByText(new RegExp(shows)))[0]).toBeVisible();
});
