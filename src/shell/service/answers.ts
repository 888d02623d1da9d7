import { hasValue } from '../store/compare';

type AnswerBody<Row> = {
  /** The service's code, or the HTTP status of an error page. */
  code: unknown;
  message: string;
  error: string;
  rows: readonly Row[];
};

/** The result of a request. CONTRIBUTING.md tells what each outcome means, and what to do. */
export type Answer<Row> = AnswerBody<Row> & ({ ok: true; outcome: 'accepted' } | { ok: false; outcome: 'refused' | 'failed' | 'none' });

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
  const failed = { ok: false, code: undefined, message: '', error: '', rows: [] } as const;
  if (json === undefined) return { ...failed, outcome: 'none' };
  if (json instanceof ErrorPage) {
    // 413: a gateway refuses the request for good, because it is too large.
    const outcome = json.status === 413 ? 'refused' : 'failed';
    return { ...failed, outcome, code: json.status, error: `The server answered with error ${json.status}.` };
  }
  const body = (Array.isArray(json) ? json[0] : (json as { Output?: Body } | null)?.Output) as Body | undefined;
  if (!body || typeof body !== 'object') return { ...failed, outcome: 'failed' };
  const result = {
    code: body.status?.code,
    message: textOf(body.status?.message),
    error: textOf(body.error?.message),
    rows: rowsOf(body.data ?? body.Data) as readonly Row[],
  };
  if (String(result.code) === '200') return { ok: true, outcome: 'accepted', ...result };
  return { ok: false, outcome: Number(result.code) >= 500 ? 'failed' : 'refused', ...result };
}

/** For a request whose response has no fixed form: without a code or an error in it, it counts as accepted. */
export const acceptAnyForm = <Row>(answer: Answer<Row>): Answer<Row> =>
  answer.outcome === 'none' || hasValue(answer.code) || answer.error !== '' ? answer : { ...answer, ok: true, outcome: 'accepted' };

/** The service may or may not have handled the request: a save may be stored, and a list or a seek tells nothing. */
export const isInconclusive = ({ outcome }: { outcome: string }): boolean => outcome === 'failed' || outcome === 'none';

/** The strict check for a seek: only the string "200" allows the save. */
export const isStrictlyAccepted = (answer: Answer<unknown>): boolean => answer.code === '200';
