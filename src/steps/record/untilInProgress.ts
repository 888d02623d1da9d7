import { ClaimRefused } from '@/capture/currentWork/claimFrom';
import { unsent } from '@/capture/currentWork/pending';
import type { Work } from '@/capture/currentWork/work';
import { confirm } from '@/shell/dialogs';

import { stopped, type StepResult } from '../upload/runSteps';

/**
 * Waits for an accepted claim, and returns the failure if there is none. A service may refuse every claim after the
 * first, so with a known record id the user decides whether to go on.
 */
export async function untilInProgress(work: Work): Promise<StepResult | undefined> {
  if (work.phase.is === 'standby') work.isClaimed = false;
  try {
    await work.untilClaimed();
  } catch (failure) {
    if (!(failure instanceof ClaimRefused) || work.id === undefined) return unsent(failure);
    const text = `${failure.message}\n\nIf you go on, the workorder may stay on standby after its upload.`;
    if (!(await confirm({ title: 'The server refused to resume this workorder', text, yes: 'Go on', no: 'Cancel', destructive: true })))
      return stopped;
    work.isClaimed = true;
    // Otherwise the next try would claim it, and ask, again.
    if (work.phase.is === 'standby') work.phase = { is: 'working' };
  }
  return undefined;
}
