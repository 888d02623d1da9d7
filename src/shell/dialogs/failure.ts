import type { Answer } from '../service';
import { alert, showToast } from './queue';

/** What a user is told whose request got no answer, where nothing more exact is known. */
export const noAnswer = 'No response from the server. Please try again !';

/** Why a request failed: in the service's own words, or that there was no answer. */
export const failureText = ({ error, message }: Pick<Answer<unknown>, 'error' | 'message'>): string => error || message || noAnswer;

/** Says why the service has not done what the user asked for: in its own words, or that there was no answer. */
export const toastFailure = (answer: Answer<unknown>): void => showToast(failureText(answer));

/**
 * The same about something that was entered and is not saved yet. The user may be looking elsewhere by then, so the
 * reason stays until it is read.
 */
export function alertFailure(answer: Answer<unknown>): void {
  const reason = answer.error || answer.message;
  if (reason === '' && answer.outcome === 'none') toastFailure(answer);
  else void alert(reason || noAnswer);
}
