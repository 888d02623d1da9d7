import { cdispatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { mayBeSaved, recordSaved, seekThenSave } from '@/steps/record/seekThenSave';
import type { StepResult } from '@/steps/upload/runSteps';
import { checkAnalysisStage } from '@/workorders/WorkOrderActionSheet/requests';

import { analysisRecord } from '../stageRecord/analysisRecord';
import type { RecordInput } from '../stageRecord/recordInput';
import { breakdownApproval, type StageUpload } from './stageUpload';

type SeekRow = { IsAlert?: Id | null; AlertMessage?: string | null };

const form = 700;
const toastDuration = 5000;

async function saveRecord(input: () => RecordInput, onSeekPassed: () => void): Promise<StepResult> {
  const { state, recordId } = input();
  const check = await checkAnalysisStage(state.SelectedCCmComplaint[0] ?? {});
  const [stage] = check.rows;
  if (check.outcome === 'none') return check;
  if (!check.ok || !stage) return { ok: false, outcome: 'blocked', error: 'Analysis stage checking failed', message: '' };
  if (Number(stage.AlreadyInserted) === 1) {
    if (mayBeSaved(form, recordId)) return recordSaved;
    return { ok: false, outcome: 'completed', error: 'This workorder has already completed, Please check with your admin', message: '' };
  }
  return seekThenSave<SeekRow>({
    form,
    record: (phase) => analysisRecord(input(), phase),
    objection: ({ IsAlert, AlertMessage }) => (Number(IsAlert) === 1 ? AlertMessage || 'Something went wrong' : undefined),
    onSeekPassed,
  });
}

export const analysisUpload: StageUpload = {
  stage: 'analysis',
  alertTitle: 'Analysis Upload',
  toastDuration,
  record: analysisRecord,
  saveRecord,
  approval: ({ IntimatetoClose }) => ({
    ...breakdownApproval,
    flowCheck: IntimatetoClose === 'Yes' ? { kind: 'TAVROAPPROVALCHECK', flag: 'TavroApproval', slots: () => ({ p2: '' }) } : undefined,
    listForm: 681,
    requestForm: 681,
    moduleCode: 1,
    toastDuration,
  }),
  writeReloadTokens: (ending) => {
    if (ending === 'noFlow') return cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
    reloadOverviews(NewReloadToken());
  },
};
