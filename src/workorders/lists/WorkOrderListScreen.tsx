import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import { shownFailure } from '@/shell/hooks/pages';
import { goBack, openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useWatch } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { IconButton } from '@/shell/widgets/IconButton';
import { PagedList } from '@/shell/widgets/PagedList';
import { Screen } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';
import { SectionTitle } from '@/shell/widgets/SectionTitle';
import { Halves, Tabs } from '@/shell/widgets/Tabs';

import { WorkOrderActionSheet } from '../WorkOrderActionSheet';
import type { WorkOrderList, WorkOrderListDefinition } from './definition';
import { blockingWorkOrder } from './inProgress';
import { useWorkOrderLists } from './useWorkOrderLists';
import { WorkOrderCard } from './WorkOrderCard';

/** The signed-in technician's work-order lists for one module. */
export function WorkOrderListScreen({ definition }: { definition: WorkOrderListDefinition }) {
  const { statusid, title, lists, reloadOn, idColumn, numberColumn, cardRows, inProgress, openRecord } = definition;
  const shown = useWorkOrderLists(definition);
  const [opened, setOpened] = useState(false);
  const [searching, setSearching] = useState(false);
  const [sheet, setSheet] = useState(false);

  useWatch([reloadOn], () => {
    void RefreshSessionToken();
    void shown.reload(opened);
    setOpened(true);
  });

  const list = lists.find(({ id }) => id === shown.list) as WorkOrderList;
  const pages = shown.pagesOf(list.id);
  const { rows: held, asked, search } = pages;
  const failure = shownFailure(pages)?.message;
  const days = [...new Set(lists.flatMap(({ day }) => day ?? []))];
  const tabs = lists.filter(({ day }) => day === list.day);
  const half = list.halves?.find(({ id }) => id === shown.half) ?? list.halves?.[0];
  const rows = half ? held.filter(half.holds) : held;
  const heading = half ? `${half.title} Workorders` : list.heading;

  const titleOf = ({ id, title: name, halves }: WorkOrderList) => {
    const { page, rows: all, found, total } = shown.pagesOf(id);
    const counted = halves?.find((one) => one.id === shown.half);
    const count = counted ? all.filter(counted.holds).length : id === list.id ? found : total;
    return page === 0 || count === undefined ? name : `${name} (${count})`;
  };

  const open = (row: WorkOrderRow) => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [row] });
    const opens = list.opens(row);
    if (opens === 'record') return openRecord?.(row);
    const busy = opens === 'sheetUnlessBusy' && inProgress && blockingWorkOrder(row, held, inProgress);
    if (!busy) return setSheet(true);
    void alert(
      'WorkInProcess',
      `The Workorder ( ${busy} ) is still InProgress state. Kindly complete it or change it to standby mode before starting other workorders.`,
    );
  };

  const leave = (way: () => void) => () => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [] });
    way();
  };

  return (
    <Screen
      title={title}
      onBack={leave(() => openRoute('Registorcomplaintstatus'))}
      onBackKey={leave(goBack)}
      right={<IconButton icon={{ name: 'magnify' }} label="Search" onBlue onPress={() => setSearching(!searching)} />}
      scrolls={false}
    >
      {list.day && (
        <Halves
          tabs={days.map((day) => ({ id: day, title: day }))}
          chosen={list.day}
          onChoose={(day) => {
            setSearching(false);
            shown.chooseDay(day);
          }}
        />
      )}
      {tabs.length > 1 && <Tabs tabs={tabs.map((tab) => ({ id: tab.id, title: titleOf(tab) }))} chosen={list.id} onChoose={shown.choose} />}
      {half && list.halves && held.length > 0 && <Halves tabs={list.halves} chosen={half.id} onChoose={shown.chooseHalf} />}
      {searching && <SearchStrip placeholder="Search Here..." value={shown.text} onSearch={shown.search} autoFocus />}
      {(rows.length > 0 || held.length === 0 || failure || asked) && (
        <PagedList
          // A different list or search starts scrolled to the top.
          key={`${list.id} ${half?.id} ${search}`}
          rows={rows}
          keyOf={(row) => String(row[idColumn])}
          renderRow={(row) => (
            <WorkOrderCard
              row={row}
              number={String(row[numberColumn] ?? '')}
              badge={list.badge(row)}
              cardRows={list.cardRows ?? cardRows}
              belowNumber={list.tappedBelowNumber}
              onPress={list.opens(row) === 'nothing' ? undefined : () => open(row)}
            />
          )}
          header={
            heading === undefined ? undefined : (
              <SectionTitle inList title={heading} icon={list.day ? { name: 'calendar-month-outline' } : undefined} />
            )
          }
          loading={asked !== undefined && rows.length === 0}
          replacing={asked !== undefined && (asked.search ?? '') !== search}
          loadingMore={asked !== undefined && asked.page > 1}
          onEnd={() => shown.loadNext(rows.length)}
          onRefresh={shown.refresh}
          failure={failure}
          onRetry={shown.retry}
        />
      )}
      <WorkOrderActionSheet
        showsheet={sheet}
        callbottomsheet={() => setSheet(false)}
        title={statusid}
        AnalysisStageCheckRefresh={() => void shown.loadAll(true)}
      />
    </Screen>
  );
}
