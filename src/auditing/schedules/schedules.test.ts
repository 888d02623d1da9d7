/*
 * Runs the auditing home and the two schedule screens against a test tenant that records its
 * requests and can be told to fail or to hold back an answer. The helpers at the top sign in, open
 * a screen and read back what it lists. The tests then compare those rows with the tabs, the
 * buttons and the recorded requests. Several of them depend on timing: an answer is held, the user
 * goes on, and the answer is released afterwards.
 */
import { refusal, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { filterSchedules, openAuditing, search, tap } from '@test/roads/auditCreation';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { isOccupantRequired } from '../occupantRule';

const tenant = useTenant();

async function open(name: 'home' | 'FAHome' | 'FASchedule' | 'FAAssignedToMe', login = 'ravi') {
  await signIn(tenant, login);
  await openPhone([{ name }]);
  await untilIdle();
}

/**
 * Calls the refresh handler directly instead of imitating the gesture. The lookup throws unless
 * exactly one RefreshControl is on screen. The void keeps act from waiting for the refresh itself,
 * which untilIdle does.
 */
async function pullDown() {
  await act(async () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await untilIdle();
}

const expectTabs = (...names: string[]) => names.forEach((name) => expect(screen.getByRole('tab', { name })).toBeVisible());
/**
 * The prefix "W.O.No : " is nine characters long, so "W.O.No : 260402" becomes 260402. This needs
 * the label to be a single string child: were the number a child of its own, the slice would leave
 * an empty text and the result would be 0.
 */
const listedNumbers = () => screen.queryAllByText(/^W\.O\.No : /).map(({ children }) => Number(String(children[0]).slice(9)));
/**
 * Uses a query that returns an empty array instead of throwing, so that a test can expect 0 for
 * rows that are listed but cannot be opened.
 */
const tappableCount = () => screen.queryAllByRole('button', { name: /^Work order / }).length;

describe('auditing home', () => {
  const requestCounts = () => ['RMCOUNTDEATILS', 'FAOccupantDetailsCheck'].map((kind) => tenant.asked(kind).length);

  test.each([
    ['ravi', false],
    ['tomasz', true],
  ])('loads the occupant rule of %s once, and the counts again only on a pull', async (login, isRequired) => {
    await open('FAHome', login);
    for (const name of ['Total: 15', 'Open: 12', 'Closed: 3']) expect(screen.getByLabelText(name)).toBeVisible();
    expect(isOccupantRequired()).toBe(isRequired);
    await tap('button', 'All Schedule: 31');
    await tap('button', 'Back');
    // Visiting a list and coming back must leave both requests at one. The pull below raises the
    // first to two and leaves the occupant rule at one.
    expect(requestCounts()).toEqual([1, 1]);
    await pullDown();
    expect(requestCounts()).toEqual([2, 1]);
  });

  test('failed counts show no figure', async () => {
    tenant.faults.set('*', 'silent');
    await open('FAHome');
    // The dash matters: a 0 here would tell the user that no work is waiting, although the counts
    // were never received.
    expect(screen.getByRole('button', { name: 'Assigned to me: –' })).toBeVisible();
  });
});

describe('all schedules', () => {
  test('each filter has its own current and upcoming audits', async () => {
    await open('FASchedule');
    expectTabs('Current (20)', 'Upcoming (11)');
    // The three filters split the whole list between them: 4 + 8 + 8 gives the 20 current audits,
    // and 3 + 4 + 4 the 11 upcoming ones expected above.
    for (const [filter, current, upcoming, assigned] of [
      ['Not Assigned', 4, 3, 'NOT ASSIGNED'],
      ['Assigned to Me', 8, 4, 'ME'],
      ['Assign to an auditor', 8, 4, 'TOMASZ WOJCIECHOWSKI-BRZECHWA'],
    ] as const) {
      await filterSchedules(filter);
      expectTabs(`Current (${current})`, `Upcoming (${upcoming})`);
      // One matching assignee for each listed number shows that no row of another filter is left
      // in the list.
      expect(screen.getAllByText(assigned)).toHaveLength(listedNumbers().length);
    }

    // Choosing the filter that is already active must not send another request.
    const sent = tenant.requests.length;
    await filterSchedules('Assign to an auditor');
    expect(tenant.requests).toHaveLength(sent);
    await tap('tab', 'Upcoming (4)');
    expect([listedNumbers()[0], tappableCount()]).toEqual([260427, 0]);
  });

  test('the answer to an older search does not replace a newer one', async () => {
    await open('FASchedule');
    const kind = 'ALLSCHDULERMWORKORDERDETAILS';
    const release = tenant.hold(kind);
    fireEvent.changeText(screen.getByRole('searchbox'), '2604');
    // The first request came from opening the screen, the second is the search for 2604. Waiting
    // for it makes sure that the older search is really under way before the newer text is typed.
    await waitFor(() => expect(tenant.asked(kind)).toHaveLength(2));
    tenant.faults.clear();
    fireEvent.changeText(screen.getByRole('searchbox'), '260402');
    await screen.findByRole('tab', { name: 'Current (1)' });
    // The older answer is let go after the newer one is on screen. If it were accepted, its rows
    // would take the place of 260402.
    release();
    await untilIdle();
    expect(listedNumbers()).toEqual([260402]);
  });

  test('a late assignment reloads the list with the search typed meanwhile', async () => {
    await open('home');
    await openAuditing();
    await tap('button', /^All Schedule:/);
    await filterSchedules('Not Assigned');
    await untilIdle();
    const [taken, other] = listedNumbers();
    await tap('button', new RegExp(`^Work order ${taken}`));
    // The assignment stays unanswered while the dialog is closed and another number is typed. The
    // reload that follows the answer must use that text; with the empty search from before the
    // press, the list would show more than the one row.
    const answer = tenant.hold('AUTOSTAFFASSIGNMENTFA');
    await press('Assign to me');
    await press('Close');
    fireEvent.changeText(screen.getByRole('searchbox'), String(other));
    await screen.findByRole('tab', { name: 'Current (1)' });
    answer();
    await untilIdle();
    expect(listedNumbers()).toEqual([other]);
  });
});

describe('assigned to me', () => {
  test('the chips filter by stage on two tabs, and closed and upcoming audits cannot be tapped', async () => {
    await open('FAAssignedToMe');
    // The chips divide the Current tab: one closed, one on stand by and four open audits make the
    // 6 that its title shows below. A row without a chip name leaves the chips untouched.
    for (const [tab, chip, numbers, tappable] of [
      [/^Current/, 'Closed', [260404], 0],
      [/^Current/, 'Stand By', [260403], 1],
      [/^Current/, 'Open', [260401, 260402, 260405, 260406], 4],
      [/^Pending/, undefined, [260407, 260409], 2],
      [/^Upcoming/, undefined, [260412, 260413, 260414, 260415], 0],
    ] as const) {
      await tap('tab', tab);
      if (chip) await tap('tab', chip);
      expect([listedNumbers(), tappableCount()]).toEqual([numbers, tappable]);
    }
    // The search applies to the tab in view, here Upcoming, so the other two keep their counts of
    // 6 and 5.
    await search('260413');
    expectTabs('Current (6)', 'Pending (5)', 'Upcoming (1)');
  });

  test('a failed list shows its message and no count until it is loaded again; a failed search keeps the rows', async () => {
    tenant.faults.set('*', { refuse: refusal });
    await open('FAAssignedToMe');
    expect(screen.getByText(refusal)).toBeVisible();
    expectTabs('Current', 'Pending', 'Upcoming');
    tenant.faults.clear();
    await press('Try again');
    await untilIdle();
    expectTabs('Current (6)', 'Pending (5)', 'Upcoming (4)');

    // This time rows are already loaded, so the refusal has to appear next to them rather than
    // instead of them.
    tenant.faults.set('*', { refuse: refusal });
    await search('Tower');
    expect(screen.getByText(refusal)).toBeVisible();
    expect(listedNumbers()[0]).toBe(260401);
  });
});
