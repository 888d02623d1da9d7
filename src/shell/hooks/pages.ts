import { hasValue } from '../store/compare';
import type { Value } from '../store/records';

/** A row of a list that the service answers page by page. */
export type PagedRow = { [column: string]: Value };

type Request = { ticket: number; page: number; search: string };

/** A list as far as it has been loaded. */
export type Pages<Row extends PagedRow = PagedRow> = {
  rows: readonly Row[];
  /** The last page that `rows` holds, and the search text that found them. */
  page: number;
  search: string;
  /** How many rows the service has for this search, and how many without one. */
  found: number;
  total: number;
  /** Nothing is left to ask for. */
  isWhole: boolean;
  /** The request that the list waits for. Any other answer is out of date. */
  asked: Request | undefined;
};

/** A list before its first request is on its way, so that it isn't taken for an empty one. */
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
  | { type: 'answered'; ticket: number; rows: readonly Row[]; idColumn: string; keepsRows?: boolean }
  | { type: 'failed'; ticket: number };

/** What an event makes of a list. An event that no longer counts leaves it the same object. */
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
  const rows = asked.page > 1 ? joined(pages.rows, event.rows, event.idColumn) : event.rows;
  // Not every service counts: then the end is where a page comes back empty.
  const counted = event.rows[0]?.TotalCount;
  const found = hasValue(counted) ? Number(counted) : rows.length;
  return {
    rows,
    page: asked.page,
    search: asked.search,
    found,
    total: asked.search === '' ? found : pages.total,
    isWhole: hasValue(counted) && rows.length >= found,
    asked: undefined,
  };
}

/** Rows move between pages when the service's list changes meanwhile: none may stand in the list twice. */
function joined<Row extends PagedRow>(held: readonly Row[], next: readonly Row[], idColumn: string): readonly Row[] {
  const ids = new Set(held.map((row) => String(row[idColumn])));
  return [...held, ...next.filter((row) => !hasValue(row[idColumn]) || !ids.has(String(row[idColumn])))];
}

/** The page after those in hand, unless the service has no more or is being asked. `inSight`: the rows on view. */
export const nextPage = ({ page, isWhole, asked }: Pages, inSight: number): number | undefined =>
  asked || inSight < 10 || isWhole ? undefined : page + 1;
