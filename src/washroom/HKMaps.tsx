import { useParams } from '@/shell/navigation';
import { MapPane } from '@/shell/widgets/MapPane';
import { Screen } from '@/shell/widgets/Screen';

/** Each of these stands in for a coordinate that is missing or 0. */
const defaultPoint = { latitude: 25.2048, longitude: 55.2708 };
const span = { latitudeDelta: 0.0922, longitudeDelta: 0.0421 };

/** The spot of a job on a map. */
export function HKMaps() {
  const spot = useParams('HKMaps');
  const latitude = Number(spot?.latitude) || defaultPoint.latitude;
  const longitude = Number(spot?.longitude) || defaultPoint.longitude;
  return (
    <Screen title="Map" scrolls={false}>
      <MapPane markers={[{ id: 'spot', title: '', latitude, longitude }]} span={span} />
    </Screen>
  );
}
