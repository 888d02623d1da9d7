import type { Stage } from '@tenant/modules/breakdown/data';
import { fireEvent, screen } from '@testing-library/react-native';

import { tap } from '../controls';
import { press } from '../phone';
import { sign } from './sign';

/** Opens the sheet of the pick list whose label starts with `label`. */
export async function openPickList(label: string): Promise<void> {
  await tap('button', new RegExp(`^${label}`));
}

export async function pick(label: string, name: string): Promise<void> {
  await openPickList(label);
  fireEvent.press(await screen.findByRole('option', { name }));
}

/** Searches for a text that no row has, and takes it as the value. */
export async function typeValue(label: string, text: string): Promise<void> {
  await openPickList(label);
  fireEvent.changeText(screen.getByRole('searchbox'), text);
  await press('Use the typed text');
}

/** Fills the four lists of the analysis screen. */
export async function fillFindings(): Promise<void> {
  await pick('Observation', 'Water leaking from the seal');
  await typeValue('Root Cause', 'Dry run, twice!');
  await pick('Condition On Arrival', 'Stopped');
  await pick('Components Affected', 'Mechanical seal');
}

/** Fills the three closing lists, on the analysis closing page or the execution screen. */
export async function fillClosingLists(): Promise<void> {
  await pick('Action Code', 'Replaced');
  await typeValue('Carried Out', 'New seal, 45 mm');
  await pick('Condition On Leaving', 'Working normally');
}

export async function fillRemarksAndSign(remarks: string): Promise<void> {
  fireEvent.changeText(await screen.findByLabelText('Technician Remarks *'), remarks);
  await sign();
}

/** The shortest way from the first page of a stage to its upload page. */
export async function fillStage(stage: Stage): Promise<void> {
  if (stage === 'analysis') {
    await fillFindings();
    await press('Next');
  }
  await fillClosingLists();
  await fillRemarksAndSign('Done');
  await press('Next');
}
