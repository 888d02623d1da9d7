/*
 * Checks the day lists of the three scheduled modules: the badge rule alone, then the lists on a
 * simulated phone with a simulated tenant. The phone tests change the step of a planned order in
 * the tenant's data and then read the tabs, headings and messages that result. When that change
 * happens matters: before sign-in it is part of the first load, afterwards only a refresh can
 * bring it in.
 */
import { plannedOrders, type MaintenancePlan } from '@tenant/modules/scheduled/data';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { openPhone, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

import { badgeByStage } from './dayLists';

const tenant = useTenant();

// Stage ids appear as numbers and as text because both must compare equal. Null stands for a row
// without a stage, which falls through to 'Closed'.
test.each([
  [3, 'Open'],
  ['5', 'Open'],
  ['6', 'Stand By'],
  [7, 'Closed'],
  [null, 'Closed'],
])('stage %p has the badge %s', (PPMStageID, badge) => {
  expect(badgeByStage({ PPMStageID })).toBe(badge);
});

// In each row All is the sum of the other three, such as 21 + 2 + 3 = 26. The last value says
// whether the module allows only one work order in progress.
test.each([
  ['preventive', 'PPMListitem', 'Ppmworkorder', ['All (26)', 'Open (21)', 'Close (2)', 'stand by (3)'], true],
  ['houseKeeping', 'HouseKeepingListitem', 'HouseKeepingworkorder', ['All (13)', 'Open (11)', 'Close (1)', 'stand by (1)'], true],
  ['serviceBased', 'ServiceBasedListitem', 'ServiceBasedworkorder', ['All (12)', 'Open (10)', 'Close (1)', 'stand by (1)'], false],
] as const)(
  '%s: counts, days, and the guard against a second work order in progress',
  async (plan: MaintenancePlan, route, statusid, chips, isGuarded) => {
    const [first, second] = plannedOrders(tenant.organisation()).filter((order) => order.plan === plan);
    // One order has to be in progress before the lists load, or the guard would have nothing to
    // object to.
    first!.step = 'working';
    await signIn(tenant);
    await openPhone([{ name: 'Registorcomplaintstatus' }]);
    // The day is set before the route opens, so the page starts on Pending and the tab presses
    // below are real changes.
    await act(async () => {
      cdispatch({ type: 'PPMTodayWO', payload: 'Pending' });
      openRoute(route, { statusid });
    });
    expect(await screen.findByRole('heading', { name: 'Pending Workorders' })).toBeVisible();

    fireEvent.press(screen.getByRole('tab', { name: 'Upcoming' }));
    expect(await screen.findByRole('heading', { name: 'Upcoming Workorders' })).toBeVisible();
    // Upcoming work orders open nothing, so none of them may be offered as a button.
    expect(screen.queryByRole('button', { name: /^Work order/ })).toBeNull();

    fireEvent.press(screen.getByRole('tab', { name: 'Today' }));
    for (const name of chips) expect(await screen.findByRole('tab', { name })).toBeVisible();

    fireEvent.press(screen.getByRole('button', { name: new RegExp(`^Work order \\S+/${second!.id}`) }));
    await untilIdle();
    // A guarded module gives exactly one message, which names the order in progress and not the
    // one that was tapped. An unguarded module gives none and shows the tapped order's details
    // instead.
    expect(await dismissMessages()).toEqual(isGuarded ? [expect.stringMatching(`^WorkInProcess .*/${first!.id} `)] : []);
    expect(screen.queryAllByText(/^W.O No : /).length > 0).toBe(!isGuarded);
  },
);

test("pulling one of today's lists down updates the counts of all four", async () => {
  await signIn(tenant);
  await openPhone([{ name: 'Registorcomplaintstatus' }]);
  await act(async () => {
    cdispatch({ type: 'PPMTodayWO', payload: 'Today' });
    openRoute('HouseKeepingListitem', { statusid: 'HouseKeepingworkorder' });
  });
  await screen.findByRole('tab', { name: 'All (13)' });

  // Closed only after the first load, so the screen still shows the old counts. The refresh must
  // move one order across: Open from 11 to 10, Close from 1 to 2.
  plannedOrders(tenant.organisation()).find(({ plan }) => plan === 'houseKeeping')!.step = 'closed';
  // Several lists can be mounted at once, and at(-1) takes the last refresh control in the tree.
  // Only that one is pulled, yet both counts have to change.
  await act(async () => screen.UNSAFE_getAllByType(RefreshControl).at(-1)!.props.onRefresh());
  for (const name of ['Open (10)', 'Close (2)']) expect(await screen.findByRole('tab', { name })).toBeVisible();
});
