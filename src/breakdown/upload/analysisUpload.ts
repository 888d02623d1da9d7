/*
 * Settings that make the shared stage upload work for an analysis. The stage is checked first, the
 * seek's answer can still hold the record back, and only then does the approval routing start.
 */
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';

import { analysisRecord } from '../stageRecord/analysisRecord';
import { checkStage } from '../stageRecord/checkStage';
import { breakdownApproval, type StageUpload } from './stageUpload';

const toastDuration = 5000;

export const analysisUpload: StageUpload = {
  stage: 'analysis',
  alertTitle: 'Analysis Upload',
  toastDuration,
  record: analysisRecord,
  seek: (state) => ({
    form: 700,
    precheck: () => checkStage(state),
    // The flag may come as 1 or '1'. An alert without a message still blocks the upload, with the
    // general text.
    objection: ({ IsAlert, AlertMessage }) => (Number(IsAlert) === 1 ? String(AlertMessage || 'Something went wrong') : undefined),
  }),
  // Without 'Yes' there is no flow check.
  approval: ({ IntimatetoClose }) => ({
    ...breakdownApproval,
    flowCheck: IntimatetoClose === 'Yes' ? { kind: 'TAVROAPPROVALCHECK', flag: 'TavroApproval', slots: () => ({ p2: '' }) } : undefined,
    listForm: 681,
    requestForm: 681,
    moduleCode: 1,
    toastDuration,
  }),
  writeReloadTokens: (ending) => {
    if (ending === 'noFlow') return reloadWorkOrders();
    reloadOverviews(NewReloadToken());
  },
};
