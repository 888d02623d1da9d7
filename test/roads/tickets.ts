import { screen } from '@testing-library/react-native';

import { retryUntil } from '../badConnection';
import { button, choose, showCode } from '../controls';
import { press } from '../phone';
import { pickPhoto } from './media';

/** From a screen with the footer bar to the ticket form of an asset. */
export async function scanForTicket(contract: string, code: string): Promise<void> {
  await press('Complaints');
  await choose('Select Contract', contract);
  await press('Scan');
  await showCode(code);
  await screen.findByRole('heading', { name: 'Primary Details' });
}

/** The choices that a ticket for an asset still needs. */
export async function classifyTicket(nature: string): Promise<void> {
  await choose('Select Complaint Type *', 'Breakdown');
  await choose('Select Service Type *', 'Corrective');
  await choose('Nature of Complaint *', nature);
}

/** Attaches a photo whose content is its file name. The test file must import `./media` first, for its mocks. */
export async function attachPhoto(ending: string): Promise<void> {
  const count = screen.queryAllByRole('button', { name: /^Remove Attachments/ }).length;
  await pickPhoto('Attachments', ending, ending, 'Select Photo');
  await screen.findByRole('button', { name: `Remove Attachments ${count + 1}` });
}

/** Submits until the result dialog or the approver sheet is shown. The photos are sent meanwhile. */
export const submitTicket = () =>
  retryUntil(
    () => press(button('Send again') ? 'Send again' : 'Submit'),
    () => !button('Send again') && (screen.queryByText('Complaint registered successfully.') ?? screen.queryByText('Send approval to')),
  );

/** Answers the result dialog with "Yes", up to the return home. */
export async function selfAssign(): Promise<void> {
  await press('ok');
  await retryUntil(
    () => press('Yes'),
    () => screen.queryByText('Complaint assigned to you successfully.'),
  );
  await press('ok');
}
