import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { CameraView } from 'expo-camera';

import { dismissMessages, untilIdle } from './badConnection';
import { press } from './phone';

export const button = (name: string | RegExp) => screen.queryByRole('button', { name });

export const isUploaded = () => screen.queryByText('The Workorder has been Uploaded Successfully') !== null;

/** Taps a control as soon as it is there. */
export async function tap(role: string, name: string | RegExp): Promise<void> {
  const control = await screen.findByRole(role, { name });
  await act(async () => void fireEvent.press(control));
}

export const enter = (label: string, text: string): void => void fireEvent.changeText(screen.getByLabelText(label), text);

/** The arrow in the header, not the footer's button of the same name. */
export const pressHeaderBack = () => act(async () => void fireEvent.press(screen.getAllByRole('button', { name: 'Back' })[0]!));

/** Opens a lookup field by its accessible name and picks a row. */
export async function choose(field: string, option: string): Promise<void> {
  await press(field);
  await tap('option', option);
  await untilIdle();
}

export async function showCode(code: string): Promise<void> {
  const camera = await waitFor(() => screen.UNSAFE_getByType(CameraView));
  await act(async () => void fireEvent(camera, 'barcodeScanned', { data: code }));
}

/** Lets the saves that run beside a page change end, and reads their messages. The app repeats them before the upload. */
export async function afterBackgroundSaves(): Promise<void> {
  await untilIdle();
  await dismissMessages();
}
