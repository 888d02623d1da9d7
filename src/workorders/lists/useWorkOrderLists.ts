import { useRef, useState } from 'react';

import { failureText, showToast, toastFailure } from '@/shell/dialogs';
import {
  askPages,
  initialPages,
  nextPage,
  pagesReducer,
  shownFailure,
  type PageEvent,
  type PageRequest,
  type Pages,
} from '@/shell/hooks/pages';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import type { Answer } from '@/shell/service';
import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';

import { selectWorkOrders } from '../requests';
import type { Day, WorkOrderList, WorkOrderListDefinition } from './definition';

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
  }));
  // The latest state, for responses that arrive after later renders.
  const latest = useRef(view);
  const isMounted = useIsMounted();

  const change = (part: Partial<typeof view>) => {
    latest.current = { ...latest.current, ...part };
    setView(latest.current);
  };
  const latestPages = (id: string) => latest.current.pages[id] ?? initialPages;
  /** Applies the event and returns false if it was stale. */
  const applyEvent = (id: string, event: PageEvent<WorkOrderRow>): boolean => {
    const before = latestPages(id);
    const after = pagesReducer(before, event);
    if (!isMounted() || after === before) return false;
    change({ pages: { ...latest.current.pages, [id]: after } });
    return true;
  };

  /** The first page of a list. The user may come back to a place further down the current one. */
  const firstPage = ({ id }: WorkOrderList, quiet: boolean): PageRequest => {
    const { list: current, text } = latest.current;
    if (id !== current) return { page: 1, quiet };
    const pages = latestPages(id);
    // A reload in the background also replaces a request that the user waits for, or whose failure is on view.
    const replaced = shownFailure(pages) ?? pages.asked;
    return { page: 1, to: quiet ? pages.page : 1, search: text.trim(), quiet: quiet && (!replaced || replaced.quiet) };
  };

  /** `next` are the lists to be loaded afterwards. While the service is down, they fail without being requested. */
  const load = async (list: WorkOrderList, request: PageRequest, next: readonly WorkOrderList[] = []) => {
    const { id, keepsRows, emptyMessage } = list;
    const { search = '', quiet = false } = request;
    applyEvent(id, { type: 'asked', request });
    const { pages: before } = latest.current;
    const isLatest = () => isMounted() && latestPages(id).asked === request;
    const { answer, page } = await askPages((one) => selectWorkOrders(definition, list, search, one), request, idColumn, isLatest);
    const isCurrent = applyEvent(id, { type: 'answered', request, answer, page, idColumn, keepsRows });
    for (const other of isDown(answer) ? next : []) {
      const pages = latest.current.pages[other.id];
      // The user may have chosen it meanwhile.
      if (pages?.asked || pages !== before[other.id]) continue;
      const skipped = firstPage(other, quiet);
      applyEvent(other.id, { type: 'asked', request: skipped });
      applyEvent(other.id, { type: 'answered', request: skipped, answer, idColumn });
    }
    if (!isCurrent) return answer;
    const isShown = shownFailure(latestPages(latest.current.list))?.message === failureText(answer);
    if (!quiet && !answer.ok && !isShown) toastFailure(answer);
    if (!quiet && answer.ok && answer.rows.length === 0 && request.page === 1 && emptyMessage) showToast(emptyMessage);
    return answer;
  };

  /** Loads first pages one after the other. */
  const loadInOrder = async (wanted: readonly WorkOrderList[], quiet: boolean) => {
    for (const [index, list] of wanted.entries()) {
      if (isDown(await load(list, firstPage(list, quiet), wanted.slice(index + 1)))) return;
    }
  };

  const listsOfDay = () => loadOrder.map(find).filter(({ day }) => day === find(latest.current.list).day);
  const loadAll = (quiet: boolean) => loadInOrder(listsOfDay(), quiet);
  /** The lists of the day, the current one first. */
  const currentFirst = () => {
    const current = find(view.list);
    return [current, ...listsOfDay().filter((list) => list !== current)];
  };
  const pagesOf = (id: string) => view.pages[id] ?? initialPages;

  return {
    ...view,
    pagesOf,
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
      void load(find(id), { page: 1 });
    },
    chooseHalf: (half: string) => change({ half }),
    search: (text: string) => {
      change({ text });
      void load(find(view.list), { page: 1, search: text.trim() });
    },
    /** Reloads the current list first, then the other lists of its day. Without days, only the others that failed. */
    refresh: () =>
      loadInOrder(
        currentFirst().filter(({ id }) => id === view.list || dayField || pagesOf(id).failed),
        false,
      ),
    /** Repeats the failed requests, that of the current list first. */
    retry: async () => {
      for (const list of currentFirst()) {
        const { failed } = latestPages(list.id);
        if (failed && isDown(await load(list, failed))) return;
      }
    },
    /** `visibleRows` is how many rows the user scrolled through. */
    loadNext: (visibleRows: number) => {
      const pages = latestPages(view.list);
      const page = nextPage(pages, visibleRows);
      if (page) void load(find(view.list), { page, search: pages.search });
    },
  };
}
