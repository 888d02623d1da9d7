import { useState } from 'react';

import { closeWork } from '@/capture/currentWork/work';
import { withTimeout } from '@/platform/withTimeout';
import { alert, failureText, showToast } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { timeLimits } from '@/shell/service/client';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { resetFields } from '@/shell/store/resetFields';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { useUpload } from '@/steps/upload/useUpload';

import { LoadHKCounts } from '../counts';
import { failedSubmits, type StartedJob } from '../job/currentJob';
import { forgetJobInProgress } from '../jobInProgress';
import { UploadWorkOrder } from '../requests';

/** A list that cannot be reloaded shows its last rows, which would offer the closed job again. */
function removeFromCachedLists({ PPMSSCreationWorkOrderIDPK: id }: StartedJob['row']) {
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
    resetFields(['HKAssistedEmployee', 'HouseKeepingTechSign', 'BeforeSelectedImage', 'AfterSelectedImage']);
  };

  const { busy, upload } = useUpload({
    steps: ({ key, recordId }) => {
      const endTime = formatDateTime();
      const visit = { key, startTime, endTime, minutes: wholeMinutes(startTime, endTime) };
      return [{ name: 'record', run: async () => UploadWorkOrder({ ...visit, recordId: await recordId() }) }];
    },
    finish: async () => {
      reloadOverviews('uploaded');
      cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
      await afterClosing();
      setCompleted(true);
    },
    onFailure: async (result) => {
      if (result.outcome !== 'alreadyUploaded') {
        failedSubmits.add(work);
        return result.outcome === 'none' ? showToast(failureText(result)) : void alert(failureText(result));
      }
      await afterClosing();
      closeWork();
      void alert(CommonMessages.Alreadyexist);
      openRoute('home');
    },
  });

  return { busy, isCompleted, SeekUpload: upload };
}
