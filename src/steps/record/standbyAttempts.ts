import type { Work } from '@/capture/currentWork/work';

const attempts = new WeakMap<Work, Set<string>>();

/** Starts or continues a standby attempt, and returns its finished steps. */
export function standbyAttemptOf(work: Work): Set<string> {
  const finished = attempts.get(work) ?? new Set<string>();
  attempts.set(work, finished);
  return finished;
}

/**
 * Standby and upload send the same record, so only the work order's state on the service tells them apart. A resumed
 * work order is on standby until its claim is accepted, and a standby that failed halfway needs a new claim.
 */
export async function untilInProgress(work: Work): Promise<undefined> {
  if (attempts.delete(work)) work.resetClaim();
  await work.untilClaimed();
  return undefined;
}
