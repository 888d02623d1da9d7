import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { getState, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Gridview } from '@/shell/widgets/Gridview';
import { Screen } from '@/shell/widgets/Screen';

import { LoadSLAMaterials, type SLAMaterialRow } from './requests';
import { WaitPanel } from './WaitPanel';

/** The materials that the schedule of a preventive work order plans for. Read-only. */
export function ShowMaterials() {
  const [answer, setAnswer] = useState<Answer<SLAMaterialRow>>();

  const load = async () => {
    setAnswer(undefined);
    setAnswer(await LoadSLAMaterials(getState().SelectedCCmComplaint[0]));
  };
  useWatch([], load);

  return (
    <Screen title="SLA Details">
      {!answer ? (
        <WaitPanel />
      ) : !answer.ok ? (
        <EmptyState inPage failure={failureText(answer)} onRetry={load} />
      ) : (
        answer.rows.map(({ MaterialCode, MaterialName, Quantity, UOM }, index) => (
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
