/*
 * Starts an activity with a delayed answer and leaves the screen meanwhile, to show that the save
 * is finished once and does not pull the user back.
 */
import { activities } from '@tenant/modules/activity';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

const tenant = useTenant();

test('starting an activity continues after its screen is left, without a second request or a redirect', async () => {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }, { name: 'Activity' }]);
  fireEvent.press(await screen.findByText('Tea Break'));
  tenant.faults.set('FP251S1/', { late: 1500 });
  await press('Start');
  // Changes would no longer be sent.
  expect(screen.getByLabelText('Remarks')).toBeDisabled();
  expect(screen.getByRole('switch', { name: 'Lunch Break' })).toBeDisabled();
  await press('Back');

  await press('My Activity');
  // The reopened screen must know of the start still in flight, or Start could be pressed a second
  // time.
  expect(await screen.findByLabelText('Start: please wait')).toBeVisible();
  await press('Back');
  await press('Work Orders');

  const organisation = tenant.organisation();
  await waitFor(() => expect(activities(organisation)).toHaveLength(1));
  expect(await screen.findByText('Break Started at', { exact: false, includeHiddenElements: true })).toBeTruthy();
  // Work Orders stays in front; the started break appears on home beneath it, hence
  // includeHiddenElements above.
  expect(screen.getByText('Work Orders - (OPEN)')).toBeVisible();
});
