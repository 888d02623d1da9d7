import type { Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import type { RecordResult } from '@/steps/record/seekThenSave';

import { saveWorkRecord, type WorkRecordForm, type WorkRecordInput } from './workRecord';

/** The entries of each work order's last upload save. */
const sentEntries = new WeakMap<Work, string>();

/**
 * Saves the technician record for an upload. If an earlier save without a response turns out to have closed the work
 * order, entries that were changed since can't be saved any more, and the user is told so.
 */
export async function uploadWorkRecord(form: WorkRecordForm, work: Work, input: WorkRecordInput): Promise<RecordResult> {
  const entries = JSON.stringify([input.remarks, input.occupant, input.conditionId]);
  const result = await saveWorkRecord(form, input, () => sentEntries.set(work, entries));
  if (result.ok && sentEntries.get(work) !== entries) {
    await alert('Changes not saved', 'Your earlier upload had already closed this workorder. What you changed after it was not saved.');
  }
  return result;
}
