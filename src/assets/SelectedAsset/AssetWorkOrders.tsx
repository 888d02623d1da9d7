/*
 * Lists an asset's work orders as cards, or one placeholder while there are none.
 */
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Gridview } from '@/shell/widgets/Gridview';

import type { AssetWorkOrderRow } from '../requests';

/** The part before the first space; empty for a time without a date. */
const dateOf = (moment: string | null) => moment?.split(' ').slice(0, -1)[0];

type Props = { rows: readonly AssetWorkOrderRow[]; loading: boolean; failure?: string; onRetry(): void };

export function AssetWorkOrders({ rows, loading, failure, onRetry }: Props) {
  // Loading, failure and an empty result share this placeholder. Once there are rows, neither
  // `loading` nor `failure` shows here.
  if (rows.length === 0) return <EmptyState inPage loading={loading} failure={failure} onRetry={onRetry} />;
  // The number is the key, so it must be unique in the list. A moment of '2026-03-05 07:09' is
  // shown as '2026-03-05'.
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
