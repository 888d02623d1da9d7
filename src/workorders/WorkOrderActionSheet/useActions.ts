import { useState } from 'react';

import { readStored } from '@/platform/storage';
import { alert, noAnswer, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import type { Id, WorkOrderRow } from '@/shell/store/records';

import type { Stage } from '../breakdownStage';
import { useMissingAssetReport } from '../useMissingAssetReport';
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

/**
 * What the buttons of the sheet do, one at a time. The user can close the sheet while the service is still asked:
 * what it then answers opens nothing any more.
 */
export function useActions({ mode, stage, row, onClose, onOutdated, onReassign, onAssignToOther }: Options) {
  const [busy, run] = useBusy();
  const [accepting, runAccept] = useBusy(`acceptance of ${row.ComplaintIDPK}`);
  const [latest, setLatest] = useState<ActionName>();
  const [accepted, setAccepted] = useState(false);
  const [, reportMissing] = useMissingAssetReport();
  const isMounted = useIsMounted();

  const accept = async () => {
    const answer = await answerWorkOrder(row, stage, 'accept');
    const [judged] = answer.rows;
    if (!answer.ok || !judged) void alert('Network Request Failed', answer.error);
    else if (sameId(judged.EMPACCPT, 0)) void alert('Workorder', 'This workorder has already assigned to another technician');
    else setAccepted(true);
  };

  /** Whether the analysis is still to be done. Where it isn't, the sheet closes and the user is told why. */
  const mayAnalyse = async () => {
    const answer = await checkAnalysisStage(row);
    if (!isMounted()) return false;
    if (answer.outcome === 'none') {
      void alert('Analysis stage checking failed', noAnswer);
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
    startFields(mode, stage, new Date()).forEach(cdispatch);
    if (mode === 'breakdown' && stage === 'analysis' && !(await mayAnalyse())) return;
    const { name, params } = firstScreen(mode, stage, row);
    onClose();
    openRoute(name, params);
  };

  const assign = async (employee: Id | null) => {
    const answer = await assignAudit(row, employee);
    if (!answer.ok) toastFailure(answer);
    else if (isMounted()) openRoute('home');
  };

  const routines: Record<ActionName, () => Promise<void> | void> = {
    accept: () => runAccept(accept),
    reassign: onReassign,
    start,
    assetMissing: () => reportMissing(row),
    assignToMe: async () => assign(await readStored('EmployeeID')),
    assignToOther: onAssignToOther,
  };
  const press = (name: ActionName) =>
    void run(async () => {
      setLatest(name);
      await routines[name]();
    });

  // A sheet that is opened again may find the work order still being accepted.
  const working = busy ? latest : accepting ? ('accept' as const) : undefined;
  return { accepted, working, press, assign, isMounted };
}
