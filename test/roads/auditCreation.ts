import { act, fireEvent, screen } from '@testing-library/react-native';

import { isCurrentRoute } from '@/shell/navigation';

import { retryUntil, untilIdle } from '../badConnection';
import { tap as tapControl } from '../controls';
import { press } from '../phone';

/** Taps a control as soon as it is there, and waits for the requests that it starts. */
export async function tap(role: 'button' | 'option' | 'radio' | 'tab' | 'checkbox', name: string | RegExp): Promise<void> {
  await tapControl(role, name);
  await untilIdle();
}

export async function search(text: string): Promise<void> {
  fireEvent.changeText(screen.getByRole('searchbox'), text);
  await untilIdle();
}

/** From home to the auditing home. */
export async function openAuditing(): Promise<void> {
  await tap('button', 'Facility Auditing Maintenance');
  await screen.findByRole('heading', { name: 'Facility Auditing Schedules' });
}

/** A free combination in the building with the code "NBP-A". Its four default check points have two mandatory ones. */
export const sampleAudit = {
  Priority: 'High',
  Name: 'Year-end escape route audit',
  Contract: 'Northgate Business Park',
  Division: 'Fire and Safety',
  'Audit Category': 'Fire Safety',
  'Audit Sub Category': 'Escape Routes',
  Location: 'Northgate',
  Building: 'Tower A',
  Floor: 'Level 3',
};

/** Fills in fields of the first creation page by their labels, in the given order. */
export async function enterAuditDetails(details: Partial<Record<keyof typeof sampleAudit | 'Spot', string>> = sampleAudit): Promise<void> {
  for (const [label, value] of Object.entries(details)) {
    await tap('button', new RegExp(`^ ?${label}( \\*|:|$)`));
    if (label === 'Name') {
      fireEvent.changeText(screen.getByLabelText('Enter the Name'), value);
      await press('Use this name');
    } else {
      await search(value);
      await tap('option', value);
    }
  }
}

/** From the auditing home to the check points of a new audit. */
export async function beginAudit(details?: Parameters<typeof enterAuditDetails>[0]): Promise<void> {
  await press('Create New Audit');
  await enterAuditDetails(details);
  await tap('button', 'Next');
  await screen.findByRole('heading', { name: 'Check Points' });
}

export async function addCheckPoint(name: string): Promise<void> {
  await tap('button', 'Add check points');
  await search(name.slice(0, 9));
  await tap('checkbox', name);
  await press('Add');
}

export const isAuditCreated = () => screen.queryByText('Success!!') !== null;

/** Presses "Create Audit", twice each time, until the success dialog shows. */
export const submitAudit = () =>
  retryUntil(async () => {
    const button = await screen.findByRole('button', { name: 'Create Audit' });
    act(() => [button, button].forEach((one) => void fireEvent.press(one)));
    await untilIdle();
    for (const choice of ['Send again', 'Use this one']) if (screen.queryByText(choice)) await press(choice);
  }, isAuditCreated);

/** Answers the success dialog, up to the return home. */
export async function finishCreation({ assignToMe }: { assignToMe: boolean }): Promise<void> {
  await retryUntil(
    () => press(assignToMe ? 'Yes' : 'No!'),
    () => isCurrentRoute('home'),
  );
}

/** Opens the action sheet of an audit in the list on view. */
export async function openAuditSheet(number: number | string): Promise<void> {
  await search(String(number));
  await tap('button', new RegExp(`^Work order ${number},`));
}

export async function filterSchedules(option: string): Promise<void> {
  await press('Filter');
  await tap('radio', option);
}

/** From the auditing home: finds an unassigned audit and takes it on, up to the return home. */
export async function takeAudit(number: number | string): Promise<void> {
  await tap('button', /^All Schedule:/);
  await filterSchedules('Not Assigned');
  await openAuditSheet(number);
  await retryUntil(
    () => press('Assign to me'),
    () => isCurrentRoute('home'),
  );
}

/** From the auditing home to the action sheet of one of the user's audits of today. */
export async function openOwnAudit(number: number | string): Promise<void> {
  await tap('button', /^Assigned to me:/);
  await openAuditSheet(number);
}
