/*
 * Turns the given rows into map markers, drops those without usable coordinates and shows the rest
 * on an overlay screen. If none is left, the user's own position from the store is the single
 * marker.
 */
import { useFields } from '@/shell/store';
import { MapPane } from '@/shell/widgets/MapPane';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';

import type { TechnicianPosition } from './requests';

type Props = { positions: readonly TechnicianPosition[]; onBack(): void };

/** Where the technicians were last, to choose the nearest. Who has sent no position has no marker. */
export function NearbyTechnicians({ positions, onBack }: Props) {
  const { userlatitude, userlongitude } = useFields('userlatitude', 'userlongitude');
  // parseFloat(String(null)) gives NaN, which the filter removes; Number(null) would give 0 and
  // put a marker at latitude 0, longitude 0.
  const known = positions
    .map(({ EmployeeName, EmpGPSLatitude, EmpGPSLongtitude }, id) => ({
      id,
      title: EmployeeName,
      latitude: parseFloat(String(EmpGPSLatitude)),
      longitude: parseFloat(String(EmpGPSLongtitude)),
    }))
    .filter(({ latitude, longitude }) => Number.isFinite(latitude) && Number.isFinite(longitude));
  const me = { id: 'me', title: 'my Location', latitude: Number(userlatitude), longitude: Number(userlongitude) };
  return (
    <OverlayScreen title="NearBy Technicians" onBack={onBack} scrolls={false}>
      <MapPane markers={known.length > 0 ? known : [me]} />
    </OverlayScreen>
  );
}
