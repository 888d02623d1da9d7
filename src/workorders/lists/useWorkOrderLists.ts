import { useRef, useState } from 'react';

import { showToast, toastFailure } from '@/shell/dialogs';
import { nextPage, initialPages, pagesReducer, type PageEvent, type Pages } from '@/shell/hooks/pages';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';

import { selectWorkOrders } from '../requests';
import type { Day, WorkOrderList, WorkOrderListDefinition } from './definition';

type Wanted = { page?: number; search?: string; /** Nobody waits for it: a failure isn't told. */ quiet?: boolean };

/** The lists of one module as far as they are loaded, which of them is on view, and what is searched in it. */
export function useWorkOrderLists(definition: WorkOrderListDefinition) {
  const { lists, loadOrder, idColumn, start, dayField } = definition;
  const find = (id: string) => lists.find((list) => list.id === id) as WorkOrderList;
  const firstOf = (day: string | undefined) => {
    const under = lists.filter((list) => list.day === day);
    return (under.find(({ id }) => id === start) ?? under[0])?.id ?? start;
  };
  const [view, setView] = useState(() => ({
    list: firstOf(dayField && getState()[dayField]),
    half: undefined as string | undefined,
    text: '',
    pages: {} as Record<string, Pages<WorkOrderRow>>,
  }));
  // The newest state, for answers that come after later renders.
  const newest = useRef(view);
  const lastTicket = useRef(0);
  const isMounted = useIsMounted();

  const change = (part: Partial<typeof view>) => {
    newest.current = { ...newest.current, ...part };
    setView(newest.current);
  };
  /** Says whether the event still counts. */
  const turn = (id: string, event: PageEvent): boolean => {
    const before = newest.current.pages[id] ?? initialPages;
    const after = pagesReducer(before, event);
    if (!isMounted() || after === before) return false;
    change({ pages: { ...newest.current.pages, [id]: after } });
    return true;
  };
  /** What a search finds may all be in the other half. */
  const showFound = ({ halves = [] }: WorkOrderList, rows: readonly WorkOrderRow[]) => {
    const onView = halves.find(({ id }) => id === newest.current.half);
    const other = halves.find(({ holds }) => rows.some(holds));
    if (onView && other && !rows.some(onView.holds)) change({ half: other.id });
  };

  const load = async (list: WorkOrderList, { page = 1, search = '', quiet = false }: Wanted = {}) => {
    const { id, keepsRows, emptyMessage } = list;
    const ticket = (lastTicket.current += 1);
    turn(id, { type: 'asked', ticket, page, search });
    const answer = await selectWorkOrders(definition, list, search, page);
    const { ok, rows, outcome } = answer;
    const counts = turn(id, ok ? { type: 'answered', ticket, rows, idColumn, keepsRows } : { type: 'failed', ticket });
    if (counts && ok && search !== '') showFound(list, rows);
    if (counts && !quiet && !ok) toastFailure(answer);
    if (counts && !quiet && ok && rows.length === 0 && page === 1 && emptyMessage) showToast(emptyMessage);
    return outcome;
  };

  /** Loads the lists of the day on view from their first pages, one after the other; without a connection the rest is left. */
  const loadAll = async (quiet: boolean) => {
    const { day } = find(newest.current.list);
    const wanted = loadOrder.map(find).filter((list) => list.day === day);
    for (const list of wanted) {
      const { list: onView, text } = newest.current;
      if ((await load(list, { search: list.id === onView ? text : '', quiet })) === 'none') break;
    }
    for (const { id } of wanted) turn(id, { type: 'failed', ticket: 0 });
  };

  return {
    ...view,
    pagesOf: (id: string) => view.pages[id] ?? initialPages,
    loadAll,
    /** Loads everything anew, on the first list again; whoever looks at a day stays there. */
    reload: (quiet: boolean) => {
      if (!dayField) change({ list: start, text: '' });
      return loadAll(quiet);
    },
    chooseDay: (day: Day) => {
      if (dayField) cdispatch({ type: dayField, payload: day });
      change({ list: find(view.list).day === day ? view.list : firstOf(day), text: '' });
      void loadAll(false);
    },
    choose: (id: string) => {
      change({ list: id, half: find(id).halves?.[0]?.id, text: '' });
      void load(find(id));
    },
    chooseHalf: (half: string) => change({ half }),
    search: (text: string) => {
      change({ text });
      void load(find(view.list), { search: text });
    },
    refresh: () => load(find(view.list), { search: view.text }),
    /** `inSight` is how many rows the user scrolled through. */
    loadNext: (inSight: number) => {
      const pages = newest.current.pages[view.list] ?? initialPages;
      const page = nextPage(pages, inSight);
      if (page) void load(find(view.list), { page, search: pages.search });
    },
  };
}
