/*
 * Checks the work-order dashboard for a user with a smaller menu, and its behaviour when a refresh
 * fails after counts have been shown.
 */
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { cdispatch } from '@/shell/store';

const tenant = useTenant();

test('a technician whose menu has no house keeping finds the breakdowns', async () => {
  await signIn(tenant, 'tomasz');
  await openPhone([{ name: 'home' }]);
  fireEvent.press(await screen.findByRole('button', { name: 'Work Orders' }));
  expect(await screen.findByRole('button', { name: 'Breakdown Maintanence, Analyse: 3' })).toBeVisible();
});

test.each(['silent', { errorPage: 500 }] as const)('a refresh that fails (%j) is reported', async (fault) => {
  await signIn(tenant);
  await openPhone([{ name: 'Registorcomplaintstatus' }]);
  act(() => cdispatch({ type: 'WorkOrderModules', payload: 1 }));
  const preventive = { name: /^Preventive .*, Current: \d/ };
  // Waits for the first counts before the fault is set, so that the refresh fails and not the
  // first load.
  await screen.findByRole('button', preventive);
  tenant.faults.set('PPMCREATIONTECHCOUNT', fault);
  // Calls the refresh handler directly instead of imitating the pull gesture.
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(await screen.findByText(fault === 'silent' ? /No response/ : /error 500/)).toBeVisible();
  // The counts from before the failure must still be on screen.
  screen.getByRole('button', preventive);
});
