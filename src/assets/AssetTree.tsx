import { useState } from 'react';

import { toastFailure } from '../shell/dialogs';
import { commonSelect } from '../shell/service';
import { getState, useWatch } from '../shell/store';
import { hasValue } from '../shell/store/compare';
import type { Value } from '../shell/store/records';
import { Card } from '../shell/widgets/Card';
import { behindColon, Gridview } from '../shell/widgets/Gridview';
import { Nothing } from '../shell/widgets/Nothing';
import { Screen } from '../shell/widgets/Screen';

type Row = Readonly<Record<string, Value>>;
type Props = { title: string; kind: 'SUBCOMPONENT' | 'MAINASSET'; lines: readonly (readonly [title: string, column: string])[] };

/** Assets around the one of the work order in hand. */
export function AssetTree({ title, kind, lines }: Props) {
  const [rows, setRows] = useState<readonly Row[]>([]);
  const [loading, setLoading] = useState(true);

  const load = async (pulled = false) => {
    const { Complaint_AssetID } = getState();
    const answer = await commonSelect<Row>(kind, { p1: hasValue(Complaint_AssetID) ? Complaint_AssetID : null });
    setLoading(false);
    if (answer.ok) setRows(answer.rows);
    else if (pulled) toastFailure(answer);
  };
  useWatch([], () => void load());

  return (
    <Screen title={title} onRefresh={() => load(true)}>
      {loading || rows.length === 0 ? (
        <Nothing inPage loading={loading} />
      ) : (
        rows.map((row, index) => (
          <Card key={index}>
            {lines.map(([label, column]) => (
              <Gridview key={column} title={label} specvalue={behindColon(row[column])} lines={2} />
            ))}
          </Card>
        ))
      )}
    </Screen>
  );
}
