import { hasValue } from '../store/compare';

type AnswerBody<Row> = {
  code: unknown;
  message: string;
  error: string;
  rows: readonly Row[];
  /** An error page, such as a gateway's, in place of the service's own answer. Its code is the HTTP status. */
  isErrorPage?: true;
};

/** The result of a request: accepted, refused, or no response. */
export type Answer<Row> =
  | ({ ok: true; outcome: 'accepted' } & AnswerBody<Row>)
  | ({ ok: false; outcome: 'refused' } & AnswerBody<Row>)
  | ({ ok: false; outcome: 'none' } & AnswerBody<Row>);

type Body = {
  status?: { code?: unknown; message?: unknown };
  error?: { message?: unknown };
  data?: unknown;
  Data?: unknown;
};

const textOf = (value: unknown) => (value === undefined || value === null ? '' : String(value));
/** Drops null rows, which would crash the screen that reads their columns. */
const rowsOf = (data: unknown): readonly unknown[] => [data].flat().filter(hasValue);

/** Stands for a response with a failed HTTP status that holds no answer of the service. */
export class ErrorPage {
  constructor(readonly status: number) {}
}

/**
 * Parses both response shapes: {Output: {status, data, error}} for selects, and [{status, error, Data}] for saves. 200
 * means accepted, as a number or a string.
 */
export function readAnswer<Row>(json: unknown): Answer<Row> {
  if (json instanceof ErrorPage) {
    const error = `The server answered with error ${json.status}.`;
    return { ok: false, outcome: 'refused', code: json.status, message: '', error, rows: [], isErrorPage: true };
  }
  const body = (Array.isArray(json) ? json[0] : (json as { Output?: Body } | undefined)?.Output) as Body | undefined;
  if (!body || typeof body !== 'object') return { ok: false, outcome: 'none', code: undefined, message: '', error: '', rows: [] };
  const result = {
    code: body.status?.code,
    message: textOf(body.status?.message),
    error: textOf(body.error?.message),
    rows: rowsOf(body.data ?? body.Data) as readonly Row[],
  };
  return String(result.code) === '200' ? { ok: true, outcome: 'accepted', ...result } : { ok: false, outcome: 'refused', ...result };
}

/**
 * Parses the answer of a request that the service never had to answer in any fixed form: only an error in it, or a failed
 * HTTP status, is a failure.
 */
export function parseFreeForm(text: string, isSuccess: boolean): unknown {
  let json: unknown;
  try {
    json = JSON.parse(text);
  } catch {
    // Not JSON: the HTTP status decides.
  }
  const { code, error } = readAnswer(json);
  return isSuccess && !hasValue(code) && error === '' ? [{ status: { code: 200 } }] : json;
}

export const isServerError = ({ code }: { code?: unknown }): boolean => Number(code) >= 500;

/** After a save with this result, the service may have the record. The result of a step fits, too. */
export const mayBeStored = ({ outcome, code }: { outcome: string; code?: unknown }): boolean =>
  outcome === 'none' || isServerError({ code });

/** A seek or a list with this result tells nothing about the records. Any other refusal may mean that there are none. */
export const isInconclusive = (answer: Answer<unknown>): boolean => mayBeStored(answer) || answer.isErrorPage === true;

/** There is no connection, or a gateway answers that it can't reach the service. The next request would fail as well. */
export const isUnreached = ({ outcome, code, isErrorPage }: Answer<unknown>): boolean =>
  outcome === 'none' || (isErrorPage === true && [502, 503, 504].includes(Number(code)));

/** The strict check for a seek: only the string "200" allows the save. */
export const isStrictlyAccepted = (answer: Answer<unknown>): boolean => answer.code === '200';
