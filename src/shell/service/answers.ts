import { hasValue } from '../store/compare';

type Told<Row> = { code: unknown; message: string; error: string; rows: readonly Row[] };

/** What came of a request: accepted, refused (both as the service told it), or no answer at all. */
export type Answer<Row> =
  | ({ ok: true; outcome: 'accepted' } & Told<Row>)
  | ({ ok: false; outcome: 'refused' } & Told<Row>)
  | ({ ok: false; outcome: 'none' } & Told<Row>);

type Body = {
  status?: { code?: unknown; message?: unknown };
  error?: { message?: unknown };
  data?: unknown;
  Data?: unknown;
};

const textOf = (value: unknown) => (value === undefined || value === null ? '' : String(value));
/** Whoever shows rows reads their columns: an empty one among them would break the screen. */
const rowsOf = (data: unknown): readonly unknown[] => [data].flat().filter(hasValue);

/**
 * Reads both shapes in which the service answers: {Output: {status, data, error}} of selects, and the list
 * whose first element is {status, error, Data} of saves. 200 means accepted, as a number or as a text.
 */
export function readAnswer<Row>(json: unknown): Answer<Row> {
  const body = (Array.isArray(json) ? json[0] : (json as { Output?: Body } | undefined)?.Output) as Body | undefined;
  if (!body || typeof body !== 'object') return { ok: false, outcome: 'none', code: undefined, message: '', error: '', rows: [] };
  const told = {
    code: body.status?.code,
    message: textOf(body.status?.message),
    error: textOf(body.error?.message),
    rows: rowsOf(body.data ?? body.Data) as readonly Row[],
  };
  return String(told.code) === '200' ? { ok: true, outcome: 'accepted', ...told } : { ok: false, outcome: 'refused', ...told };
}

/** The stricter test of the question before a save: only the text "200" lets it go on. */
export const isStrictlyAccepted = (answer: Answer<unknown>): boolean => answer.code === '200';
