import { fireEvent, screen } from '@testing-library/react-native';

import { retryUntil, untilIdle } from '../badConnection';
import { afterBackgroundSaves, isUploaded } from '../controls';
import { press } from '../phone';
import { pickPhoto } from './media';
import { sign } from './sign';

export type InspectionName = 'Log Sheet' | 'Operation Status';

const type = async (label: string, text: string) => fireEvent.changeText(await screen.findByLabelText(label), text);

/** From the inspection home page to the list of one kind. */
export const openInspectionList = async (name: InspectionName) =>
  fireEvent.press(await screen.findByRole('button', { name: new RegExp(`^${name},`) }));

/** From the list through the scanner to the arrival page. */
export async function scanInspection(number: string, barcode: string): Promise<void> {
  fireEvent.press(await screen.findByRole('button', { name: new RegExp(`^Work order ${number},`) }));
  await press('Enter QR / Barcode');
  await type('Enter QR / Barcode number', barcode);
  await press('Next');
  await screen.findByRole('heading', { name: new RegExp(` - ${number}$`) });
}

/** The same, until the page has loaded. */
export async function openInspection(number: string, barcode: string): Promise<void> {
  await scanInspection(number, barcode);
  await untilIdle();
}

/** From the arrival page to the readings page. */
export async function takeArrivalPhotos(arrival = 'arrival', before = 'before'): Promise<void> {
  await pickPhoto('Arrived At Site Picture', 'arrival.jpeg', arrival);
  await afterBackgroundSaves();
  await pickPhoto('Take Before Picture', 'before.jpeg', before);
  await afterBackgroundSaves();
  await press('Next');
}

export async function markAssetOk(): Promise<void> {
  fireEvent.press(await screen.findByRole('switch'));
  await press('Yes');
}

/** Types readings into the first parameters of a log sheet, stepping from one to the next. */
export async function typeMeterReadings(readings: readonly { value: string; remark?: string }[]): Promise<void> {
  const [first] = await screen.findAllByRole('button', { name: /^Edit / });
  fireEvent.press(first!);
  for (const { value, remark = '' } of readings) {
    await type('Current Reading', value);
    await type('Remarks', remark);
    await press('Next');
  }
  await press('Close');
}

export async function typeOperationValues(values: Partial<Record<'Start Value' | 'End Value' | 'Remarks' | 'Action Taken', string>>) {
  for (const [label, text] of Object.entries(values)) await type(label, text);
}

/** From the readings page to the completion page. */
export async function leaveReadings(): Promise<void> {
  await press('Next');
  await afterBackgroundSaves();
  await screen.findByLabelText('Technician Remarks *');
}

/** From the completion page to the upload page. */
export async function completeInspection(remark: string, { afterPhoto = true } = {}): Promise<void> {
  if (afterPhoto) await pickPhoto('Take After Picture', 'after.jpeg');
  await afterBackgroundSaves();
  await type('Technician Remarks *', remark);
  await sign();
  await press('Next');
  await afterBackgroundSaves();
  await screen.findByRole('button', { name: 'Upload' });
}

/** Uploads until the success alert shows. With `approvers` it expects the approver sheet first, and ticks them. */
export async function uploadInspection(approvers: readonly string[] = []): Promise<void> {
  if (approvers.length === 0) return retryUntil(() => press('Upload'), isUploaded);
  await retryUntil(
    () => press('Upload'),
    () => screen.queryByText('Send approval to'),
  );
  for (const name of approvers) fireEvent.press(screen.getByRole('checkbox', { name: `Employee Name : ${name}` }));
  await retryUntil(() => press('Send Approval'), isUploaded);
}
