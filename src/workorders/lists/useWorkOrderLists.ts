import { useRef, useState } from 'react';

import { failureText, showToast, toastFailure } from '@/shell/dialogs';
import { askPages, nextPage, initialPages, pagesReducer, type PageEvent, type Pages } from '@/shell/hooks/pages';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import type { Answer } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';

import { selectWorkOrders } from '../requests';
import type { Day, WorkOrderList, WorkOrderListDefinition } from './definition';

type LoadOptions = {
  page?: number;
  /** The last page to load. */
  to?: number;
  search?: string;
  /** A background load: failures are not shown. */
  quiet?: boolean;
};

/** No connection, or a gateway that can't reach the service: the next list would fail as well, perhaps after a long wait. */
const isDown = ({ outcome, code }: Answer<unknown>) => outcome === 'none' || [502, 503, 504].includes(Number(code));

/** The state of a module's lists: loaded rows, selected tab and search text. */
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
    /** By list: why its last request failed. */
    failures: {} as Record<string, string | undefined>,
    /** By list: whether it has ever been answered. */
    loaded: {} as Record<string, boolean>,
  }));
  // The latest state, for responses that arrive after later renders.
  const latest = useRef(view);
  const lastTicket = useRef(0);
  const isMounted = useIsMounted();

  const change = (part: Partial<typeof view>) => {
    latest.current = { ...latest.current, ...part };
    setView(latest.current);
  };
  /** Applies the event and returns false if it was stale. */
  const applyEvent = (id: string, event: PageEvent): boolean => {
    const before = latest.current.pages[id] ?? initialPages;
    const after = pagesReducer(before, event);
    if (!isMounted() || after === before) return false;
    change({ pages: { ...latest.current.pages, [id]: after } });
    return true;
  };
  const setFailure = (id: string, failure: string | undefined) => change({ failures: { ...latest.current.failures, [id]: failure } });

  const load = async (list: WorkOrderList, { page = 1, to = page, search = '', quiet = false }: LoadOptions = {}) => {
    const { id, keepsRows, emptyMessage } = list;
    const ticket = (lastTicket.current += 1);
    applyEvent(id, { type: 'asked', ticket, page, search });
    const isLatest = () => isMounted() && latest.current.pages[id]?.asked?.ticket === ticket;
    const { answer, page: last } = await askPages((one) => selectWorkOrders(definition, list, search, one), page, to, idColumn, isLatest);
    const { ok, rows } = answer;
    const event = ok
      ? ({ type: 'answered', ticket, page: last, rows, idColumn, keepsRows } as const)
      : ({ type: 'failed', ticket } as const);
    if (!applyEvent(id, event)) return answer;
    setFailure(id, ok ? undefined : failureText(answer));
    if (ok) change({ loaded: { ...latest.current.loaded, [id]: true } });
    // Without rows the message is shown in their place. A list that has yet to load gets it from `loadInOrder`.
    const { list: current, pages, loaded } = latest.current;
    const showsFailure = id === current ? pages[id]?.rows.length === 0 : isDown(answer) && !loaded[current];
    if (!quiet && !ok && !showsFailure) toastFailure(answer);
    if (!quiet && ok && rows.length === 0 && page === 1 && emptyMessage) showToast(emptyMessage);
    return answer;
  };

  /** Loads first pages one after the other. While the service is down, the remaining lists fail without being requested. */
  const loadInOrder = async (wanted: readonly WorkOrderList[], quiet: boolean) => {
    for (const [index, list] of wanted.entries()) {
      const { list: current, text, pages } = latest.current;
      // The user may come back to a place further down the current list.
      const options = list.id === current ? { search: text.trim(), to: quiet ? pages[current]?.page : 1 } : {};
      const answer = await load(list, { ...options, quiet });
      if (!isDown(answer)) continue;
      for (const { id } of wanted.slice(index + 1)) {
        applyEvent(id, { type: 'failed', ticket: 0 });
        setFailure(id, failureText(answer));
      }
      return;
    }
  };

  const listsOfDay = () => loadOrder.map(find).filter(({ day }) => day === find(latest.current.list).day);
  const loadAll = (quiet: boolean) => loadInOrder(listsOfDay(), quiet);

  return {
    ...view,
    pagesOf: (id: string) => view.pages[id] ?? initialPages,
    loadAll,
    /** Reloads everything and returns to the first list, keeping the selected day. */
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
      void load(find(view.list), { search: text.trim() });
    },
    /** Reloads the current list first, then the other lists of its day. Without days, only the others that failed. */
    refresh: () => {
      const others = listsOfDay().filter(({ id }) => id !== view.list && (dayField || view.failures[id]));
      return loadInOrder([find(view.list), ...others], false);
    },
    /** `visibleRows` is how many rows the user scrolled through. */
    loadNext: (visibleRows: number) => {
      const pages = latest.current.pages[view.list] ?? initialPages;
      const page = nextPage(pages, visibleRows);
      if (page) void load(find(view.list), { page, search: pages.search });
    },
  };
}
