import { useState } from 'react';

import { closeWork, type Work } from '@/capture/currentWork/work';
import { alert, confirm } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useWatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { useApproval } from '@/steps/approval/useApproval';
import { confirmLeaving } from '@/steps/record/confirmLeaving';
import { uploadEntries } from '@/steps/record/uploadEntries';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { toastStepFailure, type Step, type StepResult } from '@/steps/upload/runSteps';
import { useUpload, type UploadEnd } from '@/steps/upload/useUpload';

import { clearPickLists } from '../pickLists/savePickLists';
import { storedUser } from '../stageRecord/recordInput';
import { SavePickListValues } from '../stageRecord/SavePickListValues';
import type { StageUpload } from './stageUpload';

const openDashboard = () => openRoute('Registorcomplaintstatus', { statusid: 'Bdmlist' });

/** The upload of a breakdown stage: its record, then the approval routing with the pick-list save beside it. */
export function useStageUpload({
  stage,
  alertTitle,
  toastDuration,
  record,
  saveRecord,
  approval: processFor,
  writeReloadTokens,
}: StageUpload) {
  const [opened] = useState(getState);
  const [minutes] = useState(() => wholeMinutes(opened.StartedateTime, new Date()));
  const approval = useApproval(processFor(opened));

  useWatch([], () => {
    void RefreshSessionToken();
    reloadOverviews('');
  });

  const steps = (work: Work): Step[] => {
    const state = getState();
    const savePickLists = async () => SavePickListValues(stage, await work.recordId(), state);
    let pickLists: Promise<StepResult | undefined> | undefined;
    let routing: StepResult | undefined;
    return [
      {
        name: 'record',
        run: async () => {
          const [recordId, user] = await Promise.all([work.recordId(), storedUser()]);
          const input = () => {
            const now = formatDateTime();
            return { state, recordId, user, endTime: now, requestTime: now, minutes };
          };
          const entries = Object.values(record({ state, recordId, user, endTime: '', requestTime: '', minutes: 0 }, 'save'));
          return uploadEntries(work, entries, (onSeekPassed) => saveRecord(input, onSeekPassed));
        },
      },
      {
        name: 'approval',
        run: async () => {
          pickLists = savePickLists();
          routing = await approval.start(work.key);
          return routing;
        },
      },
      { name: 'pick lists', run: async () => (await (pickLists ?? savePickLists())) ?? routing },
    ];
  };

  const finish = async ({ outcome, isCurrent }: UploadEnd) => {
    if (isCurrent()) clearPickLists(stage);
    writeReloadTokens(outcome);
    await alert(alertTitle, CommonMessages.Workorderuploaded);
    if (isCurrent()) openDashboard();
  };

  const leaveUnfinished = () => {
    clearPickLists(stage);
    closeWork();
    writeReloadTokens('left');
    openDashboard();
  };

  const onFailure = async (result: StepResult, isCurrent: () => boolean) => {
    if (result.outcome === 'blocked') return void alert(result.error);
    if (result.outcome === 'completed') {
      await alert('Workorder Stage', result.error);
      if (!isCurrent()) return;
      closeWork();
      return openRoute('BDMList', { statusid: 'Bdmlist' });
    }
    toastStepFailure(result, toastDuration);
    if (result.outcome === 'alreadyUploaded' && isCurrent()) void confirmLeaving().then((yes) => yes && leaveUnfinished());
  };

  const { busy, upload, isFinished } = useUpload({ steps, finish, onFailure });

  /** Wraps a way back to the stage's pages. Once the record is saved, changes there would never be sent. */
  const unlessSaved = (goBack: () => void) => async () => {
    if (busy || !isFinished('record')) return goBack();
    const text = 'The workorder is saved, but the upload is not complete. Tap Upload to finish it.';
    if (await confirm({ title: 'Leave without finishing?', text, yes: 'Leave', no: 'Stay', destructive: true })) leaveUnfinished();
  };

  return { opened, captions: [`WorkOrder Duration : ${minutes} minutes`], busy, upload, unlessSaved, sheet: approval.sheet };
}
