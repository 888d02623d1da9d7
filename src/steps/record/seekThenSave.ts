import { isStrictlyAccepted, post, type Answer, type Slots } from '@/shell/service';
import { isTokenUnknown } from '@/shell/service/token';
import { hasValue } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { Value } from '@/shell/store/records';
import { CommonMessages } from '@/shell/tables/CommonMessages';

export type Phase = 'seek' | 'save';

export type RecordResult = {
  ok: boolean;
  /** "blocked": the seek passed, but `objection` found a reason not to save. "none": no answer. */
  outcome: 'saved' | 'alreadyUploaded' | 'blocked' | 'refused' | 'none';
  /** What to tell the user about a failure. Both are empty when there was no answer. */
  error: string;
  message: string;
};

type Options<Row> = {
  /** 700 posts to "FP700S2/", then to "FP700S1/". */
  form: number;
  /** Builds the record just before each request. Its first slot is the record id. */
  record(phase: Phase): Slots;
  /** Whether the seek allows the save. Default: only the text "200". */
  passes?(seek: Answer<Row>): boolean;
  /** The service's reason not to save, where a passed seek can carry one in its first row. */
  objection?(row: Row): string | undefined;
  onSeekPassed?(): void;
};

/** Records whose save got no answer. The service may have stored them. */
const unanswered = new Set<string>();
onLogout(() => unanswered.clear());
const keyOf = (form: number, recordId: Value) => `${form} ${recordId}`;

export const mayBeSaved = (form: number, recordId: Value): boolean => unanswered.has(keyOf(form, recordId));

export const recordSaved: RecordResult = { ok: true, outcome: 'saved', error: '', message: '' };
const alreadyUploaded: RecordResult = { ok: false, outcome: 'alreadyUploaded', error: CommonMessages.Alreadyexist, message: '' };

const failed = ({ code, error, message }: Answer<unknown>): RecordResult => ({
  ok: false,
  outcome: hasValue(code) ? 'refused' : 'none',
  error,
  message,
});

/** Asks whether a stage record is still open, then saves it. Shows nothing. */
export async function seekThenSave<Row = unknown>(options: Options<Row>): Promise<RecordResult> {
  const { form, record, passes = isStrictlyAccepted, objection, onSeekPassed } = options;
  const seekRecord = record('seek');
  const key = keyOf(form, Object.values(seekRecord)[0]);

  const seek = await post<Row>(`FP${form}S2/`, { data: [seekRecord] });
  if (!hasValue(seek.code) || isTokenUnknown(seek)) return failed(seek);
  if (!passes(seek)) {
    if (!unanswered.has(key)) return alreadyUploaded;
    // Our own unanswered save closed the record. A server error is no proof of that.
    return Number(seek.code) >= 500 ? failed(seek) : recordSaved;
  }
  const [row] = seek.rows;
  const reason = row === undefined ? undefined : objection?.(row);
  if (reason !== undefined) return { ok: false, outcome: 'blocked', error: reason, message: '' };

  onSeekPassed?.();
  const save = await post(`FP${form}S1/`, { data: [record('save')] });
  if (hasValue(save.code)) unanswered.delete(key);
  else unanswered.add(key);
  return save.ok ? recordSaved : failed(save);
}
