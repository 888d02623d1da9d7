import { useRef, useState } from 'react';

import { failureText, toastFailure } from '../dialogs';
import type { Answer } from '../service';
import { useWatch } from '../store';
import { askPages, initialPages, nextPage, pagesReducer, type PagedRow, type PageEvent, type Pages } from './pages';
import { useIsMounted } from './useIsMounted';

export type PagesOptions<Row> = {
  /** Requests a page. `search` is trimmed. It is undefined until the user types, and empty once the text is deleted again. */
  ask(page: number, search: string | undefined): Promise<Answer<Row>>;
  /** Rows with the same id are listed once when pages overlap. */
  idColumn: keyof Row & string;
  /** An answer without rows leaves the current rows in place. */
  keepsRows?: boolean;
  /** Called with every answer that is still current, in place of the default failure toast. */
  onAnswer?(answer: Answer<Row>, page: number): void;
  /** False: the first page is not requested on mount, but by the first `reload()`. */
  loadsOnMount?: boolean;
};

type Request = { page: number; search: string | undefined };

/** A failure changes the list's footer, which reports the end of the list again. That must not start a retry loop. */
const retryPause = 1000;

/** A searchable list that the service answers page by page. The latest request wins, and a failed one can be retried. */
export function usePages<Row extends PagedRow>({ ask, idColumn, keepsRows, onAnswer, loadsOnMount = true }: PagesOptions<Row>) {
  const [pages, setPages] = useState<Pages<Row>>(initialPages);
  const [typed, setTyped] = useState<string>();
  const [failed, setFailed] = useState<Request & { message: string; at: number }>();
  const latest = useRef({ ticket: 0, isPending: false });
  const isMounted = useIsMounted();
  const update = (event: PageEvent<Row>) => setPages((current) => pagesReducer(current, event));
  const { rows, asked } = pages;

  /** `to` is the last page to load. */
  const load = async ({ page, search }: Request, to = page) => {
    const ticket = latest.current.ticket + 1;
    latest.current = { ticket, isPending: true };
    setFailed(undefined);
    update({ type: 'asked', ticket, page, search: search ?? '' });
    const isLatest = () => ticket === latest.current.ticket && isMounted();
    const { answer, page: last } = await askPages((one) => ask(one, search), page, to, idColumn, isLatest);
    if (!isLatest()) return;
    latest.current = { ticket, isPending: false };
    update(answer.ok ? { type: 'answered', ticket, page: last, rows: answer.rows, idColumn, keepsRows } : { type: 'failed', ticket });
    if (!answer.ok) setFailed({ page, search, message: failureText(answer), at: Date.now() });
    if (onAnswer) onAnswer(answer, page);
    // Without rows the message is shown in their place.
    else if (!answer.ok && rows.length > 0) toastFailure(answer);
  };

  const refresh = () => load({ page: 1, search: typed?.trim() });
  useWatch([], () => loadsOnMount && refresh());

  const retry = () => void (failed && load(failed));

  const loadMore = () => {
    if (latest.current.isPending) return;
    if (failed) return void (Date.now() - failed.at > retryPause && retry());
    const page = nextPage(pages, rows.length);
    if (page) void load({ page, search: pages.search || undefined });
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
    reload: () => load({ page: 1, search: typed?.trim() }, pages.page),
    /** Spread onto a `PagedList`. */
    list: {
      rows,
      loading: asked !== undefined && rows.length === 0,
      replacing: asked?.page === 1,
      loadingMore: asked !== undefined && asked.page > 1,
      failure: failed?.message,
      onRetry: retry,
      onRefresh: refresh,
      onEnd: loadMore,
    },
  };
}
