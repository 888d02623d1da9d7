import { cdispatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';

import { executionRecord } from '../stageRecord/executionRecord';
import { breakdownApproval, type StageUpload } from './stageUpload';

export const executionUpload: StageUpload = {
  stage: 'execution',
  alertTitle: 'Execution Upload',
  record: executionRecord,
  seek: () => ({ form: 701 }),
  approval: () => ({
    ...breakdownApproval,
    flowCheck: { kind: 'ExecutionApprovalChecking', flag: 'IsSendApproval', slots: (workOrderId) => ({ p1: workOrderId }) },
    listForm: 701,
    requestForm: 701,
    moduleCode: 3,
  }),
  writeReloadTokens: () => {
    cdispatch({ type: 'ExecuText', payload: 'Execution' });
    cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
    reloadOverviews('uploaded');
  },
};
