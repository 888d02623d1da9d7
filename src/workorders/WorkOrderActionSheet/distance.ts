import { getPreciseDistance } from 'geolib';

import { cdispatch, getState } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';

import type { Mode } from './sheetMode';

/** The user's assumed position: the app does not track location. */
const office = { latitude: '25.276987', longitude: '55.296249' };

export function placeUser(): void {
  if (String(getState().userlatitude) !== '0') return;
  cdispatch({ type: 'userlatitude', payload: office.latitude });
  cdispatch({ type: 'userlongitude', payload: office.longitude });
}

type Coordinate = string | number;

/** From the user to the work order's asset, in km; 0 for an asset without a position. */
function kilometresTo(row: WorkOrderRow, latitude: Coordinate, longitude: Coordinate): number {
  const asset = {
    latitude: hasValue(row.AssetLatitude) ? Number(row.AssetLatitude) : Number(latitude),
    longitude: hasValue(row.AssetLongitude) ? Number(row.AssetLongitude) : Number(longitude),
  };
  const isPlace = Number.isFinite(asset.latitude) && Number.isFinite(asset.longitude);
  return isPlace ? getPreciseDistance({ latitude, longitude }, asset) / 1000 : 0;
}

/** The caption under the marker. Only preventive work orders show a distance. */
export function distanceText(mode: Mode, row: WorkOrderRow, latitude: Coordinate, longitude: Coordinate): string {
  if (mode === 'preventive') return `${kilometresTo(row, latitude, longitude)} Kms`;
  return mode === 'breakdown' || mode === 'audit' ? ' Kms' : '0 Kms';
}
