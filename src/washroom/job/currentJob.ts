import { claimErrors, takenMessage } from '@/capture/currentWork/claimFrom';
import { closeWork, openWork, perWork, unfinishedUpload, type Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { observable } from '@/shell/store/observable';
import { reloadWorkOrders } from '@/shell/store/reloadOverviews';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

import { requestRegistration } from '../requests';

export type ListRoute = 'HKSchedule' | 'HKAssign';

/** A job that has been started or resumed, and the list that it was started from. */
export type StartedJob = { row: HousekeepingJobRecord; work: Work; startTime: string; list: ListRoute };

const started = perWork((): { job?: StartedJob } => ({}));

/** Whether checks were switched since the checklist was last saved. */
export const switchedChecks = perWork(() => ({ areUnsent: false }));

export const currentJob = (): StartedJob | undefined => started().job;

/** Why the current job is not registered with the service yet, after a failed try. */
export const registrationFailure = observable<string | undefined>(undefined);

export function leaveJob({ list }: Pick<StartedJob, 'list'>): void {
  closeWork();
  reloadWorkOrders();
  openRoute(list);
}

/** Starts or resumes a job and opens its first page, without waiting for the registration. */
export function beginJob(row: HousekeepingJobRecord, list: ListRoute): void {
  // A second tap would replace the job under its open page.
  if (!isCurrentRoute(list)) return;
  const key = row.PPMSSCreationWorkOrderIDPK;
  const startTime = formatDateTime();
  const claimError = claimErrors();

  const RegisterWorkInProcess = async () => {
    registrationFailure.set(undefined);
    const answer = await requestRegistration(key, startTime);
    const id = answer.rows[0]?.PPMSSWORKINPROCESS;
    const isCurrent = work.isStill(key);
    if (sameId(id, 0)) {
      if (isCurrent) leaveJob({ list });
      void alert(takenMessage);
      throw new Error(takenMessage);
    }
    // A resumed job has its id already.
    if (!hasValue(id) && !(answer.ok && hasValue(work.id))) {
      const error = claimError(answer);
      if (isCurrent) registrationFailure.set(error.message);
      throw error;
    }
    if (isCurrent && hasValue(id)) cdispatch({ type: 'HKWIPIDPK', payload: id });
    return id;
  };

  // Entering the same job again is a new start too.
  closeWork();
  cdispatch({ type: 'HKSingleData', payload: row });
  cdispatch({ type: 'HKWOStartDateTime', payload: startTime });
  const work = openWork({
    module: 'washroom',
    key,
    recordId: row.PPMSSTechAddOnIDPK,
    claim: RegisterWorkInProcess,
    areUnsent: (_, job) => switchedChecks(job).areUnsent,
  });
  started(work).job = { row, work, startTime, list };
  openRoute('WashroomModule1');
}

export const isUploadUnfinished = ({ PPMSSCreationWorkOrderIDPK: key }: HousekeepingJobRecord): boolean =>
  unfinishedUpload({ module: 'washroom', key }) !== undefined;

/** Opens the last page of a job that its own unfinished upload has closed. */
export function reopenUpload(row: HousekeepingJobRecord): void {
  openWork({ module: 'washroom', key: row.PPMSSCreationWorkOrderIDPK });
  cdispatch({ type: 'HKSingleData', payload: row });
  openRoute('WashroomModule2');
}
