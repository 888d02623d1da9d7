import { cdispatch } from '@/shell/store';
import type { State } from '@/shell/store/initialState';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { failure, type Seek } from '@/steps/record/seekThenSave';
import { checkAnalysisStage } from '@/workorders/WorkOrderActionSheet/requests';

import { analysisRecord } from '../stageRecord/analysisRecord';
import { breakdownApproval, type StageUpload } from './stageUpload';

const toastDuration = 5000;

async function checkStage({ SelectedCCmComplaint: [row] }: State): Promise<Seek> {
  const check = await checkAnalysisStage(row ?? {});
  const [stage] = check.rows;
  if (check.outcome === 'none') return { is: 'unknown', failure: check };
  if (!check.ok || !stage) return { is: 'unknown', failure: failure('blocked', 'Analysis stage checking failed') };
  if (Number(stage.AlreadyInserted) !== 1) return { is: 'open' };
  return { is: 'closed', failure: failure('completed', 'This workorder has already completed, Please check with your admin') };
}

export const analysisUpload: StageUpload = {
  stage: 'analysis',
  alertTitle: 'Analysis Upload',
  toastDuration,
  record: analysisRecord,
  seek: (state) => ({
    form: 700,
    precheck: () => checkStage(state),
    objection: ({ IsAlert, AlertMessage }) => (Number(IsAlert) === 1 ? String(AlertMessage || 'Something went wrong') : undefined),
  }),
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
