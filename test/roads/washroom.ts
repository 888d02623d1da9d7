import { washroomJobs, type WashroomJob } from '@tenant/modules/washroom/data';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';

import { retryUntil, untilIdle } from '../badConnection';
import { button, tap } from '../controls';
import { press, type Tenant } from '../phone';
import { pickPhoto } from './media';
import { sign } from './sign';

/** Ravi's jobs: two open ones first, then one in each other state. */
export function janitorsJobs(tenant: Tenant) {
  const [first, second, upcoming, closed, missed, , standby, held] = washroomJobs(tenant.organisation());
  return { first: first!, second: second!, upcoming: upcoming!, closed: closed!, missed: missed!, standby: standby!, held: held! };
}

/** From home. No tile leads there. */
export async function openJanitorHome(): Promise<void> {
  act(() => openRoute('HKHome'));
  await screen.findByText("Today's Job Status");
  await untilIdle();
}

export async function openJobList(tile: "Today's Schedule" | 'Assigned to me'): Promise<void> {
  await tap('button', new RegExp(`^${tile}:`));
  await screen.findByText('List Of Jobs');
  await untilIdle();
}

export const cardName = ({ spot, discipline }: WashroomJob) => new RegExp(`^${spot.SpotName}, ${discipline},`);
export const tapJob = (job: WashroomJob): Promise<void> => tap('button', cardName(job));

/** Waits for the first page of a job, and retries its registration until it is accepted. */
export async function untilStarted(): Promise<void> {
  await screen.findByRole('heading', { name: 'Checklist' });
  await untilIdle();
  for (let tries = 0; tries < 3 && screen.queryByText(/^The job is not started yet/); tries += 1) {
    await press('Try again');
    await untilIdle();
  }
}

/** From a job list to the first page of the job. One in progress opens without a question. */
export async function startJob(job: WashroomJob): Promise<void> {
  await tapJob(job);
  if (button('Start')) await press('Start');
  await untilStarted();
}

export function addJobPhoto(list: 'Before' | 'After', fileName: string, position = 1): Promise<void> {
  const retry = `${list} Image ${position} is not saved. Try again`;
  return retryUntil(
    (attempt) => (attempt === 0 ? pickPhoto(`Add / Capture: ${list} Image`, fileName, fileName, 'Gallery') : press(retry)),
    () => button(`Remove ${list} Image ${position}`) && !button(retry),
  );
}

export async function markMandatoryDone(): Promise<void> {
  for (const line of screen.queryAllByRole('switch', { name: /mandatory$/, checked: false })) fireEvent.press(line);
}

export async function goToCompletion(): Promise<void> {
  await retryUntil(
    () => press('Next'),
    () => button('Submit'),
  );
}

/** Draws and saves the signature. A failed save is left to Submit, which repeats it. */
export async function signJob(): Promise<void> {
  await sign('Signature');
  await press('Save');
  await untilIdle();
  if (button('OK')) await press('OK');
}

/** Presses Submit until the completion dialog shows. The dialog stays open. */
export const submitJob = (): Promise<void> =>
  retryUntil(
    () => press('Submit'),
    () => screen.queryByText('Great Job!'),
  );

/** The shortest road of a job, from home back to home. */
export async function carryOutWashroomJob(job: WashroomJob): Promise<void> {
  await openJanitorHome();
  await openJobList('Assigned to me');
  await startJob(job);
  await markMandatoryDone();
  await goToCompletion();
  await signJob();
  await submitJob();
  await press('OK');
}
