import { useRef, useState } from 'react';

import type { Answer } from '../service';
import { useWatch } from '../store';
import { askPages, initialPages, nextPage, pagesReducer, type PagedRow, type PageEvent, type PageRequest, type Pages } from './pages';
import { useIsMounted } from './useIsMounted';

export type PagesOptions<Row> = {
  /** Requests a page. `search` is trimmed. It is undefined until the user types, and empty once the text is deleted again. */
  ask(page: number, search: string | undefined): Promise<Answer<Row>>;
  /** Rows with the same id are listed once when pages overlap. */
  idColumn: keyof Row & string;
  /** An answer without rows leaves the current rows in place. */
  keepsRows?: boolean;
  /** Called with every answer that is still current. */
  onAnswer?(answer: Answer<Row>, page: number): void;
  /** False: the first page is not requested on mount, but by the first `reload()`. */
  loadsOnMount?: boolean;
};

/** A searchable list that the service answers page by page. The latest request wins, and a failed one can be retried. */
export function usePages<Row extends PagedRow>({ ask, idColumn, keepsRows, onAnswer, loadsOnMount = true }: PagesOptions<Row>) {
  const [pages, setPages] = useState<Pages<Row>>(initialPages);
  const [typed, setTyped] = useState<string>();
  // The latest state, for responses that arrive after later renders.
  const latest = useRef(pages);
  const isMounted = useIsMounted();
  const update = (event: PageEvent<Row>) => {
    latest.current = pagesReducer(latest.current, event);
    setPages(latest.current);
  };
  const { rows, asked, failed } = pages;

  const load = async (request: PageRequest) => {
    update({ type: 'asked', request });
    const isLatest = () => latest.current.asked === request && isMounted();
    const { answer, page } = await askPages((one) => ask(one, request.search), request, idColumn, isLatest);
    if (!isLatest()) return;
    update({ type: 'answered', request, answer, page, idColumn, keepsRows });
    onAnswer?.(answer, request.page);
  };

  const refresh = () => load({ page: 1, search: typed?.trim() });
  useWatch([], () => loadsOnMount && refresh());

  const loadMore = () => {
    const page = nextPage(latest.current, rows.length);
    if (page) void load({ page, search: latest.current.search || undefined });
  };

  return {
    rows,
    /** How many rows the service has for the current search. */
    found: pages.found,
    isLoading: asked !== undefined,
    search: typed ?? '',
    /** The search text that `rows` answer. As the list's `key`, it starts new results scrolled to the top. */
    answeredSearch: pages.search,
    setSearch: (text: string) => {
      setTyped(text);
      void load({ page: 1, search: text.trim() });
    },
    /** Loads all pages again that are loaded now. */
    reload: () => load({ page: 1, to: pages.page, search: typed?.trim() }),
    /** Spread onto a `PagedList`. */
    list: {
      rows,
      loading: asked !== undefined && rows.length === 0,
      replacing: asked?.page === 1,
      loadingMore: asked !== undefined && asked.page > 1,
      failure: failed?.message,
      onRetry: () => failed && load(failed),
      onRefresh: refresh,
      onEnd: loadMore,
    },
  };
}
