import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { confirm } from '@/shell/dialogs';
import { isInconclusive, post } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import { sendQueue } from '@/steps/record/sendQueue';
import { hasChanged, noteSave, savedState, settleUnconfirmed } from '@/steps/record/uploadRecord';
import type { StepResult } from '@/steps/upload/runSteps';
import { warnIfUnanswered } from '@/steps/upload/unansweredSave';

import type { InspectionKind } from './kind';
import { isClosed } from './lists';
import { loadInspections } from './requests';
import type { UploadSpec } from './uploadSpec';

const confirmSecondRecord = () =>
  confirm({
    title: 'This inspection is already saved',
    text: 'You have changed its entries since. Saving the change adds a second record.',
    no: 'Keep the first',
    yes: 'Save again',
  });

/**
 * Sends the queued saves, then the inspection's record, unless the service has it already. A correction is saved too;
 * where that adds a second record, only if the technician wants it. Returns the failure, if any.
 */
export async function saveRecord(kind: InspectionKind, spec: UploadSpec, work: Work, state: State): Promise<StepResult | undefined> {
  const [row = {}] = state[kind.fields.selected];
  const addsRecord = spec.addsRecord(row);
  if (addsRecord && work.phase.is === 'unconfirmed') {
    // There is no seek, but a stored record closes its work order in the list.
    const list = await loadInspections(kind);
    if (!list.ok) return list;
    const isStored = list.rows.some((one) => sameId(one.DSMCreationAssetIDPK, row.DSMCreationAssetIDPK) && isClosed(one));
    settleUnconfirmed(work, isStored ? 'closed' : 'open');
  }
  const unsent = await sendQueue(work, 'upload');
  if (unsent) return unsent;
  const saved = savedState(work);
  if (saved && !hasChanged((from) => spec.entries.map((field) => from[field]), saved, state)) return undefined;
  if (saved && addsRecord && !(await confirmSecondRecord())) {
    // The change counts as dealt with, so that a retry of the approval doesn't ask again.
    return void noteSave(work, state, { ok: true, outcome: 'accepted' });
  }

  const author = { user: await readStored('UserID'), time: formatDateTime() };
  const answer = await post(spec.savePath, { data: [spec.record(state, row, author)] });
  // A closed work order can't tell whether a second record arrived, so an unanswered one is asked about again.
  const isUnansweredSecond = saved && addsRecord && isInconclusive(answer);
  if (!isUnansweredSecond) noteSave(work, state, answer);
  if (answer.ok) return undefined;
  return addsRecord ? warnIfUnanswered(answer, 'The inspection may have been saved. Uploading it again could save it twice.') : answer;
}
