import { unsent } from '@/capture/currentWork/pending';
import { failureText, showToast } from '@/shell/dialogs';

/** How a step ended. A service `Answer` and an `ApprovalResult` both fit. */
export type StepResult = { ok: boolean; outcome: string; error: string; message: string };

export type Step = {
  /** Unique within its chain. */
  name: string;
  /** Undefined counts as success. A rejection, such as a failed claim, counts as a failure with its message. */
  run(): Promise<StepResult | undefined>;
};

/** Ends the chain from a step that has already told the user why. */
export const stopped: StepResult = { ok: false, outcome: 'stopped', error: '', message: '' };

export const succeeded: StepResult = { ok: true, outcome: 'accepted', error: '', message: '' };

/**
 * Runs the steps in order until one fails, and returns the result of the last one that ran. Successful steps are added
 * to `finished`; pass the same set on a retry to continue at the step that failed. Shows nothing.
 */
export async function runSteps(steps: readonly Step[], finished: Set<string>): Promise<StepResult> {
  let result = succeeded;
  for (const { name, run } of steps) {
    if (finished.has(name)) continue;
    result = (await run().catch(unsent)) ?? succeeded;
    if (!result.ok) break;
    finished.add(name);
  }
  return result;
}

/** Shows why a chain failed, unless the step has done so itself. */
export function toastStepFailure(result: StepResult, duration?: number): void {
  if (result.outcome !== stopped.outcome) showToast(failureText(result), duration);
}
