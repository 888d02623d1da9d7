import type { IncomingHttpHeaders } from 'node:http';

import type { Organisation, Person } from './organisation';

export type Slot = string | number | boolean | null | undefined;
export type Slots = Record<string, Slot>;

export type Call = {
  organisation: Organisation;
  /** Where the organisation's paths begin, as the phone sees it. */
  base: string;
  path: string;
  headers: IncomingHttpHeaders;
  body: Record<string, unknown>;
  /** The records of the body's `data`, and the first of them; a body without `data` is a record itself. */
  records: readonly Slots[];
  slots: Slots;
  /** Who calls, where the headers or the keys of the request say so. */
  person: Person | undefined;
};

/** A query of the common select paths. Its arguments are p1 to p10, the paging and the two keys. */
export type Query = (slots: Slots & { page: number; size: number; group: Slot; user: Slot }, call: Call) => unknown;

export type Path = {
  method?: 'GET' | 'POST';
  /** Which headers the call must carry: the service token, the user and session alone, or neither. */
  headers: 'token' | 'session' | 'none';
  /** How many slots `data` (or each of its records) must have: fewer or more is a mistake of the caller. */
  slots?: number | readonly number[];
  /** A save that also takes an empty list of records. */
  allowsEmpty?: boolean;
  /** `data` may be one record or a list of them. */
  listOrRecord?: boolean;
  answer(call: Call): unknown;
};

/**
 * One file of `modules/` answers for one subject. A query kind or a path belongs to one module. A path that
 * ends in "*" stands for each address with something in its place.
 */
export type Module = {
  /** By kind; or by select path and kind ("TavroCommonSelectHouseKeeping_API/KIND") where a kind means something else on each path. */
  queries?: Record<string, Query>;
  paths?: Record<string, Path>;
  /** The kinds and paths that change data. Save paths (S1, S19, _Save) count without being listed. */
  writes?: readonly string[];
  /** By query kind: the slots that the app may leave out of the body. */
  optionalSlots?: Record<string, readonly string[]>;
};

/** A request that the documents don't allow. It is answered with status 500 and kept for the test to see. */
export class BadRequest extends Error {}

/** An answer that is not JSON: a page, a picture. */
export class Page {
  constructor(
    readonly content: string | Buffer,
    readonly type = 'text/html; charset=utf-8',
  ) {}
}
