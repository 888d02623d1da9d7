import { rows } from './answers';
import type { Slot } from './module';

type Row = Record<string, unknown>;

/** One page of a list. Every row says how many there are on all pages. */
export const paged = (all: readonly Row[], { page, size }: { page: number; size: number }) =>
  rows(all.slice((page - 1) * size, page * size).map((row) => ({ ...row, TotalCount: all.length })));

/** Keeps the rows that a search text "%text%" finds in one of the columns; without a text, all of them. */
export function like<Found extends Row>(all: readonly Found[], pattern: Slot, columns: readonly string[]): readonly Found[] {
  if (pattern === null || pattern === undefined) return all;
  const text = String(pattern).replace(/^%|%$/g, '').toLowerCase();
  return all.filter((row) =>
    columns.some((column) =>
      String(row[column] ?? '')
        .toLowerCase()
        .includes(text),
    ),
  );
}
