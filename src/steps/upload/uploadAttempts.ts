import type { Work } from '@/capture/currentWork/work';

/** Kept with the work order rather than the screen, so that reopening the upload page saves nothing twice. */
const attempts = new WeakMap<Work, Set<string>>();

/** Starts or continues an upload, and returns its finished steps. */
export function uploadAttemptOf(work: Work): Set<string> {
  const finished = attempts.get(work) ?? new Set<string>();
  attempts.set(work, finished);
  return finished;
}

export const hasUploadStarted = (work: Work): boolean => attempts.has(work);

export const isUploadStepFinished = (work: Work, step: string): boolean => attempts.get(work)?.has(step) ?? false;
