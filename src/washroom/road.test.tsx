/*
 * Walks one janitor through two washroom jobs in a single session and checks both the screens and
 * the tenant's stored data after each. The first job uses everything: photos, checklist, helpers
 * and a signature. The second does just the mandatory part, so anything that shows up in it beyond
 * that must have been carried over from the first. The small helpers read the tenant's records
 * afresh at each call, which lets the same job be inspected at several points of the walk.
 */
import { assignments } from '@tenant/modules/assistedEmployees';
import { mediaOf } from '@tenant/modules/media';
import { linesOf } from '@tenant/modules/scheduled/lines';
import { workRecords } from '@tenant/modules/scheduled/workRecords';
import type { WashroomJob } from '@tenant/modules/washroom/data';
import { numberOf } from '@tenant/modules/washroom/schedule';
import { dismissMessages, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { tap } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addEmployees } from '@test/roads/employees';
import * as road from '@test/roads/washroom';
import { fireEvent, screen } from '@testing-library/react-native';
import * as Speech from 'expo-speech';

import { isCurrentRoute } from '@/shell/navigation';

const tenant = useTenant();

/**
 * The comparison is strict and the owner is text, so the record id is converted first.
 */
const mediaOfJob = ({ recordId }: WashroomJob) => mediaOf(tenant.organisation()).filter(({ owner }) => owner === String(recordId));
const helpersOf = ({ id }: WashroomJob) =>
  assignments(tenant.organisation())
    .filter(({ workOrder }) => workOrder === String(id))
    .map(({ employeeId }) => employeeId);
const statusesOf = (job: WashroomJob) => linesOf(job).map(({ status }) => status);
/**
 * Uses the query form, which gives an empty list when nothing matches, so it can also prove that
 * no helper is listed.
 */
const removeButtons = () => screen.queryAllByRole('button', { name: 'Remove PRIYA' });

testOnEveryConnection('a job is started and submitted, and the next one shows nothing of it', tenant, async () => {
  const { first, second } = road.janitorsJobs(tenant);
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await road.openJanitorHome();
  screen.getByText('3/10');
  screen.getByText(/^0hr : 4[345]min$/);

  await road.openJobList("Today's Schedule");
  await road.startJob(first);
  expect(first.step).toBe('working');
  await road.addJobPhoto('Before', 'before.jpeg');
  await road.addJobPhoto('After', 'after.jpeg');
  await press('Read aloud: Empty the bins');
  expect(Speech.speak).toHaveBeenLastCalledWith('Empty the bins');
  // Next is pressed before the mandatory lines are done. The list must hold exactly one message,
  // so a second, unrelated one would fail here too.
  await press('Next');
  expect(await dismissMessages()).toEqual([expect.stringContaining('Kindly Complete all mandatory checklist')]);
  await road.markMandatoryDone();
  // On and off again: saved as not attended, unlike the untouched lines.
  await tap('switch', 'Empty the bins');
  await tap('switch', 'Empty the bins');
  await road.goToCompletion();
  // The fourth line was switched on and off and is saved as 2. The second job leaves that line
  // alone and expects 4 in the same place.
  expect(statusesOf(first)).toEqual([1, 4, 1, 2, 4]);

  await addEmployees('PRIYA MENON', 'PRIYA SHAH');
  // Both added employees have a button with the same name, so the second is picked by index. That
  // index exists while both are listed, and the loop ends once one is left.
  await retryUntil(
    async () => {
      fireEvent.press(removeButtons()[1]!);
      await press('Yes');
    },
    () => removeButtons().length === 1,
  );
  await road.signJob();
  await road.submitJob();

  screen.getByText(/Your next job commence at \d\d:\d\d [AP]M at the Tower A\.$/);
  expect(first.step).toBe('closed');
  expect(workRecords(tenant.organisation()).get(first.id)).toMatchObject({
    p1: first.recordId,
    p3: tenant.asked('SSWORKINPROCESS')[0]?.p9,
    p6: null,
    p16: null,
  });
  // An array given to toMatchObject must also agree in length and order, so exactly these three
  // media may exist.
  expect(mediaOfJob(first)).toMatchObject([
    { form: 914, code: '13', name: 'Housekeeping_Before_before.jpeg' },
    { form: 914, code: '14', name: 'Housekeeping_After_after.jpeg' },
    { form: 914, code: '21', name: expect.stringMatching(`^${numberOf(first)}-HouseKeeping\\d\\dTech\\d+\\.png$`) },
  ]);
  expect(helpersOf(first)).toEqual([1106]);
  screen.getByText('4/10', { includeHiddenElements: true });
  await press('OK');
  expect(isCurrentRoute('home')).toBe(true);

  await road.openJanitorHome();
  await road.openJobList('Assigned to me');
  await road.startJob(second);
  // These checks have to run before the mandatory lines are marked, while any photo or switched-on
  // line could come only from the first job.
  expect(screen.queryByRole('button', { name: /Image 1/ })).toBeNull();
  expect(screen.queryByRole('switch', { checked: true })).toBeNull();
  await road.markMandatoryDone();
  await road.goToCompletion();
  expect(removeButtons()).toEqual([]);
  screen.getByRole('button', { name: 'Save' });
  await road.submitJob();
  // Waits for outstanding work to finish, since the stored records are read directly next.
  await untilIdle();
  expect([second.step, statusesOf(second), mediaOfJob(second), helpersOf(second)]).toEqual(['closed', [1, 4, 1, 4, 4], [], []]);
  expect(mediaOfJob(first)).toHaveLength(3);
});
