import { useWatch } from '../shell/store';
import { useBusy } from '../shell/useBusy';
import { Nothing } from '../shell/widgets/Nothing';
import { Screen } from '../shell/widgets/Screen';
import { technicianPositions } from '../workorders/WorkOrderActionSheet/requests';

/** Will show the technicians near by. It asks for their places already, but draws nothing yet. */
export function NearByTech() {
  const [loading, run] = useBusy();
  useWatch([], () => void run(technicianPositions));
  return (
    <Screen title="NearBy Technician" scrolls={false}>
      <Nothing loading={loading} />
    </Screen>
  );
}
