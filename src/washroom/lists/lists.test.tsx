import AsyncStorage from '@react-native-async-storage/async-storage';
import { numberOf } from '@tenant/modules/washroom/schedule';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import * as road from '@test/roads/washroom';
import { act, screen } from '@testing-library/react-native';

import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

import { allJobs, assignedJobs } from '../requests';

const tenant = useTenant();

beforeEach(async () => {
  await AsyncStorage.clear();
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
});

const open = async (list: Parameters<typeof road.openJobList>[0]) => {
  await road.openJanitorHome();
  await road.openJobList(list);
  return road.janitorsJobs(tenant);
};
const spots = () =>
  screen.queryAllByRole('button', { name: /on the map$/ }).map(({ props }) => /^Show (\w+)/.exec(props.accessibilityLabel as string)?.[1]);
const back = () => act(async () => void pressBackKey());

test('tabs, the switch and the sort narrow and order the schedule', async () => {
  const { upcoming } = await open("Today's Schedule");
  await tap('tab', 'Upcoming (4) ');
  expect(spots()).toEqual(['Basement', 'Canteen', 'Outpatients', 'Visitors']);
  screen.getByText('Staff not Assigned');
  // Only the janitor's own jobs take a tap.
  expect(screen.getAllByRole('button', { name: /, Upcoming$/ })).toHaveLength(2);

  await tap('switch', 'Assigned to Me');
  screen.getByRole('tab', { name: 'Upcoming (2) ', selected: true });
  await press('Sort');
  await tap('radio', 'Building');
  expect(spots()).toEqual(['Visitors', 'Canteen']);

  await road.tapJob(upcoming);
  screen.getByText(/your assigned job after 0?0 Hours 4[345] minutes$/);
  await back();
  expect([isCurrentRoute('HKSchedule'), tenant.asked('SSWORKINPROCESS')]).toEqual([true, []]);
});

test('a job in progress blocks another one, even when only the reload behind the dialog knows of it', async () => {
  const { first, second } = await open("Today's Schedule");
  expect(await AsyncStorage.getItem('HK_WIP_WO')).toBe('"No work order"');
  first.step = 'working';
  const release = tenant.hold(allJobs);
  await road.tapJob(second);
  await press('Start');
  release();
  await screen.findByText(new RegExp(`^The Workorder ${numberOf(first)} is still InProgress`));
  expect(JSON.parse((await AsyncStorage.getItem('HK_WIP_WO'))!)).toMatchObject([{ SSCreWorkOrder: numberOf(first) }]);
  expect(tenant.asked('SSWORKINPROCESS')).toEqual([]);

  await press('OK');
  await press('Close');
  await road.startJob(first);
  expect(tenant.asked('SSWORKINPROCESS')).toMatchObject([{ p1: first.id }]);
});

test('two jobs in progress are reported and leave the record as it was', async () => {
  const { first, second } = road.janitorsJobs(tenant);
  first.step = second.step = 'working';
  await AsyncStorage.setItem('HK_WIP_WO', 'earlier');
  await road.openJanitorHome();
  await tap('button', /^Assigned to me/);
  await screen.findByText(/^More than one workorder is on Work in Progress/);
  expect(await AsyncStorage.getItem('HK_WIP_WO')).toBe('earlier');
});

test.each([
  ['missing', null],
  ['unreadable', '[{"SSCre'],
  ['empty', '[]'],
  ["another user's", '[{"SSCreWorkOrder":"WR-26-41011"}]'],
])('a record of the job in progress that is %s blocks nobody', async (_, record) => {
  const { first } = await open('Assigned to me');
  await (record === null ? AsyncStorage.removeItem('HK_WIP_WO') : AsyncStorage.setItem('HK_WIP_WO', record));
  tenant.faults.set(assignedJobs, 'silent');
  await road.startJob(first);
  expect(first.step).toBe('working');
});

test('failed loads show their reason in place of counts and rows, and can be retried', async () => {
  tenant.faults.set('HOUSEKEEPINGTODAYCOUNTDEATILS', { refuse: 'Counts are down' });
  tenant.faults.set('HOUSEKEEPINGASSIGNTOMECOUNTDEATILS', { refuse: 'Counts are down' });
  tenant.faults.set(assignedJobs, { refuse: 'Lists are down' });
  await road.openJanitorHome();
  screen.getByText('–/–');
  screen.getByText('Counts are down');
  await road.openJobList('Assigned to me');
  screen.getByText('Lists are down');
  tenant.faults.clear();
  await press('Try again');
  await screen.findByRole('button', { name: road.cardName(road.janitorsJobs(tenant).first) });
  await screen.findByRole('tab', { name: 'All (10) ' });
  await back();
  screen.getByText('3/10');
  await press('Try again');
  await screen.findByRole('button', { name: /^Today's Schedule: \d/ });
  expect(await dismissMessages()).toEqual([]);
});

test("the instructions sheet never shows another job's rows", async () => {
  await open('Assigned to me');
  await tap('tab', /^Closed/);
  await tap('button', /^Instructions for Canteen/);
  await screen.findByText('4. Close the washroom to visitors');
  await press('Close');
  tenant.faults.set('TSPPMSSINSTRUCATIONDETAILS', { refuse: 'Not now' });
  await tap('button', /^Instructions for Executive/);
  await screen.findByText('Not now');
  expect(screen.queryByText(/Close the washroom/)).toBeNull();
});

test.each([
  ['WR-A-21', ['Canteen', 'Canteen']],
  ['Conference washroom', ['Conference']],
  ['NO SUCH SPOT', []],
])('the scanned code "%s" lists the jobs at %j, which cannot be started', async (code, found) => {
  await road.openJanitorHome();
  act(() => {
    cdispatch({ type: 'Scanresult', payload: code });
    openRoute('HK_Scan_WO');
  });
  await screen.findByText(`List of Jobs at ${code}`);
  await untilIdle();
  expect(spots()).toEqual(found);
  expect(screen.queryByRole('button', { name: /, (Upcoming|Over Due)$/ })).toBeNull();
  await back();
  expect(isCurrentRoute('HKHome')).toBe(true);
});
