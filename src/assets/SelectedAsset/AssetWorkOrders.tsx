import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Gridview } from '@/shell/widgets/Gridview';

import type { AssetWorkOrderRow } from '../requests';

/** The part before the first blank; a time without a date has none. */
const dateOf = (moment: string | null) => moment?.split(' ').slice(0, -1)[0];

/** What was done to an asset, once that is known. */
export function AssetWorkOrders({ rows }: { rows: readonly AssetWorkOrderRow[] | undefined }) {
  if (!rows?.length) return <EmptyState inPage loading={!rows} />;
  return rows.map(({ WorkOrderNo, WorkOrderDateTime, ContractName, WoType, StageName, TechRemarks }) => (
    <Card key={WorkOrderNo}>
      <Gridview title="W.O No. " specvalue={WorkOrderNo} />
      <Gridview title="Date " specvalue={dateOf(WorkOrderDateTime)} />
      <Gridview title="Contract " specvalue={ContractName} />
      <Gridview title="Type " specvalue={WoType} />
      <Gridview title="Status " specvalue={StageName} />
      <Gridview title="Remark " specvalue={TechRemarks} lines={4} />
    </Card>
  ));
}
