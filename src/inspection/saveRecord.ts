import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { post } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { State } from '@/shell/store/initialState';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import type { StepResult } from '@/steps/upload/runSteps';

import type { UploadSpec } from './uploadSpec';

/** The last save of each inspection that the service accepted or did not answer, and the entries that it carried. */
const lastSaves = new WeakMap<Work, { entries: string; isAccepted: boolean }>();

const noAnswer: StepResult = { ok: false, outcome: 'none', error: '', message: '' };

/**
 * Saves the inspection's record, unless the service already has it with these entries: a retry after a failed approval
 * must not add a second one, and a correction made in between must not be lost. Returns the failure, if any.
 */
export async function saveRecord(spec: UploadSpec, work: Work, row: InspectionWorkOrderRow, state: State): Promise<StepResult | undefined> {
  const entries = JSON.stringify(spec.entries.map((field) => state[field]));
  const last = lastSaves.get(work);
  if (last?.entries === entries) {
    const isStored = last.isAccepted || (spec.isStored ? await spec.isStored(row) : false);
    if (isStored === undefined) return noAnswer;
    last.isAccepted = isStored;
    if (isStored) return undefined;
  }

  const author = { user: await readStored('UserID'), time: formatDateTime() };
  const answer = await post(spec.savePath, { data: [spec.record(state, row, author)] });
  if (answer.outcome !== 'refused') lastSaves.set(work, { entries, isAccepted: answer.ok });
  return answer.ok ? undefined : answer;
}
