/*
 * Settings that make the shared stage upload work for an execution. Unlike an analysis, it has no
 * precheck or objection, and its approval flow is always checked, by work order id.
 */
import { cdispatch } from '@/shell/store';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';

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
  // Ignores how the approval ended: work orders and overviews both reload.
  writeReloadTokens: () => {
    cdispatch({ type: 'ExecuText', payload: 'Execution' });
    reloadWorkOrders();
    reloadOverviews('uploaded');
  },
};
