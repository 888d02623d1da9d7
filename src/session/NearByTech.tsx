import { useWatch } from '@/shell/store';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Screen } from '@/shell/widgets/Screen';
import { technicianPositions } from '@/workorders/WorkOrderActionSheet/requests';

/** Nearby technicians. Loads their positions but does not display them yet. */
export function NearByTech() {
  useWatch([], () => technicianPositions());
  return (
    <Screen title="NearBy Technician" scrolls={false}>
      <EmptyState picture="none" />
    </Screen>
  );
}
