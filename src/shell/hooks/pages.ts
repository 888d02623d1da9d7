import { failureText } from '../dialogs';
import type { Answer } from '../service';
import { hasValue } from '../store/compare';
import type { Value } from '../store/records';

/** A row of a list that the service answers page by page. */
export type PagedRow = { [column: string]: Value };

/** `search` is undefined until the user types. `to` is the last page to load, if it isn't `page`. */
export type PageRequest = {
  page: number;
  to?: number;
  search?: string;
  /** A background reload. */
  quiet?: boolean;
};

/** The loaded part of a paged list. */
export type Pages<Row extends PagedRow = PagedRow> = {
  rows: readonly Row[];
  /** The last loaded page, which is 0 until the first answer, and the search text of `rows`. */
  page: number;
  search: string;
  /** The total row count with and without the search. The latter is undefined until a request without one is answered. */
  found: number;
  total: number | undefined;
  /** True when all pages are loaded. */
  isWhole: boolean;
  /** The pending request. Responses to any other are stale. */
  asked: PageRequest | undefined;
  /** The latest request, if it failed, and why. */
  failed: (PageRequest & { message: string }) | undefined;
};

/** Starts as loading, so that it isn't mistaken for an empty list. */
export const initialPages: Pages<never> = {
  rows: [],
  page: 0,
  search: '',
  found: 0,
  total: undefined,
  isWhole: false,
  asked: { page: 1 },
  failed: undefined,
};

export type PageEvent<Row extends PagedRow = PagedRow> =
  | { type: 'asked'; request: PageRequest }
  | {
      type: 'answered';
      request: PageRequest;
      answer: Answer<Row>;
      /** The last one in the answer, if not the requested one. */
      page?: number;
      idColumn: string;
      keepsRows?: boolean;
    };

/** Applies an event. A stale event returns the same object. */
export function pagesReducer<Row extends PagedRow>(pages: Pages<Row>, event: PageEvent<Row>): Pages<Row> {
  const { request } = event;
  if (event.type === 'asked') return { ...pages, asked: request, failed: undefined };
  if (pages.asked !== request) return pages;
  const { answer, idColumn, keepsRows } = event;
  const waiting = { ...pages, asked: undefined };
  if (!answer.ok) return { ...waiting, failed: { ...request, message: failureText(answer) } };
  if (answer.rows.length === 0 && request.page > 1) return { ...waiting, isWhole: true };
  if (answer.rows.length === 0 && keepsRows && pages.page > 0) return waiting;
  const rows = request.page > 1 ? appendUnique(pages.rows, answer.rows, idColumn) : answer.rows;
  // Without a total count, the list ends at the first empty page.
  const counted = answer.rows[0]?.TotalCount;
  const found = hasValue(counted) ? Number(counted) : rows.length;
  return {
    rows,
    page: event.page ?? request.page,
    search: request.search ?? '',
    found,
    total: request.search ? pages.total : found,
    isWhole: hasValue(counted) && rows.length >= found,
    asked: undefined,
    failed: undefined,
  };
}

/** Appends a page without duplicates: rows can shift between pages when the list changes on the server. */
function appendUnique<Row extends PagedRow>(loaded: readonly Row[], next: readonly Row[], idColumn: string): readonly Row[] {
  const ids = new Set(loaded.map((row) => String(row[idColumn])));
  return [...loaded, ...next.filter((row) => !hasValue(row[idColumn]) || !ids.has(String(row[idColumn])))];
}

/**
 * Requests all pages of a request as one answer, so that a reloaded list keeps its length and its scroll position. A later page
 * that fails ends it early, as does a newer request of the list. `page` is the last one that it holds.
 */
export async function askPages<Row extends PagedRow>(
  ask: (page: number) => Promise<Answer<Row>>,
  { page: first, to = first }: PageRequest,
  idColumn: string,
  isLatest: () => boolean,
) {
  const answer = await ask(first);
  let { rows } = answer;
  let page = first;
  while (answer.ok && page < to && isLatest()) {
    const next = await ask(page + 1);
    if (!next.ok || next.rows.length === 0) break;
    rows = appendUnique(rows, next.rows, idColumn);
    page += 1;
  }
  return { answer: { ...answer, rows }, page };
}

/** The failure that the list shows, if any. That of a background reload is hidden, unless the rows are those of another search. */
export const shownFailure = ({ rows, search, failed }: Pages) =>
  failed?.quiet && rows.length > 0 && (failed.search ?? '') === search ? undefined : failed;

/**
 * The page to request at the end of the list, unless all are loaded or a request is pending. After a failure that the list shows,
 * only the user requests more: a list reports its end again whenever its layout changes. `visibleRows`: the visible rows.
 */
export const nextPage = (pages: Pages, visibleRows: number): number | undefined =>
  pages.asked || shownFailure(pages) || pages.isWhole || visibleRows < 10 ? undefined : pages.page + 1;
