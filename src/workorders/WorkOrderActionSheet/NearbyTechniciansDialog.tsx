/*
 * Shows the technicians' positions on a map, with a loading or failure state in its place while
 * there are no rows to draw. The rows and their loading state belong to the caller; a retry starts
 * a new request through the same load.
 */
import type { Load } from '@/shell/hooks/useLoad';
import { useFields } from '@/shell/store';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { MapPane } from '@/shell/widgets/MapPane';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';

import { technicianPositions, type TechnicianPosition } from './requests';

type Props = { positions: Load<TechnicianPosition>; onBack(): void };

/** A map of the technicians' last positions. Those without a position have no marker. */
export function NearbyTechniciansDialog({ positions: { rows, loading, failure, load }, onBack }: Props) {
  const { userlatitude, userlongitude } = useFields('userlatitude', 'userlongitude');
  // The id is the index before filtering: if row 1 has no position, rows 0 and 2 keep the ids 0
  // and 2.
  const known = rows
    .map(({ EmployeeName, EmpGPSLatitude, EmpGPSLongtitude }, id) => ({
      id,
      title: EmployeeName,
      latitude: parseFloat(String(EmpGPSLatitude)),
      longitude: parseFloat(String(EmpGPSLongtitude)),
    }))
    .filter(({ latitude, longitude }) => Number.isFinite(latitude) && Number.isFinite(longitude));
  const me = { id: 'me', title: 'my Location', latitude: Number(userlatitude), longitude: Number(userlongitude) };
  // Rows already present stay on the map during a reload or after a failure. An empty list that
  // loaded well reaches the map too, with the user's own marker.
  return (
    <OverlayScreen title="NearBy Technicians" onBack={onBack} scrolls={false}>
      {rows.length === 0 && (loading || failure) ? (
        <EmptyState loading={loading} failure={failure} onRetry={() => void load(technicianPositions())} />
      ) : (
        <MapPane markers={known.length > 0 ? known : [me]} />
      )}
    </OverlayScreen>
  );
}
