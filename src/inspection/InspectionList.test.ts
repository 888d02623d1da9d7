/*
 * Follows the counts from the overview cards to the list's tabs, once with working requests and
 * once with failing ones. Sign-in is the only shared preparation, because each test opens the
 * phone itself and the second has to set its fault before that.
 */
import { untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { openInspectionList } from '@test/roads/inspection';
import { fireEvent, screen } from '@testing-library/react-native';

const tenant = useTenant();
beforeEach(() => signIn(tenant));

test('the counts agree with the tabs, and only open inspections can be tapped', async () => {
  await openPhone([{ name: 'InspectionMainPage' }]);
  await screen.findByRole('button', { name: 'Log Sheet, closed of all: 3 / 9' });
  await screen.findByRole('button', { name: 'Operation Status, closed of all: 2 / 8' });
  await openInspectionList('Log Sheet');
  await screen.findByRole('tab', { name: 'All (9)' });

  fireEvent.press(screen.getByRole('tab', { name: 'Close (3)' }));
  await screen.findByText('W.O NO: LS/26/3106');
  expect(screen.queryByRole('button', { name: /^Work order/ })).toBeNull();
  fireEvent.press(screen.getByRole('tab', { name: 'Open (6)' }));
  await screen.findByRole('button', { name: /^Work order LS\/26\/3101, OPEN/ });
  // Switching tabs filters rows already loaded, so the list request is still at one.
  expect(tenant.asked('INSPECTIONLOGSHEETLISOFWORKORDERDEATILS')).toHaveLength(1);
});

test('a failed load shows no counts and can be retried', async () => {
  tenant.faults.set('*', { refuse: 'Down for maintenance' });
  await openPhone([{ name: 'InspectionMainPage' }]);
  await untilIdle();
  // Dashes stand for unknown. Zeros would tell the technician that there is no work.
  expect(screen.getAllByText('– / –')).toHaveLength(2);
  await openInspectionList('Operation Status');
  await screen.findByText('Down for maintenance');
  // The tab name without a number follows the same rule.
  expect(screen.getByRole('tab', { name: 'All' })).toBeOnTheScreen();

  tenant.faults.clear();
  await press('Try again');
  await screen.findByRole('tab', { name: 'All (8)' });
});
