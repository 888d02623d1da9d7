import type { AuditCheckPointRow } from '@/shell/store/rows/auditing';

type Rows = readonly AuditCheckPointRow[];

/** Ids arrive as numbers or as texts. A row without one is told apart by its name. */
export const checkPointKey = (row: AuditCheckPointRow): string => String(row.RMBDMCheckPointIDPK || `name ${row.RMCheckPointName}`);

/** The rows that are not among `others`. */
export function without(rows: Rows, others: Rows): Rows {
  const known = new Set(others.map(checkPointKey));
  return rows.filter((row) => !known.has(checkPointKey(row)));
}

/** `first`, followed by the rows of `second` that it lacks. */
export const merged = (first: Rows, second: Rows): Rows => [...first, ...without(second, first)];
