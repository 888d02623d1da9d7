import { useEffect, useRef, useState } from 'react';

import { noAnswer, showToast } from '../../shell/dialogs';
import { nextPage, noPages, turnPages, type PageEvent, type Pages } from '../../shell/pages';
import type { WorkOrderRow } from '../../shell/store/records';
import { selectWorkOrders } from '../requests';
import type { WorkOrderList, WorkOrderListDefinition } from './definition';

type Wanted = { page?: number; search?: string; /** Nobody waits for it: a failure isn't told. */ quiet?: boolean };

/** The lists of one module as far as they are loaded, which of them is on view, and what is searched in it. */
export function useWorkOrderLists({ lists, loadOrder, slotsFor, idColumn }: WorkOrderListDefinition) {
  const first = lists[0] as WorkOrderList;
  const [view, setView] = useState({
    list: first.id,
    half: undefined as string | undefined,
    text: '',
    pages: {} as Record<string, Pages<WorkOrderRow>>,
  });
  // The newest state, for answers that come after later renders.
  const newest = useRef(view);
  const lastTicket = useRef(0);
  const closed = useRef(false);
  useEffect(() => {
    closed.current = false;
    return () => void (closed.current = true);
  }, []);

  const change = (part: Partial<typeof view>) => {
    newest.current = { ...newest.current, ...part };
    setView(newest.current);
  };
  /** Says whether the event still counts. */
  const turn = (id: string, event: PageEvent): boolean => {
    const before = newest.current.pages[id] ?? noPages;
    const after = turnPages(before, event);
    if (closed.current || after === before) return false;
    change({ pages: { ...newest.current.pages, [id]: after } });
    return true;
  };
  const find = (id: string) => lists.find((list) => list.id === id) ?? first;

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
    const answer = await selectWorkOrders(list, slotsFor, search, page);
    const { ok, rows, outcome, error } = answer;
    const counts = turn(id, ok ? { type: 'answered', ticket, rows, idColumn, keepsRows } : { type: 'failed', ticket });
    if (counts && ok && search !== '') showFound(list, rows);
    if (counts && !quiet && !ok) showToast(error || noAnswer);
    if (counts && !quiet && ok && rows.length === 0 && page === 1 && emptyMessage) showToast(emptyMessage);
    return outcome;
  };

  const pagesOf = (id: string) => view.pages[id] ?? noPages;
  return {
    ...view,
    pagesOf,
    /** Loads every list from its first page, one after the other; without a connection the rest is left. */
    loadAll: async (quiet: boolean) => {
      for (const id of loadOrder) {
        const { list: onView, text } = newest.current;
        if ((await load(find(id), { search: id === onView ? text : '', quiet })) === 'none') break;
      }
      for (const { id } of lists) turn(id, { type: 'failed', ticket: 0 });
    },
    /** Shows the first list again, unsearched. */
    showFirst: () => change({ list: first.id, text: '' }),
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
      const pages = newest.current.pages[view.list] ?? noPages;
      const page = nextPage(pages, inSight);
      if (page) void load(find(view.list), { page, search: pages.search });
    },
  };
}
