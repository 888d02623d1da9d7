import { fireEvent, screen } from '@testing-library/react-native';

import { retryUntil, untilIdle } from '../badConnection';
import { choose } from '../controls';
import { press } from '../phone';
import { pickPhoto } from './media';

/** From the incident list through the form to the technician page. */
export async function describeIncident(description: string): Promise<void> {
  await press('Next');
  fireEvent.changeText(await screen.findByLabelText('Incident *'), description);
  fireEvent.changeText(screen.getByLabelText('Action taken *'), 'Closed the valve, dried the floor.');
  await choose('Select Incident Type *', 'Water Leak');
  await choose('Select Contract *', 'Northgate Business Park');
  await choose('Select Location *', 'Northgate');
  await choose('Select Building *', 'Tower B, Central Plant');
  await choose('Select Floor *', 'Basement 2');
  await choose('Select Spot *', 'B2-PR-08 Pump room');
  await choose('Select Division *', 'Plumbing');
  await press('Next');
}

/** The test file must import `./media` first, for its mocks. */
export async function addIncidentPhoto(fileName: string): Promise<void> {
  const count = screen.queryAllByRole('button', { name: /^Remove Incident Images/ }).length;
  await pickPhoto('Take Picture', fileName, fileName, 'Select Photo');
  await screen.findByRole('button', { name: `Remove Incident Images ${count + 1}` });
}

/** Registers until everything is saved, and returns to the list. */
export async function registerIncident(): Promise<void> {
  await retryUntil(
    () => press('Register'),
    () => screen.queryByText('This Incident registered successfully'),
  );
  await press('ok');
  await untilIdle();
}
