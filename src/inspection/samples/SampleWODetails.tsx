import { openRoute } from '@/shell/navigation';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { Screen } from '@/shell/widgets/Screen';

import type { InspectionKind } from '../kind';
import { sample } from './sample';

/** A mock-up of one work order, with fixed content. Its card opens the real list. */
export const SampleWODetails = ({ kind }: { kind: InspectionKind }) => (
  <Screen title={kind.name}>
    <Card label={`${sample.AssetTagNo}, ${sample.BuildingName}`} onPress={() => openRoute(kind.routes.list)}>
      <Gridview title=" Contract" specvalue={sample.ContractName} icon={{ font: 'awesome', name: 'bookmark-o' }} />
      <Gridview title=" Building" specvalue={sample.BuildingName} icon={{ font: 'awesome', name: 'building-o' }} />
      <Gridview title="Division" specvalue={sample.DivisionName} icon={{ font: 'material', name: 'tab-unselected' }} />
      <Gridview title="Asset Tag No." specvalue={sample.AssetTagNo} icon={{ name: 'tag-outline' }} />
    </Card>
  </Screen>
);
