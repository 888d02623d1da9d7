/*
 * Runs `DateField` in a real `Screen` with a small form holding its value, once with a time and
 * once without. The button's accessible name serves as the check on the formatted date.
 */
import { openPhone, press } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { DateField } from './DateField';
import { Screen } from './Screen';

test.each([
  { time: true, shown: 'From: 15-12-2026 10:30' },
  { time: false, shown: 'From: 15-12-2026' },
])('picking a day keeps the time of day, and the date can be cleared', async ({ time, shown }) => {
  function Form() {
    const [date, setDate] = useState<Date | undefined>(new Date(2026, 11, 26, 10, 30));
    return (
      <Screen title="Form">
        <DateField label="From" time={time} value={date} onChange={setDate} onClear={() => setDate(undefined)} />
      </Screen>
    );
  }
  await openPhone([{ name: 'map' }], [{ name: 'map', getComponent: () => Form }]);
  // Cancel must leave the date alone: the second round finds the field by its old date again. Only
  // Ok takes the 15th.
  for (const end of ['Cancel', 'Ok']) {
    await press(time ? 'From: 26-12-2026 10:30' : 'From: 26-12-2026');
    // Months count from zero in this id, so 11 is December.
    await act(async () => void fireEvent.press(screen.getByTestId('react-native-paper-dates-day-2026-11-15')));
    await press(end);
  }
  // With a time, the first Ok only moves on to the clock.
  if (time) await press('Ok');
  expect(screen.getByRole('button', { name: shown })).toBeVisible();
  await press('Clear From');
  expect(screen.getByRole('button', { name: 'From' })).toBeVisible();
});
