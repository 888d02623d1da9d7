import { openPhone, signIn, useTenant } from '@test/phone';
import { fireEvent, screen } from '@testing-library/react-native';

const tenant = useTenant();

test('a technician whose menu has no house keeping finds the breakdowns', async () => {
  await signIn(tenant, 'tomasz');
  await openPhone([{ name: 'home' }]);
  fireEvent.press(await screen.findByRole('button', { name: 'Work Orders' }));
  expect(await screen.findByRole('button', { name: 'Breakdown Maintanence, Analyse: 3' })).toBeVisible();
});
