import type { Work } from '@/capture/currentWork/work';
import { showToast } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { isStrictlyAccepted, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { seekThenSave } from '@/steps/record/seekThenSave';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { useStandby } from '@/steps/standby/useStandby';
import type { StepResult } from '@/steps/upload/runSteps';
import { hasUploadStarted, isUploadStepFinished } from '@/steps/upload/uploadAttempts';
import type { Stage } from '@/workorders/breakdownStage';

import { clearPickLists, savePickLists } from '../pickLists/savePickLists';
import { analysisRecord } from './analysisRecord';
import { executionRecord } from './executionRecord';
import { storedUser } from './recordInput';
import { SavePickListValues } from './SavePickListValues';

const standbys = {
  analysis: {
    kind: 'CCMSTANDBY',
    form: 700,
    record: analysisRecord,
    // The only seek that also accepts 200 as a number.
    passes: (seek: Answer<unknown>) => seek.ok,
    dialog: { max: 300, keepsRemarks: false },
    emptied: ['SecondaryEmpList', 'SelectedArray', 'BDMTechSign', 'BDMOccuSign'],
  },
  execution: {
    kind: 'BDMSTANDBY',
    form: 701,
    record: executionRecord,
    passes: isStrictlyAccepted,
    dialog: { max: 250, keepsRemarks: true },
    emptied: ['SecondaryEmpList'],
  },
} as const;

/** Leaving by standby after the upload has saved the record would skip the approval. */
const finishUploadFirst = 'This workorder is already saved. Go on to Upload to finish it.';

async function saveUnfinished(stage: Stage, work: Work, recordId: Id, setPercent: (percent: number) => void): Promise<StepResult> {
  const { form, record, passes } = standbys[stage];
  const state = getState();
  // The execution sends its pick lists both before and after the record.
  if (stage === 'execution') void savePickLists(stage, recordId, state);
  setPercent(50);
  const user = await storedUser();
  const endTime = formatDateTime();
  const minutes = wholeMinutes(state.WOStartTime, endTime);
  let wasOpen = false;
  const result = await seekThenSave({
    form,
    record: (phase) =>
      record({ state, recordId, user, endTime, requestTime: phase === 'seek' ? endTime : formatDateTime(), minutes }, phase),
    passes,
    onSeekPassed: () => {
      wasOpen = true;
      setPercent(75);
    },
  });
  // The upload's unanswered save was stored.
  if (result.ok && !wasOpen && hasUploadStarted(work)) return { ok: false, outcome: 'refused', error: finishUploadFirst, message: '' };
  return result.ok ? ((await SavePickListValues(stage, recordId, state)) ?? result) : result;
}

function leaveForDashboard(stage: Stage): void {
  clearPickLists(stage);
  for (const type of standbys[stage].emptied) cdispatch({ type, payload: [] });
  if (stage === 'execution') cdispatch({ type: 'ExecuText', payload: 'Execution' });
  reloadOverviews('uploaded');
  cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
  openRoute('Registorcomplaintstatus', { statusid: 'Bdmlist' });
}

/** The standby of a breakdown stage, for `WorkScreen`. `beforeOpen` saves a drawn signature. */
export function useStageStandby(stage: Stage, work: Work, beforeOpen?: () => Promise<void> | void) {
  const { kind, dialog } = standbys[stage];
  const standby = useStandby({
    ...dialog,
    work,
    beforeOpen,
    query: { kind, slots: () => ({ p1: work.key, p2: '1', p9: formatDateTime() }) },
    save: ({ recordId, setPercent }) => saveUnfinished(stage, work, recordId, setPercent),
    finish: () => leaveForDashboard(stage),
  });
  const open = async () => (isUploadStepFinished(work, 'record') ? showToast(finishUploadFirst) : standby.open());
  return { ...standby, open };
}
