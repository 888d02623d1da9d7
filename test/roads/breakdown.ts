import type { Slots } from '@tenant/module';
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { isFinishedElsewhere, isTakenElsewhere } from '@tenant/modules/breakdown/assignment';
import { reportBreakdowns, type Stage, type WorkOrder } from '@tenant/modules/breakdown/data';
import type { Organisation } from '@tenant/organisation';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CameraView } from 'expo-camera';

import { isCurrentRoute } from '@/shell/navigation';

import { dismissMessages, retryUntil, untilIdle } from '../badConnection';
import { press } from '../phone';

const uploaded = 'The Workorder has been Uploaded Successfully';

const pressMatching = async (name: RegExp) => {
  const button = await screen.findByRole('button', { name });
  await act(async () => void fireEvent.press(button));
};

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
  await pressMatching(stage === 'analysis' ? /^Breakdown .*, Analyse/ : /^Breakdown .*, Execution/);
  await pressMatching(new RegExp(`^Work order ${columns.ComplaintNo}`));
}

/** From the dashboard to the first page of a stage, accepting a new one and scanning the work order's asset on the way. */
export async function startStage(stage: Stage, order: WorkOrder): Promise<void> {
  await openBreakdown(stage, order);
  if (order[stage]?.step === 'assigned') await press('Accept');
  await press('Scan & Start');
  const camera = await waitFor(() => screen.UNSAFE_getByType(CameraView));
  await act(async () => void fireEvent(camera, 'barcodeScanned', { data: String(order.columns.AssetBarcode) }));
  await screen.findByRole('button', { name: 'Back to standby' });
  await untilIdle();
}

/** Presses a button that leaves a page, and closes any message about a save that failed in the background. */
export async function goOn(button = 'Next'): Promise<void> {
  await press(button);
  await untilIdle();
  await dismissMessages();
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
  const isUploaded = () => screen.queryByText(uploaded);
  await retryUntil(
    () => press('Upload'),
    () => isUploaded() ?? screen.queryByText('Send approval to'),
  );
  if (approver === undefined) return;
  fireEvent.press(screen.getByRole('checkbox', { name: `Employee Name : ${approver}` }));
  await retryUntil(() => press('Send Approval'), isUploaded);
}
