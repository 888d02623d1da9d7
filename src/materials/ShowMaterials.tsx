/*
 * Shows the materials planned for the selected preventive work order, one card per row. Opening
 * the screen starts the load, and `useLoad` supplies the rows and the two states, waiting and
 * failure, that take the place of the cards.
 */
import { useLoad } from '@/shell/hooks/useLoad';
import { getState, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Gridview } from '@/shell/widgets/Gridview';
import { Screen } from '@/shell/widgets/Screen';

import { LoadSLAMaterials, type SLAMaterialRow } from './requests';
import { WaitPanel } from './WaitPanel';

/** The materials that the schedule of a preventive work order plans for. Read-only. */
export function ShowMaterials() {
  const { rows, loading, failure, load } = useLoad<SLAMaterialRow>();
  // Reads the selection at the time of the call, so a retry asks for the work order selected then.
  // An empty selection gives `undefined`, and the request goes out with a null key.
  const LoadMaterials = () => load(LoadSLAMaterials(getState().SelectedCCmComplaint[0]));
  useWatch([], LoadMaterials);

  return (
    <Screen title="SLA Details">
      {loading ? (
        <WaitPanel />
      ) : failure ? (
        <EmptyState inPage failure={failure} onRetry={() => void LoadMaterials()} />
      ) : (
        rows.map(({ MaterialCode, MaterialName, Quantity, UOM }, index) => (
          <Card key={index}>
            <Gridview title="  Material Code" specvalue={` ${MaterialCode ?? ''}`} />
            <Gridview title="  Material Name" specvalue={` ${MaterialName ?? ''}`} lines={3} />
            <Gridview title="  Quantity" specvalue={` ${Quantity ?? ''}`} />
            <Gridview title="  Unit" specvalue={` ${UOM ?? ''}`} />
          </Card>
        ))
      )}
    </Screen>
  );
}
