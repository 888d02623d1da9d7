/*
 * Shows the user's own audits in three tabs, each backed by its own list from `useAuditLists`.
 * Searching asks the service again for the open tab's list, whereas the chips only narrow the rows
 * already loaded. The Upcoming tab has no chips, and its audits can't be opened.
 */
import { useState } from 'react';

import { openRoute } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { ScreenFrame } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';
import { Halves, Tabs } from '@/shell/widgets/Tabs';

import { FAHeader } from '../bars/FAHeader';
import { AuditCards } from './AuditCards';
import { useAuditLists, type AuditList } from './useAuditLists';

const tabs = ['Current', 'Pending', 'Upcoming'] as const;
type Tab = (typeof tabs)[number];

const listOf: Record<Tab, AuditList> = {
  Current: { kind: 'CURRENTALLSCHDULEASSIGNEDTOME', field: 'FAAssignCurrentWoData' },
  Pending: { kind: 'PENDINGALLSCHDULEASSIGNEDTOME', field: 'FAAssignPendingWoData' },
  Upcoming: { kind: 'UPCOMINGALLSCHDULEASSIGNEDTOME', field: 'FAAssignUpcomingWoData' },
};
const everyList = Object.values(listOf);

/**
 * Stage ids by chip title. 'Total' has no entry, so it must be ruled out before this is indexed.
 */
const stages = { Open: 11, Closed: 19, 'Stand By': 13 };
const chips = (['Total', 'Open', 'Closed', 'Stand By'] as const).map((id) => ({ id, title: id }));

/** The user's own audits. The chips filter the loaded rows by stage. */
export function FAAssignedToMe() {
  const [tab, setTab] = useState<Tab>('Current');
  const [chip, setChip] = useState<(typeof chips)[number]['id']>('Total');
  const [search, setSearch] = useState('');
  const lists = useAuditLists(everyList);
  const list = listOf[tab];

  useWatch([], () => {
    for (const one of everyList) void lists.load(one);
  });

  const changeSearch = (text: string) => {
    setSearch(text);
    void lists.load(list, text);
  };
  // Also retries the other tabs whose last load failed, so one pull brings them back. Lists that
  // loaded well are left alone.
  const reload = () => {
    const otherFailed = everyList.filter((one) => one !== list && lists.failureOf(one));
    return Promise.all([lists.load(list, search), ...otherFailed.map((one) => lists.load(one))]);
  };

  const isUpcoming = tab === 'Upcoming';
  // With the chip 'Stand By' only rows of stage 13 remain. Upcoming ignores the chip, which is
  // hidden there but keeps its choice for the other tabs.
  const rows = lists.rowsOf(list).filter((row) => isUpcoming || chip === 'Total' || sameId(row.RMCCMStageID, stages[chip]));
  // The list key holds the tab, the chip and the list's search, so a change of any of them starts
  // the cards at the top. Closed audits are shown but can't be tapped.
  return (
    <ScreenFrame
      scrolls={false}
      header={<FAHeader leftIcon="chevron-left" title="Assigned To Me" leftBtnClick={() => openRoute('FAHome')} />}
    >
      <Halves tabs={tabs.map((id) => ({ id, title: lists.tabTitle(id, listOf[id]) }))} chosen={tab} onChoose={setTab} />
      <SearchStrip placeholder="search" value={search} onSearch={changeSearch} aboveTabs={!isUpcoming} />
      {!isUpcoming && <Tabs tabs={chips} chosen={chip} onChoose={setChip} />}
      <AuditCards
        listKey={`${tab} ${chip} ${lists.searchOf(list)}`}
        rows={rows}
        loading={lists.isLoading(list)}
        failure={lists.failureOf(list)}
        canOpen={(row) => !isUpcoming && !sameId(row.RMCCMStageID, stages.Closed)}
        onReload={reload}
      />
    </ScreenFrame>
  );
}
