/*
 * Runs the upload of either breakdown stage from the settings it is given. The record is saved
 * first; then the approval routing and the pick-list save run side by side, and their outcome
 * reaches finish. Failures go to onFailure, and onLeave serves a user who goes away before the
 * end. Once the record is saved, the way back to the stage's pages is guarded.
 */
import { useState } from 'react';

import type { Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useWatch } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { useApproval } from '@/steps/approval/useApproval';
import { confirmLeavingSaved } from '@/steps/record/confirmLeaving';
import type { Phase } from '@/steps/record/seekThenSave';
import { savedState, uploadRecord } from '@/steps/record/uploadRecord';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { toastStepFailure, type Step, type StepResult } from '@/steps/upload/runSteps';
import { leaveUnfinished, leaveWork, useUpload, type UploadEnd } from '@/steps/upload/useUpload';

import { picksOf } from '../pickLists/savePickLists';
import { storedUser } from '../stageRecord/recordInput';
import { SavePickListValues } from '../stageRecord/SavePickListValues';
import type { StageUpload } from './stageUpload';

/** What leaving a stage after its record was saved would leave undone. */
export const approvalMissing =
  'The workorder is saved, but its approval request is not confirmed. Tap Upload to finish it, now or later from the closed workorders.';

const openDashboard = () => openRoute('Registorcomplaintstatus', { statusid: 'Bdmlist' });

/** The upload of a breakdown stage: its record, then the approval routing with the pick-list save beside it. */
export function useStageUpload({ stage, alertTitle, toastDuration, record, seek, approval: processFor, writeReloadTokens }: StageUpload) {
  // The store as it was on opening. Later changes to the store don't alter it.
  const [opened] = useState(getState);
  // Fixed on opening, so caption and record agree: started at 10:00 and opened at 10:25, it stays
  // 25 minutes even if Upload is tapped at 10:40.
  const [minutes] = useState(() => wholeMinutes(opened.StartedateTime, new Date()));
  const approval = useApproval();

  useWatch([], () => {
    void RefreshSessionToken();
    reloadOverviews('');
  });

  const saveRecord = async (work: Work, state: State) => {
    const [recordId, user] = await Promise.all([work.recordId(), storedUser()]);
    const recordOf = (from: State, time: string, phase: Phase) =>
      record({ state: from, recordId, user, endTime: time, requestTime: time, minutes }, phase);
    return uploadRecord(work, state, {
      record: { ...seek(state), build: (phase) => recordOf(state, formatDateTime(), phase) },
      // What the user entered, for telling later changes from what was saved. Fixed values replace
      // the times, so they don't count as entries, and the picks are added because a save of their
      // own sends them.
      entriesOf: (from) => [recordOf({ ...from, WOStartTime: '' }, '', 'save'), picksOf(stage, from)],
    });
  };

  // The pick-list save starts within the approval step but is awaited in the next one, so its
  // failure doesn't interrupt the routing. If the approval step is skipped because it was done
  // before, the second step starts the save itself. When that save has nothing to report, the
  // routing's result is passed on, so the ending stays known.
  const steps = (work: Work, sent: State): Step[] => {
    const savePickLists = () => SavePickListValues(stage, work, sent);
    let pickLists: Promise<StepResult | undefined> | undefined;
    let routing: StepResult | undefined;
    const route = async () => {
      pickLists = savePickLists();
      routing = await approval.start(processFor(sent), work.key);
      return routing;
    };
    return [
      { name: 'approval', run: route },
      { name: 'pick lists', run: async () => (await (pickLists ?? savePickLists())) ?? routing },
    ];
  };

  const finish = async ({ outcome, isCurrent }: UploadEnd) => {
    writeReloadTokens(outcome);
    await alert(alertTitle, CommonMessages.Workorderuploaded);
    // The user may have moved on to other work while the message was open; then the page is left
    // alone.
    if (isCurrent()) openDashboard();
  };

  const onLeave = () => {
    writeReloadTokens('left');
    openDashboard();
  };

  // A blocked upload stays on the page with its reason. A stage completed elsewhere can't be
  // uploaded any more, so its work is left for the list. Any other failure is a toast.
  const onFailure = async (result: StepResult, work: Work) => {
    if (result.outcome === 'blocked') return void alert(result.error);
    if (result.outcome !== 'completed') return toastStepFailure(result, toastDuration);
    await alert('Workorder Stage', result.error);
    leaveWork(work, () => openRoute('BDMList', { statusid: 'Bdmlist' }));
  };

  const { work, busy, upload } = useUpload({ saveRecord, steps, finish, onFailure, onLeave });

  /** Wraps a way back to the stage's pages. Once the record is saved, changes there would never be sent. */
  const unlessSaved = (goBack: () => void) => async () => {
    if (busy || !work || !savedState(work)) return goBack();
    await leaveUnfinished(work, confirmLeavingSaved(approvalMissing), onLeave);
  };

  return { opened, captions: [`WorkOrder Duration : ${minutes} minutes`], busy, upload, unlessSaved, sheet: approval.sheet };
}
