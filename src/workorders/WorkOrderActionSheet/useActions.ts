import { readStored } from '@/platform/storage';
import { alert, failureText, noAnswer, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { openRoute } from '@/shell/navigation';
import { isInconclusive } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import { isPositive, sameId } from '@/shell/store/compare';
import type { Id, WorkOrderRow } from '@/shell/store/records';

import { analysisQueue, assetChange, makeGeneral } from '../assetChange';
import type { Stage } from '../breakdownStage';
import { useMissingAssetReport } from '../useMissingAssetReport';
import { actionKey, alertLateFailure, runAction, updateActionState, useActionState } from '../workOrderActions';
import { answerWorkOrder, assignAudit, checkAnalysisStage } from './requests';
import type { Mode } from './sheetMode';
import type { ActionName } from './sheetModel';
import { firstScreen, startFields } from './startOfWork';

type Options = {
  mode: Mode;
  stage: Stage;
  row: WorkOrderRow;
  onClose(): void;
  onOutdated?(): void;
  onReassign(): void;
  onAssignToOther(): void;
};

const takenByAnother = 'This workorder has already assigned to another technician';

/** The handlers of the sheet's buttons. An answer that arrives after the sheet has closed is reported, but opens nothing. */
export function useActions({ mode, stage, row, onClose, onOutdated, onReassign, onAssignToOther }: Options) {
  const key = actionKey(row, stage);
  const { running, acceptedRow, staleRow } = useActionState(key);
  const [starting, runStart] = useBusy();
  const [, reportMissing] = useMissingAssetReport(row, onOutdated);
  const isMounted = useIsMounted();

  const accept = async () => {
    const answer = await answerWorkOrder(row, stage, 'accept');
    const [result] = answer.rows;
    const hasResult = answer.ok && result !== undefined;
    if (hasResult && !sameId(result.EMPACCPT, 0)) {
      updateActionState(key, { acceptedRow: row });
      if (!isMounted()) showToast(`Workorder ${row.ComplaintNo ?? ''} accepted`);
    } else if (!isMounted()) alertLateFailure(row, hasResult ? takenByAnother : answer.ok ? 'Network Request Failed' : failureText(answer));
    else if (hasResult) void alert('Workorder', takenByAnother);
    else if (answer.outcome === 'none') showToast(noAnswer);
    else void alert('Network Request Failed', answer.error);
  };

  /** Checks that the analysis is still open. If not, closes the sheet and shows why. */
  const mayAnalyse = async () => {
    const answer = await checkAnalysisStage(row);
    if (!isMounted()) return false;
    if (isInconclusive(answer)) {
      void alert('Analysis stage checking failed', failureText(answer));
      return false;
    }
    const state = answer.rows[0];
    if (answer.ok && state && Number(state.AlreadyInserted) !== 1) return true;
    onClose();
    if (answer.ok && state) {
      await alert('Workorder Stage', 'This workorder has already completed, Please check with your admin');
      onOutdated?.();
    } else void alert('Analysis stage checking failed', answer.error);
    return false;
  };

  const start = async () => {
    const startedAt = new Date();
    if (mode === 'breakdown' && stage === 'analysis') {
      if (!(await mayAnalyse())) return;
      // A general complaint opens without the scanner, and a queued change must not give it an asset.
      const queue = analysisQueue(row);
      if (!isPositive(row.AssetID) && queue.has(assetChange)) void queue.save(assetChange, () => makeGeneral(row));
    }
    startFields(mode, stage, startedAt).forEach(cdispatch);
    const { name, params } = firstScreen(mode, stage, row);
    onClose();
    openRoute(name, params);
  };

  const assign = async (employee: Id | null) => {
    const answer = await assignAudit(row, employee);
    if (!answer.ok) return isMounted() ? toastFailure(answer) : alertLateFailure(row, failureText(answer));
    updateActionState(key, { staleRow: row });
    if (isMounted()) return openRoute('home');
    showToast(`Workorder ${row.RMComplaintNo ?? ''} assigned`);
    onOutdated?.();
  };

  const handlers: Record<ActionName, () => unknown> = {
    accept: () => runAction(key, 'accept', accept),
    reassign: onReassign,
    start: () => runStart(start),
    assetMissing: reportMissing,
    assignToMe: () => runAction(key, 'assignToMe', async () => assign(await readStored('EmployeeID'))),
    assignToOther: onAssignToOther,
  };

  return {
    accepted: acceptedRow === row,
    isStale: staleRow === row,
    working: starting ? ('start' as const) : running,
    press: (name: ActionName) => void handlers[name](),
    assignToOther: (employee: Id | null) => runAction(key, 'assignToOther', () => assign(employee)),
    isMounted,
  };
}
