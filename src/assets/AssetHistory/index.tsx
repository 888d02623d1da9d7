/*
 * Lays out the asset's history on two tabs: one with the last remarks and four tables, the other
 * with a grid of work orders. All the data comes from a single call of `useAssetHistory`, so
 * switching tabs or lists only picks other sections and sends no request. The same `retry` serves
 * every section and the pull to refresh.
 */
import { useState } from 'react';

import { Card } from '@/shell/widgets/Card';
import { Screen } from '@/shell/widgets/Screen';
import { ScrollPage } from '@/shell/widgets/ScrollPage';
import { Halves } from '@/shell/widgets/Tabs';
import { ValueLine } from '@/shell/widgets/ValueLine';

import { ListChoice, type ListKind } from './ListChoice';
import { tables } from './tables';
import { TableSection } from './TableSection';
import { useAssetHistory } from './useAssetHistory';
import { WorkOrderGrid } from './WorkOrderGrid';

const tabs = [
  { id: 'card', title: 'History Card' },
  { id: 'list', title: 'List Of Work Order' },
] as const;

/** This year's maintenance of the selected work order's asset. */
export function AssetHistory() {
  const { section, retry } = useAssetHistory();
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('card');
  // Kept here and not in `ListChoice`, which unmounts on the card tab, so the chosen list survives
  // a change of tabs.
  const [list, setList] = useState<ListKind>('AssetListOfWorkOrder');
  // The remarks come with the first row of the preventive counts. It is undefined until that
  // section has answered with rows.
  const [remarks] = section('ASSETPPM').rows;

  // The key of `ScrollPage` changes with the tab and the list, which mounts a new page instead of
  // keeping the old scroll position. A pull loads only failed sections again; with none, it does
  // nothing.
  return (
    <Screen title="Asset Maintenance History" scrolls={false}>
      <Halves tabs={tabs} chosen={tab} onChoose={setTab} />
      {tab === 'list' && <ListChoice chosen={list} onChoose={setList} />}
      <ScrollPage key={`${tab} ${list}`} onRefresh={async () => retry?.()}>
        {tab === 'list' ? (
          <WorkOrderGrid section={section(list)} onRetry={retry} />
        ) : (
          <>
            <Card apart>
              <ValueLine label="Last PPM Tech Remarks : " value={remarks?.LastPPMTechRemarks} />
              <ValueLine label="Last BDM Tech Remarks : " value={remarks?.LastBDMTechRemarks} />
            </Card>
            {tables.map((table) => (
              <TableSection key={table.kind} table={table} section={section(table.kind)} onRetry={retry} />
            ))}
          </>
        )}
      </ScrollPage>
    </Screen>
  );
}
