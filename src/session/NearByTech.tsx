import { commonSelect } from '../shell/service';
import { useWatch } from '../shell/store';
import { useBusy } from '../shell/useBusy';
import { Nothing } from '../shell/widgets/Nothing';
import { Screen } from '../shell/widgets/Screen';

/** Will show the technicians near by. It asks for their places already, but has nothing to draw them with yet. */
export function NearByTech() {
  const [loading, run] = useBusy();
  useWatch([], () => void run(async () => void (await commonSelect('EMPGPS'))));
  return (
    <Screen title="NearBy Technician" scrolls={false}>
      <Nothing loading={loading} />
    </Screen>
  );
}
