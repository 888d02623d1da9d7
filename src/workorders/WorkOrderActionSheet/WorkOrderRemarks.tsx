import { RemarksDialog } from '@/capture/voice/RemarksDialog';
import { alert, toastFailure } from '@/shell/dialogs';
import type { WorkOrderRow } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';

import type { Stage } from '../breakdownStage';
import { answerWorkOrder, saveStatus } from './requests';

type DenyProps = { row: WorkOrderRow; stage: Stage; onClose(): void; onDenied(): void };

/** Declines a breakdown work order, with a reason. */
export function DenyRemarksDialog({ row, stage, onClose, onDenied }: DenyProps) {
  const deny = async (remarks: string) => {
    reloadOverviews('');
    const answer = await answerWorkOrder(row, stage, 'deny', remarks);
    if (answer.outcome === 'none') return toastFailure(answer);
    if (!answer.ok) return void alert('Network Request Failed', answer.error);
    reloadOverviews('uploaded');
    onDenied();
  };
  return <RemarksDialog prompt="Please Enter the remarks to deny this workorder." title="Deny Remarks" onCancel={onClose} onOk={deny} />;
}

/** Adds a status remark to a breakdown work order. */
export function StatusRemarksDialog({ row, onClose }: { row: WorkOrderRow; onClose(): void }) {
  const save = async (remarks: string) => {
    const answer = await saveStatus(row, remarks);
    if (answer.ok) onClose();
    else toastFailure(answer);
  };
  return <RemarksDialog prompt="Please Enter the status" title="Enter Remarks" cleaned onCancel={onClose} onOk={save} />;
}
