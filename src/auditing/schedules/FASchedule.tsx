/*
 * Shows audits by assignment, with a filter in the header and a Current and an Upcoming tab. A
 * filter and a tab together pick one of the lists held by `useAuditLists`. Changing either goes
 * through `show`, which loads both tabs of the filter, so that the title of the hidden tab is kept
 * up to date as well. Only audits under Current can be opened.
 */
import { useState } from 'react';

import { openRoute } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import { ChoicePopup } from '@/shell/widgets/ChoicePopup';
import { ScreenFrame } from '@/shell/widgets/Screen';
import { SearchStrip } from '@/shell/widgets/SearchStrip';
import { Halves } from '@/shell/widgets/Tabs';

import { FAHeader } from '../bars/FAHeader';
import { AuditCards } from './AuditCards';
import { useAuditLists, type AuditList } from './useAuditLists';

const tabs = ['Current', 'Upcoming'] as const;
type Tab = (typeof tabs)[number];
/**
 * The tab names are also keys here, so `filter[tab]` gives the list to show.
 */
type Filter = { title: string } & Record<Tab, AuditList>;

/**
 * Kept apart from the array because it is also the first choice. It must be the same object in
 * both places, as filters are compared by identity.
 */
const all: Filter = {
  title: 'All',
  Current: { kind: 'ALLSCHDULERMWORKORDERDETAILS', field: 'FAAllScheduleCurrent' },
  Upcoming: { kind: 'ALLSCHDULEUPCOMINGWORKORDERDEATILS', field: 'FAAllScheduleUpcoming' },
};

const filters: readonly Filter[] = [
  {
    title: 'Not Assigned',
    Current: { kind: 'NOTASSIGNEDCUURENT', field: 'FAAllScheduleCurrentNotAssignedData' },
    Upcoming: { kind: 'UPCOMINGALLSCHDULENOTASSIGNED', field: 'FAAllScheduleUpcomingNotAssignedData' },
  },
  {
    title: 'Assigned to Me',
    Current: { kind: 'ALLSCHASSIGNEDTOMECUURENT', field: 'FAAllScheduleCurrentAssignedToMeData' },
    Upcoming: { kind: 'UPCOMINGALLSCHDULECHASSIGNEDTOME', field: 'FAAllScheduleUpcomingAssignedToMeData' },
  },
  {
    // Lists the audits of other auditors.
    title: 'Assign to an auditor',
    Current: { kind: 'ALLSCHNOTASSIGNEDTOMECUURENT', field: 'FAAllScheduleCurrentAssignedToOthersData' },
    Upcoming: { kind: 'UPCOMINGALLSCHDULENOTASSIGNEDTOME', field: 'FAAllScheduleUpcomingAssignedToOthersData' },
  },
  all,
];

/**
 * Four filters with two tabs each make eight lists.
 */
const everyList = filters.flatMap((filter) => [filter.Current, filter.Upcoming]);

/** Every audit that the user may see, by assignment. */
export function FASchedule() {
  const [filter, setFilter] = useState(all);
  const [tab, setTab] = useState<Tab>('Current');
  const [search, setSearch] = useState('');
  const [isFilterOpen, setIsFilterOpen] = useState(false);
  const lists = useAuditLists(everyList);

  // The loads use `nextFilter`, because `filter` holds the old choice until the next render.
  const show = (nextFilter: Filter, nextTab: Tab) => {
    setFilter(nextFilter);
    setTab(nextTab);
    for (const name of tabs) void lists.load(nextFilter[name]);
  };
  useWatch([], () => show(filter, tab));

  // The text is a parameter for the same reason: right after `setSearch`, `search` is still the
  // previous text. Both tabs are searched, so their titles describe the same search.
  const reload = (text: string) => Promise.all(tabs.map((name) => lists.load(filter[name], text)));
  const changeSearch = (text: string) => {
    setSearch(text);
    void reload(text);
  };
  // Choosing the current filter again changes nothing and sends no request.
  const chooseFilter = (chosen: Filter) => {
    if (chosen !== filter) show(chosen, tab);
  };

  const list = filter[tab];
  // No two lists share a `field`, so the list key changes with the filter as well as the tab, and
  // the cards start at the top. Tapping the tab that is already open is ignored and doesn't load
  // again.
  return (
    <ScreenFrame
      scrolls={false}
      header={
        <FAHeader
          leftIcon="chevron-left"
          title="All Schedules"
          rightIcon="filter-outline"
          rightLabel="Filter"
          leftBtnClick={() => openRoute('FAHome')}
          rightBtnClick={() => setIsFilterOpen(true)}
        />
      }
    >
      <Halves
        tabs={tabs.map((id) => ({ id, title: lists.tabTitle(id, filter[id]) }))}
        chosen={tab}
        onChoose={(chosen) => chosen !== tab && show(filter, chosen)}
      />
      <SearchStrip placeholder="search" value={search} onSearch={changeSearch} />
      <AuditCards
        listKey={`${list.field} ${lists.searchOf(list)}`}
        rows={lists.rowsOf(list)}
        loading={lists.isLoading(list)}
        failure={lists.failureOf(list)}
        canOpen={() => tab === 'Current'}
        onReload={() => reload(search)}
      />
      {isFilterOpen && (
        <ChoicePopup
          label="Filter"
          choices={filters}
          titleOf={({ title }) => title}
          chosen={filter}
          onChoose={chooseFilter}
          onClose={() => setIsFilterOpen(false)}
        />
      )}
    </ScreenFrame>
  );
}
