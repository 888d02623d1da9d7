import type { Slots } from '@tenant/module';
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { isFinishedElsewhere, isTakenElsewhere } from '@tenant/modules/breakdown/assignment';
import { reportBreakdowns, type Stage, type WorkOrder } from '@tenant/modules/breakdown/data';
import type { Organisation } from '@tenant/organisation';
import { fireEvent, screen } from '@testing-library/react-native';

import { isCurrentRoute } from '@/shell/navigation';

import { retryUntil, untilIdle } from '../badConnection';
import { afterBackgroundSaves, isUploaded, showCode, tap } from '../controls';
import { press } from '../phone';

/** A new breakdown of a pump, accepted by Ravi and ready to start in the given stage. */
export function pumpBreakdown(organisation: Organisation, stage: Stage, columns: Slots = {}): WorkOrder {
  const order = reportBreakdowns(organisation, 1015, 3).find((one) => !isTakenElsewhere(one) && !isFinishedElsewhere(one))!;
  Object.assign(order.columns, assetColumns(assetOf('NBP-CHWP-002')), { MediaOption: 'Both', OccupantDetails: false }, columns);
  order.analysis.step = stage === 'analysis' ? 'accepted' : 'closed';
  if (stage === 'execution') order.execution = { ...order.analysis, step: 'accepted' };
  return order;
}

/** From the dashboard: opens the stage's list and taps the work order. */
export async function openBreakdown(stage: Stage, { columns }: WorkOrder): Promise<void> {
  await tap('button', stage === 'analysis' ? /^Breakdown .*, Analyse/ : /^Breakdown .*, Execution/);
  await tap('button', new RegExp(`^Work order ${columns.ComplaintNo}`));
}

/** From the dashboard to the first page of a stage, accepting a new one and scanning the work order's asset on the way. */
export async function startStage(stage: Stage, order: WorkOrder): Promise<void> {
  await openBreakdown(stage, order);
  if (order[stage]?.step === 'assigned') await press('Accept');
  await press('Scan & Start');
  await showCode(String(order.columns.AssetBarcode));
  await screen.findByRole('button', { name: 'Back to standby' });
  await untilIdle();
}

/** Presses a button that leaves a page, and closes any message about a save that failed in the background. */
export async function goOn(button = 'Next'): Promise<void> {
  await press(button);
  await afterBackgroundSaves();
}

/** Puts the open work order on standby, until the dashboard shows. The remarks are typed once: a failure must keep them. */
export const standBy = (remarks: string): Promise<void> =>
  retryUntil(
    async (attempt) => {
      await goOn('Back to standby');
      if (attempt === 0) fireEvent.changeText(await screen.findByLabelText('Standby Remarks'), remarks);
      await press('Ok');
    },
    () => isCurrentRoute('Registorcomplaintstatus'),
  );

/** Uploads a stage until the success alert shows, and leaves that open. `approver` is ticked if the approver sheet opens. */
export async function upload(approver?: string): Promise<void> {
  await retryUntil(
    () => press('Upload'),
    () => isUploaded() || screen.queryByText('Send approval to'),
  );
  if (approver === undefined) return;
  fireEvent.press(screen.getByRole('checkbox', { name: `Employee Name : ${approver}` }));
  await retryUntil(() => press('Send Approval'), isUploaded);
}
