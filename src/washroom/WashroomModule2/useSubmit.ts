/*
 * Submits a started job through useUpload, which is given one function to save the record, one for
 * success and one for failure. A successful save and an 'alreadyUploaded' answer both run
 * afterClosing, which forgets the job in progress, takes it out of the cached lists and refreshes
 * a count. Success then sets isCompleted for the page's dialog, while the other case shows a
 * message and leaves for home.
 */
import { useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { withTimeout } from '@/platform/withTimeout';
import { houseKeepingRecord } from '@/scheduled/houseKeepingRecords';
import { stageRecordOf, visitOf } from '@/scheduled/workRecord';
import { alert, failureText } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { timeLimits } from '@/shell/service/client';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { uploadRecord } from '@/steps/record/uploadRecord';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { stopped, toastStepFailure } from '@/steps/upload/runSteps';
import { leaveWork, useUpload } from '@/steps/upload/useUpload';

import { LoadHKCounts } from '../counts';
import type { StartedJob } from '../job/currentJob';
import { forgetJobInProgress } from '../jobInProgress';

/** A list that cannot be reloaded shows its last rows, which would offer the closed job again. */
function removeFromCachedLists({ PPMSSCreationWorkOrderIDPK: id }: StartedJob['row']) {
  // A list that does not hold the job ends up with the same rows as before.
  for (const type of ['HKScheduledWOData', 'HKAssigned_to_Medata', 'hkAssign'] as const)
    cdispatch({ type, payload: getState()[type].filter((job) => !sameId(job.PPMSSCreationWorkOrderIDPK, id)) });
}

/** Completes a job: repeats its failed saves, then saves its technician record. */
export function useSubmit({ row, work, startTime }: StartedJob) {
  const [isCompleted, setCompleted] = useState(false);

  const afterClosing = async () => {
    forgetJobInProgress(row);
    removeFromCachedLists(row);
    // The job is closed already, so a slow count must not hold the page for long.
    await withTimeout(timeLimits.panel, () => LoadHKCounts('HKAssignToMeWOCount')).catch(() => {});
  };

  /** A washroom job's record has no remarks and no occupant. */
  const UploadWorkOrder = async (_: Work, state: State) => {
    // Read once for both the visit and its whole minutes, so the end time and the duration in the
    // record agree.
    const endTime = formatDateTime();
    const visit = await visitOf(work, endTime, wholeMinutes(startTime, endTime));
    const record = stageRecordOf(houseKeepingRecord, { ...visit, key: work.key, startTime, remarks: null, occupant: null });
    return uploadRecord(work, state, { record });
  };

  const { busy, upload } = useUpload({
    saveRecord: UploadWorkOrder,
    finish: async () => {
      reloadOverviews('uploaded');
      reloadWorkOrders();
      // The reloads above are not awaited, but this is: the job is out of the cached lists before
      // the dialog appears.
      await afterClosing();
      setCompleted(true);
    },
    onFailure: async (result) => {
      // The comparison with stopped is by identity, so it matches that one object and not a result
      // that merely looks alike.
      if (result.outcome === 'none' || result === stopped) return toastStepFailure(result);
      // The job is not treated as closed here: it stays in the lists and the page stays open.
      if (result.outcome !== 'alreadyUploaded') return void alert(failureText(result));
      // The record exists already, so the job is closed as after a successful save, but
      // isCompleted stays false and no completion dialog appears.
      await afterClosing();
      void alert(CommonMessages.Alreadyexist);
      leaveWork(work, () => openRoute('home'));
    },
  });

  return { busy, isCompleted, SeekUpload: upload };
}
