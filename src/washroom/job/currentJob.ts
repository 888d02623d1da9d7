import { takenMessage } from '@/capture/currentWork/claimFrom';
import { closeWork, currentWork, openWork, type Work } from '@/capture/currentWork/work';
import { alert, failureText, noAnswer } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';
import { resetFields } from '@/shell/store/resetFields';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

import { requestRegistration } from '../requests';

export type ListRoute = 'HKSchedule' | 'HKAssign';

/** A job that has been started or resumed, and the list that it was started from. */
export type StartedJob = { row: HousekeepingJobRecord; work: Work; startTime: string; list: ListRoute };

const startedJobs = new WeakMap<Work, StartedJob>();

export function currentJob(): StartedJob | undefined {
  const work = currentWork();
  return work && startedJobs.get(work);
}

/** Why the current job is not registered with the service yet, after a failed try. */
export const registrationFailure = observable<string | undefined>(undefined);

/** The jobs whose Submit was refused or unanswered. */
export const failedSubmits = new WeakSet<Work>();

export function leaveJob({ list }: StartedJob): void {
  closeWork();
  openRoute(list);
}

/** Starts or resumes a job and opens its first page, without waiting for the registration. */
export function beginJob(row: HousekeepingJobRecord, list: ListRoute): void {
  // A second tap would replace the job under its open page.
  if (!isCurrentRoute(list)) return;
  const key = row.PPMSSCreationWorkOrderIDPK;
  const startTime = formatDateTime();

  const RegisterWorkInProcess = async (): Promise<Id> => {
    // A photo left unsaved by an earlier start of this job uses the newer registration.
    const latest = currentJob();
    if (latest?.work.isStill(key) && latest.work !== work) return latest.work.recordId();
    registrationFailure.set(undefined);
    const answer = await requestRegistration(key, startTime);
    const id = answer.rows[0]?.PPMSSWORKINPROCESS;
    const job = currentJob();
    const isCurrent = job?.work === work;
    if (sameId(id, 0)) {
      if (isCurrent) leaveJob(job);
      void alert(takenMessage);
      throw new Error(takenMessage);
    }
    if (!hasValue(id)) {
      const message = answer.ok ? noAnswer : failureText(answer);
      if (isCurrent) registrationFailure.set(message);
      throw new Error(message);
    }
    if (isCurrent) cdispatch({ type: 'HKWIPIDPK', payload: id });
    return id;
  };

  // Entering the same job again is a new start too, with a new registration.
  closeWork();
  resetFields(['HKWIPIDPK', 'HKWashroomChecklist', 'HKAssistedEmployee']);
  cdispatch({ type: 'HKSingleData', payload: row });
  cdispatch({ type: 'HKWOStartDateTime', payload: startTime });
  const work = openWork({ module: 'washroom', key, recordId: row.PPMSSTechAddOnIDPK, claim: RegisterWorkInProcess });
  startedJobs.set(work, { row, work, startTime, list });
  openRoute('WashroomModule1');
}
