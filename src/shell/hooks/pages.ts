import type { Answer } from '../service';
import { hasValue } from '../store/compare';
import type { Value } from '../store/records';

/** A row of a list that the service answers page by page. */
export type PagedRow = { [column: string]: Value };

type Request = { ticket: number; page: number; search: string };

/** The loaded part of a paged list. */
export type Pages<Row extends PagedRow = PagedRow> = {
  rows: readonly Row[];
  /** The last loaded page, and the search text of `rows`. */
  page: number;
  search: string;
  /** The total row count with and without the search. */
  found: number;
  total: number;
  /** True when all pages are loaded. */
  isWhole: boolean;
  /** The pending request. Responses to any other are stale. */
  asked: Request | undefined;
};

/** Starts as loading, so that it isn't mistaken for an empty list. */
export const initialPages: Pages<never> = {
  rows: [],
  page: 1,
  search: '',
  found: 0,
  total: 0,
  isWhole: false,
  asked: { ticket: 0, page: 1, search: '' },
};

export type PageEvent<Row extends PagedRow = PagedRow> =
  | ({ type: 'asked' } & Request)
  | {
      type: 'answered';
      ticket: number;
      /** The last one in `rows`, if not the requested one. */
      page?: number;
      rows: readonly Row[];
      idColumn: string;
      keepsRows?: boolean;
    }
  | { type: 'failed'; ticket: number };

/** Applies an event. A stale event returns the same object. */
export function pagesReducer<Row extends PagedRow>(pages: Pages<Row>, event: PageEvent<Row>): Pages<Row> {
  if (event.type === 'asked') {
    const { type: _, ...asked } = event;
    return { ...pages, asked };
  }
  const { asked } = pages;
  if (asked?.ticket !== event.ticket) return pages;
  const waiting = { ...pages, asked: undefined };
  if (event.type === 'failed') return waiting;
  if (event.rows.length === 0 && asked.page > 1) return { ...waiting, isWhole: true };
  if (event.rows.length === 0 && event.keepsRows) return waiting;
  const rows = asked.page > 1 ? appendUnique(pages.rows, event.rows, event.idColumn) : event.rows;
  // Without a total count, the list ends at the first empty page.
  const counted = event.rows[0]?.TotalCount;
  const found = hasValue(counted) ? Number(counted) : rows.length;
  return {
    rows,
    page: event.page ?? asked.page,
    search: asked.search,
    found,
    total: asked.search === '' ? found : pages.total,
    isWhole: hasValue(counted) && rows.length >= found,
    asked: undefined,
  };
}

/** Appends a page without duplicates: rows can shift between pages when the list changes on the server. */
function appendUnique<Row extends PagedRow>(loaded: readonly Row[], next: readonly Row[], idColumn: string): readonly Row[] {
  const ids = new Set(loaded.map((row) => String(row[idColumn])));
  return [...loaded, ...next.filter((row) => !hasValue(row[idColumn]) || !ids.has(String(row[idColumn])))];
}

/**
 * Requests the pages `from` to `to` as one answer, so that a reloaded list keeps its length and its scroll position. A later page
 * that fails ends it early, as does a newer request of the list. `page` is the last one that it holds.
 */
export async function askPages<Row extends PagedRow>(
  ask: (page: number) => Promise<Answer<Row>>,
  from: number,
  to: number,
  idColumn: string,
  isLatest: () => boolean,
) {
  const answer = await ask(from);
  let { rows } = answer;
  let page = from;
  while (answer.ok && page < to && isLatest()) {
    const next = await ask(page + 1);
    if (!next.ok || next.rows.length === 0) break;
    rows = appendUnique(rows, next.rows, idColumn);
    page += 1;
  }
  return { answer: { ...answer, rows }, page };
}

/** The next page to request, unless all are loaded or a request is pending. `visibleRows`: the visible rows. */
export const nextPage = ({ page, isWhole, asked }: Pages, visibleRows: number): number | undefined =>
  asked || visibleRows < 10 || isWhole ? undefined : page + 1;
