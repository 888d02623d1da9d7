import type { IncomingHttpHeaders } from 'node:http';

import type { Organisation, Person } from './organisation';

export type Slot = string | number | boolean | null | undefined;
export type Slots = Record<string, Slot>;

export type Call = {
  organisation: Organisation;
  /** The organisation's base URL as the phone sees it. */
  base: string;
  path: string;
  headers: IncomingHttpHeaders;
  body: Record<string, unknown>;
  /** The records of the body's `data`, and the first of them; a body without `data` is a record itself. */
  records: readonly Slots[];
  slots: Slots;
  /** The caller, if the headers or request keys identify one. */
  person: Person | undefined;
};

/** A query of the common select paths. Its arguments are p1 to p10, the paging and the two keys. */
export type Query = (slots: Slots & { page: number; size: number; group: Slot; user: Slot }, call: Call) => unknown;

export type Path = {
  method?: 'GET' | 'POST';
  /** Which headers the call must carry: the service token, the user and session alone, or neither. */
  headers: 'token' | 'session' | 'none';
  /** The exact number of slots that `data` (or each of its records) must have. */
  slots?: number | readonly number[];
  /** A save that also takes an empty list of records. */
  allowsEmpty?: boolean;
  /** `data` may be one record or a list of them. */
  listOrRecord?: boolean;
  answer(call: Call): unknown;
};

/**
 * Each module in `modules/` serves one subject. A query kind or path belongs to exactly one module. A trailing "*" in a
 * path is a wildcard.
 */
export type Module = {
  /** By kind; or by select path and kind ("TavroCommonSelectHouseKeeping_API/KIND") where a kind means something else on each path. */
  queries?: Record<string, Query>;
  paths?: Record<string, Path>;
  /** The kinds and paths that change data. Save paths (S1, S19, _Save) count without being listed. */
  writes?: readonly string[];
  /** The query kinds that send the paging, the kind and the two keys as p11 to p15. */
  positionalQueries?: readonly string[];
};

/** A malformed or unknown request. It gets status 500 and is recorded, so that the test fails. */
export class BadRequest extends Error {}

/** A non-JSON response, such as a page or a picture. */
export class Page {
  constructor(
    readonly content: string | Buffer,
    readonly type = 'text/html; charset=utf-8',
  ) {}
}
