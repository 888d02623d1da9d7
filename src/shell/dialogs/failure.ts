import type { Answer } from '../service';
import { alert, noAnswer, showToast } from './queue';

/** Says why the service has not done what the user asked for: in its own words, or that there was no answer. */
export const toastFailure = ({ error, message }: Answer<unknown>): void => showToast(error || message || noAnswer);

/**
 * The same about something that was entered and is not saved yet. The user may be looking elsewhere by then, so the
 * reason stays until it is read.
 */
export function tellFailure(answer: Answer<unknown>): void {
  const reason = answer.error || answer.message;
  if (reason === '' && answer.outcome === 'none') toastFailure(answer);
  else void alert(reason || noAnswer);
}
