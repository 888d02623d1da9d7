import { useState } from 'react';

import { getState, useFields } from '@/shell/store';
import { MapPane } from '@/shell/widgets/MapPane';
import { Screen } from '@/shell/widgets/Screen';

/** The position of the selected work order's asset. */
function findAsset() {
  const row = getState().SelectedCCmComplaint[0];
  const place = { latitude: Number(row?.AssetLatitude || 0), longitude: Number(row?.AssetLongitude || 0) };
  return place.latitude ? [{ id: 'asset', title: 'Asset Location', ...place }] : [];
}

/** The user and the asset of the selected work order on a map. */
export function Googlemap() {
  const { userlatitude, userlongitude } = useFields('userlatitude', 'userlongitude');
  const [asset] = useState(findAsset);
  const user = { id: 'user', title: 'My Location', latitude: Number(userlatitude), longitude: Number(userlongitude) };
  return (
    <Screen title="Map" scrolls={false}>
      <MapPane markers={[user, ...asset]} />
    </Screen>
  );
}
