import { plannedOrders, type MaintenancePlan, type PlannedOrder } from '@tenant/modules/scheduled/data';
import { assetOfOrder } from '@tenant/modules/scheduled/rows';
import { fireEvent, screen } from '@testing-library/react-native';

import { retryUntil } from '../badConnection';
import { afterBackgroundSaves, enter, isUploaded, tap } from '../controls';
import { press, type Tenant } from '../phone';
import { sign } from './sign';

const entries: Record<MaintenancePlan, { tile: string; count: RegExp; start: string }> = {
  preventive: { tile: 'Work Orders', count: /^Preventive Maintanence, Current/, start: 'Proceed' },
  houseKeeping: { tile: 'House Keeping Maintenance', count: /^House Keeping Maintance, Current/, start: 'Start' },
  serviceBased: { tile: 'ServiceBased Maintenance', count: /^Service Based Maintanence, Current/, start: 'Start' },
};

const isOnDashboard = () => screen.queryByRole('heading', { name: 'Work Orders - (OPEN)' });

/** Ravi's work orders of today, in the order of the list. */
export const todaysOrders = (tenant: Tenant, plan: MaintenancePlan): PlannedOrder[] =>
  plannedOrders(tenant.organisation()).filter(
    (order) => order.plan === plan && order.employeeId === 1015 && order.due.toDateString() === new Date().toDateString(),
  );

/** From home to the dashboard. */
export const openDashboard = (plan: MaintenancePlan): Promise<void> => press(entries[plan].tile);

/** From the dashboard to today's list. */
export const openTodaysList = (plan: MaintenancePlan): Promise<void> => tap('button', entries[plan].count);

/** From the list to the first page: the site status of a preventive work order, else the checklist. */
export async function startFromList(order: PlannedOrder): Promise<void> {
  if (order.step === 'standby') await tap('tab', /^stand by/);
  await tap('button', new RegExp(`^Work order \\w+/\\d+/${order.id},`));
  await press(entries[order.plan as MaintenancePlan].start);
}

export async function chooseSiteStatus(name = 'Escort required'): Promise<void> {
  await press('Select Site Status *');
  await tap('option', name);
}

export const declare = (name: RegExp): Promise<void> => tap('switch', name);

export async function enterAssetCode(order: PlannedOrder): Promise<void> {
  await press('Enter QR / Barcode');
  enter('Enter QR / Barcode number', String(assetOfOrder(order).AssetBarcode));
  await press('Next');
}

/** From the site status of a preventive work order to its checklist. */
export async function passSiteStatus(order: PlannedOrder): Promise<void> {
  await chooseSiteStatus();
  await press('Next');
  await declare(/protective equipment/);
  await declare(/isolated/);
  await press('Scan & Start');
  await afterBackgroundSaves();
  await enterAssetCode(order);
}

export async function untilChecklist(): Promise<void> {
  // An alert about a refused save would cover the page.
  await afterBackgroundSaves();
  await screen.findAllByRole('radio', { name: /^Done: / });
  await afterBackgroundSaves();
}

/** From the list to the checklist. */
export async function startScheduled(order: PlannedOrder): Promise<void> {
  await startFromList(order);
  if (order.plan === 'preventive') await passSiteStatus(order);
  await untilChecklist();
}

export async function setAllDone(): Promise<void> {
  await press('Set status');
  await tap('option', 'Set All Done');
}

export const answerLine = (verdict: 'Done' | 'Not Done', name: string): Promise<void> => tap('radio', `${verdict}: ${name}`);

export async function goToDetails(): Promise<void> {
  await press('Next');
  await screen.findByLabelText('Technician Remarks *');
  await afterBackgroundSaves();
}

export async function signOff(remarks: string): Promise<void> {
  enter('Technician Remarks *', remarks);
  await sign();
}

/** From the details page to the occupant page or the summary. */
export async function leaveDetails(): Promise<void> {
  await press('Next');
  await afterBackgroundSaves();
  await screen.findByRole('button', { name: /^(Complete|Upload)$/ });
}

export const rate = (stars: number): Promise<void> => tap('radio', `${stars} stars`);

export async function completeOccupantPage(): Promise<void> {
  await press('Complete');
  await afterBackgroundSaves();
  await screen.findByRole('button', { name: 'Upload' });
}

/** From the checklist to the dashboard. */
export const standBy = (remarks: string, hasLeft: () => unknown = isOnDashboard): Promise<void> =>
  retryUntil(async () => {
    if (!screen.queryByRole('button', { name: 'Ok' })) await press('Back to standby');
    await screen.findByRole('button', { name: 'Ok' });
    fireEvent.changeText(screen.getByDisplayValue(new RegExp(`^(${remarks})?$`)), remarks);
    await press('Ok');
  }, hasLeft);

/** Presses Upload until the success alert shows. The alert stays open. */
export const uploadUntilAlert = (): Promise<void> => retryUntil(() => press('Upload'), isUploaded);

export async function confirmUpload(): Promise<void> {
  await press('OK');
  await screen.findByRole('heading', { name: 'Work Orders - (OPEN)' });
}

/** The shortest road of a work order, from the dashboard back to the dashboard. */
export async function carryOutScheduled(order: PlannedOrder, remarks = 'All checks done'): Promise<void> {
  await openTodaysList(order.plan as MaintenancePlan);
  await startScheduled(order);
  await setAllDone();
  await goToDetails();
  await signOff(remarks);
  await leaveDetails();
  if (order.asksOccupant) await completeOccupantPage();
  await uploadUntilAlert();
  await confirmUpload();
}
