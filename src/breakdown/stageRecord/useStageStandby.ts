/*
 * Lets the user put a breakdown stage on standby: it saves an unfinished record with its pick
 * lists and then goes back to the dashboard. `useStageStandby` gives `useStandby` the callbacks
 * for this, and `standbys` supplies what differs between the stages. `unfinishedRecord` prepares
 * the request, `saveUnfinished` sends it, and `leaveForDashboard` refreshes the lists before it
 * opens them.
 */
import type { Work } from '@/capture/currentWork/work';
import { openRoute } from '@/shell/navigation';
import { isStrictlyAccepted, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import type { StageRecord } from '@/steps/record/seekThenSave';
import { wholeMinutes } from '@/steps/record/wholeMinutes';
import { saveStandbyRecord } from '@/steps/standby/sendStandby';
import { useStandby } from '@/steps/standby/useStandby';
import type { StepResult } from '@/steps/upload/runSteps';
import type { Stage } from '@/workorders/breakdownStage';

import { savePickLists } from '../pickLists/savePickLists';
import { approvalMissing } from '../upload/useStageUpload';
import { analysisRecord } from './analysisRecord';
import { checkStage } from './checkStage';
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
  },
  execution: {
    kind: 'BDMSTANDBY',
    form: 701,
    record: executionRecord,
    passes: isStrictlyAccepted,
    dialog: { max: 250, keepsRemarks: true },
  },
} as const;

async function unfinishedRecord(stage: Stage, work: Work): Promise<StageRecord> {
  const { form, record, passes } = standbys[stage];
  // Read before the first await, so that entries changed while the record id and user are fetched
  // don't get into the record.
  const state = getState();
  const [recordId, user] = await Promise.all([work.recordId(), storedUser()]);
  // Taken once, so the duration and both phases agree on when the work ended.
  const endTime = formatDateTime();
  const input = { state, recordId, user, endTime, minutes: wholeMinutes(state.WOStartTime, endTime) };
  // Only an analysis is checked for being closed already; an execution goes without a precheck.
  const precheck = stage === 'analysis' ? () => checkStage(state) : undefined;
  return {
    form,
    passes,
    precheck,
    // The seek uses the end time as its request time, and the save reads the clock again. A seek
    // at 08:47:10 may be followed by a save at 08:47:12, with the end time unchanged in both.
    build: (phase) => record({ ...input, requestTime: phase === 'seek' ? endTime : formatDateTime() }, phase),
  };
}

async function saveUnfinished(stage: Stage, work: Work, record: StageRecord, setPercent: (percent: number) => void): Promise<StepResult> {
  // One snapshot serves both sends of the pick lists. The early one for an execution isn't awaited
  // and its result isn't used; the send after the record decides.
  const state = getState();
  const recordId = await work.recordId();
  // The execution sends its pick lists both before and after the record.
  if (stage === 'execution') void savePickLists(stage, recordId, state);
  setPercent(50);
  const result = await saveStandbyRecord(work, record, () => setPercent(75));
  // The pick lists follow only an accepted record. `SavePickListValues` gives undefined when they
  // were saved or a refusal was merely reported, and the record's own result then stands; a
  // failure it returns replaces that result.
  return result.ok ? ((await SavePickListValues(stage, work, state)) ?? result) : result;
}

function leaveForDashboard(stage: Stage): void {
  if (stage === 'execution') cdispatch({ type: 'ExecuText', payload: 'Execution' });
  reloadOverviews('uploaded');
  reloadWorkOrders();
  openRoute('Registorcomplaintstatus', { statusid: 'Bdmlist' });
}

/** The standby of a breakdown stage, for `WorkScreen`. `beforeOpen` saves a drawn signature. */
export function useStageStandby(stage: Stage, work: Work, beforeOpen?: () => Promise<void> | void) {
  const { kind, dialog } = standbys[stage];
  return useStandby({
    ...dialog,
    work,
    savedText: approvalMissing,
    beforeOpen,
    query: { kind, slots: () => ({ p1: work.key, p2: '1', p9: formatDateTime() }) },
    record: () => unfinishedRecord(stage, work),
    save: (record, setPercent) => saveUnfinished(stage, work, record, setPercent),
    finish: () => leaveForDashboard(stage),
  });
}
