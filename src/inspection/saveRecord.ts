import type { Pending } from '@/capture/currentWork/pending';
import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { alert, confirm, noAnswer } from '@/shell/dialogs';
import { post } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { State } from '@/shell/store/initialState';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import { stopped, type StepResult } from '@/steps/upload/runSteps';

import type { UploadSpec } from './uploadSpec';

/**
 * The last save of each inspection that the service accepted or did not answer, and the entries that it carried.
 * Keyed by the retry queue, which unlike the `Work` survives opening another inspection in between.
 */
const lastSaves = new WeakMap<Pending, { entries: string; isStored: boolean }>();

export const isRecordSaved = (work: Work): boolean => lastSaves.get(work.pending)?.isStored === true;

/** After the upload has ended: an inspection that the service reopens later must be saved anew. */
export const forgetRecord = (work: Work): void => void lastSaves.delete(work.pending);

const confirmSecondRecord = () =>
  confirm({
    title: 'This inspection is already saved',
    text: 'You have changed its remarks or status since. Saving the change adds a second record.',
    no: 'Keep the first',
    yes: 'Save again',
  });

/**
 * Saves the inspection's record, unless the service has it already. A correction is saved too; where that adds a
 * second record, only if the technician wants it. Returns the failure, if any.
 */
export async function saveRecord(spec: UploadSpec, work: Work, row: InspectionWorkOrderRow, state: State): Promise<StepResult | undefined> {
  const { findStored } = spec;
  const addsRecords = findStored !== undefined;
  const entries = JSON.stringify(spec.entries.map((field) => state[field]));
  const last = lastSaves.get(work.pending);
  if (last && !last.isStored && findStored) {
    const found = await findStored(row);
    if (!found.ok) return found;
    last.isStored = found.rows.length > 0;
  }
  if (last?.isStored && (last.entries === entries || (addsRecords && !(await confirmSecondRecord())))) {
    last.entries = entries;
    return undefined;
  }

  const author = { user: await readStored('UserID'), time: formatDateTime() };
  const answer = await post(spec.savePath, { data: [spec.record(state, row, author)] });
  // A closed work order can't tell whether a second record arrived, so an unanswered one is asked about again.
  const isUnansweredSecond = answer.outcome === 'none' && addsRecords && last?.isStored;
  if (answer.outcome !== 'refused' && !isUnansweredSecond) lastSaves.set(work.pending, { entries, isStored: answer.ok });
  if (answer.outcome !== 'none' || !addsRecords) return answer.ok ? undefined : answer;
  void alert(noAnswer, 'The inspection may have been saved. Uploading it again could save it twice.');
  return stopped;
}
