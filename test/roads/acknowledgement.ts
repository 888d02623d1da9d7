import { act, fireEvent, screen } from '@testing-library/react-native';

import { DateSheet } from '@/shell/widgets/DateSheet';

import { retryUntil, untilIdle } from '../badConnection';
import { choose } from '../controls';
import { press } from '../phone';
import { sign } from './sign';

export const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000);

/** Picks any day without paging through the calendar. The browser test uses the calendar itself. */
export async function pickDay(field: 'From' | 'To', day: Date): Promise<void> {
  fireEvent.press(await screen.findByRole('button', { name: new RegExp(`^Select ${field} Date`) }));
  const calendar = screen.UNSAFE_getByType(DateSheet);
  await act(async () => {
    fireEvent(calendar, 'choose', day);
    fireEvent(calendar, 'close');
  });
}

/** From the search form to the counts of the last `days` days. */
export async function showCounts(days: number, contract = 'Northgate Business Park', location = 'Northgate'): Promise<void> {
  await pickDay('From', daysAgo(days));
  await pickDay('To', new Date());
  await choose('Contract *', contract);
  await choose('Location *', location);
  await press('Show');
  await untilIdle();
}

/** `cell` is a row and a column, such as "Breakdown, Not Signed". */
const countCell = (cell: string) => screen.getByRole('button', { name: new RegExp(`^${cell}: `) });

export const countOf = (cell: string): number => Number(String(countCell(cell).props.accessibilityLabel).split(': ')[1]);

export async function openList(cell: string): Promise<void> {
  await act(async () => void fireEvent.press(countCell(cell)));
  await untilIdle();
}

export const toggle = (name: string | RegExp) => act(async () => void fireEvent.press(screen.getByRole('checkbox', { name })));

export async function fillFeedback(stars = '4 stars', remarks = 'Good work, thank you!'): Promise<void> {
  fireEvent.press(await screen.findByRole('radio', { name: stars }));
  fireEvent.changeText(screen.getByLabelText('Occupant Remarks *'), remarks);
  await sign('Occupant Signature *');
}

/** Submits until it is accepted, and returns to the counts. */
export async function submitFeedback(): Promise<void> {
  await retryUntil(
    () => press('Submit'),
    () => screen.queryByText('FeedBack Submitted'),
  );
  await press('OK');
  await untilIdle();
}
