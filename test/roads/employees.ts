import { retryUntil, untilIdle } from '@test/badConnection';
import { press } from '@test/phone';
import { fireEvent, screen } from '@testing-library/react-native';

/** Opens the picker from the assisted-employees card and adds colleagues by their full names. It searches for a common first name. */
export function addEmployees(...names: string[]): Promise<void> {
  const shown = () => screen.queryAllByRole('button', { name: /^Remove [A-Z ]+$/ }).length;
  const before = shown();
  return retryUntil(
    async () => {
      fireEvent.press(await screen.findByRole('button', { name: /^Assisted Employee/ }));
      const [firstName = ''] = names[0]?.split(' ') ?? [];
      if (names.every((name) => name.startsWith(firstName))) {
        fireEvent.changeText(await screen.findByRole('searchbox', { name: 'Search by Employee Name' }), firstName);
        await untilIdle();
      }
      for (const name of names) fireEvent.press(await screen.findByRole('checkbox', { name }));
      await press('Add');
    },
    () => shown() === before + names.length,
  );
}
