/*
 * Lists one kind's work orders under three tabs and opens the chosen one. Loaded rows go into the
 * store, split into all, open and closed, and the tabs read them from there, so they outlast this
 * page. The component itself keeps just the chosen tab and the last answer. A row is stored as the
 * selected one before navigation; an open row then leads to the scanner, a closed one to its
 * upload page.
 */
import { useState } from 'react';

import { unfinishedUpload } from '@/capture/currentWork/work';
import { failureText } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import type { Answer } from '@/shell/service';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import { PagedList } from '@/shell/widgets/PagedList';
import { Screen } from '@/shell/widgets/Screen';
import { Tabs } from '@/shell/widgets/Tabs';
import type { CardRow } from '@/workorders/lists/definition';
import { WorkOrderCard } from '@/workorders/lists/WorkOrderCard';

import type { InspectionKind } from './kind';
import { isOpen, storeLists } from './lists';
import { loadInspections } from './requests';
import { workName } from './useInspection';

/**
 * The ids double as keys into the kind's `fields`, which is how a tab finds its rows; `as const`
 * keeps them exact enough for that lookup.
 */
const tabs = [
  { id: 'all', name: 'All' },
  { id: 'open', name: 'Open' },
  { id: 'closed', name: 'Close' },
] as const;

const cardRows: readonly CardRow[] = [
  { title: 'Contract', column: 'ContractName', icon: { font: 'awesome', name: 'file-o' } },
  { title: 'Building', column: 'BuildingName', icon: { font: 'awesome', name: 'building-o' } },
  { title: 'Spot', column: 'SpotName', icon: { font: 'awesome', name: 'map-pin' } },
  { title: 'Asset', column: 'EquipmentName', icon: { name: 'folder-cog' } },
  { title: 'Tag No', column: 'AssetTagNo', icon: { font: 'awesome', name: 'tags' } },
  { title: 'Frequency', column: 'DSMFreqName', icon: { name: 'format-indent-increase' } },
];

/** The technician's inspections of one kind. The rows of the previous visit stay on view until the answer comes. */
export function InspectionList({ kind }: { kind: InspectionKind }) {
  const { fields } = kind;
  const lists = useFields(fields.all, fields.open, fields.closed);
  const [tab, setTab] = useState<(typeof tabs)[number]['id']>('all');
  // Undefined until a request has been answered; together with an empty list that means loading.
  const [answer, setAnswer] = useState<Answer<unknown>>();
  const startRequest = useLatestRequest();

  // A slower, older request must not overwrite a newer one, so its answer is dropped after the
  // wait. A failed answer is remembered but leaves the stored rows as they were.
  const load = async () => {
    const isLatest = startRequest();
    const loaded = await loadInspections(kind);
    if (!isLatest()) return;
    setAnswer(loaded);
    if (loaded.ok) storeLists(kind, loaded.rows);
  };
  useWatch([], load);

  const isEmpty = lists[fields.all].length === 0;
  // Clearing the answer first removes the failure and brings back the loading state when the list
  // is empty. Pulling to refresh skips this and keeps the last answer until the new one arrives.
  const retry = () => {
    setAnswer(undefined);
    return load();
  };
  const open = (row: InspectionWorkOrderRow) => {
    // The selection is a list of one row and has to be in the store before the route opens,
    // because the upload page looks there for the inspection that is open.
    cdispatch({ type: fields.selected, payload: [row] });
    if (isOpen(row)) openRoute('Scanner', { scanners: kind.scanPurpose });
    else openRoute(kind.routes.upload);
  };
  /** A closed one whose own upload is unfinished leads back to its upload. */
  const canOpen = (row: InspectionWorkOrderRow) => isOpen(row) || unfinishedUpload(workName(kind, row)) !== undefined;

  const rows = lists[fields[tab]];
  // Keeps an unknown count apart from zero. With 9 stored rows the tab reads "All (9)", even after
  // a failed refresh. With none it reads "All" until an answer succeeds, and "All (0)" after that.
  const isKnown = !isEmpty || answer?.ok === true;
  const failure = answer && !answer.ok ? failureText(answer) : undefined;
  return (
    <Screen title={kind.name} scrolls={false}>
      <Tabs
        tabs={tabs.map(({ id, name }) => ({ id, title: isKnown ? `${name} (${lists[fields[id]].length})` : name }))}
        chosen={tab}
        onChoose={setTab}
      />
      <PagedList
        key={tab}
        emptyPicture="none"
        rows={rows}
        keyOf={(row) => `${row.DSMWorkOrder} ${row.DSMCreationAssetIDPK}`}
        renderRow={(row) => (
          <WorkOrderCard
            row={row}
            number={String(row.DSMWorkOrder ?? '')}
            badge={String(row.WOStatus ?? '')}
            cardRows={cardRows}
            onPress={canOpen(row) ? () => open(row) : undefined}
          />
        )}
        loading={isEmpty && !answer}
        failure={failure}
        onRetry={retry}
        onRefresh={load}
      />
    </Screen>
  );
}
