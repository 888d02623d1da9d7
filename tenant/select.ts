import { rows } from './answers';
import type { Slot } from './module';

type Row = Record<string, unknown>;

/** One page of a list. Every row carries the total count. */
export const paged = (all: readonly Row[], { page, size }: { page: number; size: number }) =>
  rows(all.slice((page - 1) * size, page * size).map((row) => ({ ...row, TotalCount: all.length })));

/** Filters rows by a "%text%" pattern on the given columns; without a pattern, returns all. */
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
