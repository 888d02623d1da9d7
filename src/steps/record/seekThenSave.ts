import { isInconclusive, isStrictlyAccepted, post, type Answer, type Slots } from '@/shell/service';
import { isTokenUnknown } from '@/shell/service/token';
import { hasValue } from '@/shell/store/compare';
import { CommonMessages } from '@/shell/tables/CommonMessages';

import type { StepResult } from '../upload/runSteps';

export type Phase = 'seek' | 'save';

/** Whether the service still takes the record. "unknown" is a failure to try again. */
export type Seek = { is: 'open' } | { is: 'closed' | 'unknown'; failure: StepResult };

export type StageRecord = {
  /** 700 posts to "FP700S2/", then to "FP700S1/". */
  form: number;
  /** Called just before each request. */
  build(phase: Phase): Slots;
  /** A further check before the seek of an upload. */
  precheck?(): Promise<Seek>;
  /** Whether the seek allows the save. Default: only the text "200". */
  passes?(seek: Answer<unknown>): boolean;
  /** The service's reason not to save, where a passed seek can carry one in its first row. */
  objection?(row: Slots): string | undefined;
};

export const failure = (outcome: string, error: string): StepResult => ({ ok: false, outcome, error, message: '' });

/** An answer without a status counts as no answer. */
const resultOf = (answer: Answer<unknown>): StepResult => (hasValue(answer.code) ? answer : { ...answer, outcome: 'none' });

export async function seekRecord({ form, build, passes = isStrictlyAccepted, objection }: StageRecord): Promise<Seek> {
  const answer = await post<Slots>(`FP${form}S2/`, { data: [build('seek')] });
  if (!hasValue(answer.code) || isTokenUnknown(answer) || isInconclusive(answer)) return { is: 'unknown', failure: resultOf(answer) };
  if (!passes(answer)) return { is: 'closed', failure: failure('alreadyUploaded', CommonMessages.Alreadyexist) };
  const reason = answer.rows[0] && objection?.(answer.rows[0]);
  return reason === undefined ? { is: 'open' } : { is: 'unknown', failure: failure('blocked', reason) };
}

export const saveRecord = async ({ form, build }: StageRecord): Promise<StepResult> =>
  resultOf(await post(`FP${form}S1/`, { data: [build('save')] }));

/** The record of a standby: asks whether it is still open, then saves it. Shows nothing. */
export async function seekThenSave(record: StageRecord, onOpen?: () => void): Promise<StepResult> {
  const seek = await seekRecord(record);
  if (seek.is !== 'open') return seek.failure;
  onOpen?.();
  return saveRecord(record);
}
