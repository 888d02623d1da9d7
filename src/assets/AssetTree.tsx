/*
 * Loads one kind of related assets when the screen opens and shows a card for each row, with the
 * label and column pairs that the caller supplies. Opening, retrying and pulling to refresh all go
 * through the same `load`.
 */
import { toastFailure } from '@/shell/dialogs';
import { useLoad } from '@/shell/hooks/useLoad';
import { getState, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Gridview } from '@/shell/widgets/Gridview';
import { Screen } from '@/shell/widgets/Screen';

import { assetTree, type AssetTreeKind, type AssetTreeRow } from './requests';

type Props = { title: string; kind: AssetTreeKind; lines: readonly (readonly [title: string, column: string])[] };

/** Lists the assets related to the current work order's asset. */
export function AssetTree({ title, kind, lines }: Props) {
  const { rows, loading, failure, load: take } = useLoad<AssetTreeRow>();
  // The asset id is read from the store at each call, not at mounting.
  const load = () => take(assetTree(kind, getState().Complaint_AssetID));
  useWatch([], () => void load());

  // `EmptyState` shows a failure only while there are no rows, so a failed pull over existing
  // cards is reported by a toast.
  const refresh = async () => {
    const answer = await load();
    if (!answer.ok) toastFailure(answer);
  };

  return (
    <Screen title={title} onRefresh={refresh}>
      {rows.length === 0 ? (
        <EmptyState inPage loading={loading} failure={failure} onRetry={load} picture="app" />
      ) : (
        rows.map((row, index) => (
          <Card key={index}>
            {lines.map(([label, column]) => (
              <Gridview key={column} title={label} specvalue={row[column]} lines={2} />
            ))}
          </Card>
        ))
      )}
    </Screen>
  );
}
