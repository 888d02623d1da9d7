import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { ApprovalProcess } from '@/steps/approval/approvalProcess';
import { NotifyApprovers, SendFinalApproval } from '@/steps/approval/requests';
import type { Phase, StageRecord } from '@/steps/record/seekThenSave';
import type { Stage } from '@/workorders/breakdownStage';

import type { RecordInput } from '../stageRecord/recordInput';

/** What differs between the uploads of the two stages. */
export type StageUpload = {
  stage: Stage;
  alertTitle: string;
  toastDuration?: number;
  record(input: RecordInput, phase: Phase): Slots;
  /** The record's form, and how its seek is read. */
  seek(state: State): Omit<StageRecord, 'build'>;
  approval(state: State): ApprovalProcess;
  /** Makes the screens below reload. `ending` is how the approval ended. */
  writeReloadTokens(ending: string): void;
};

export const breakdownApproval = { initialRemarks: 'Approval', sendFinal: SendFinalApproval, notify: NotifyApprovers };
