import { alert, showToast } from './queue';

/** A service `Answer` fits, and so does the result of a step. */
type Failure = { outcome: string; error: string; message: string };

/** The default message for a request without a response. */
export const noAnswer = 'No response from the server. Please try again !';

/** Why a request failed: in the service's own words, or that there was no answer. */
export const failureText = ({ error, message }: Pick<Failure, 'error' | 'message'>): string => error || message || noAnswer;

/** Shows the service's refusal, or the no-response message, as a toast. */
export const toastFailure = (answer: Failure): void => showToast(failureText(answer));

/**
 * The same as an alert, for unsaved entries: the user may be looking elsewhere, so it stays until dismissed. `text` says
 * what is unsaved.
 */
export function alertFailure(answer: Failure, text?: string): void {
  const reason = answer.error || answer.message;
  if (reason === '' && answer.outcome === 'none') toastFailure(answer);
  else void alert(reason || noAnswer, text);
}
