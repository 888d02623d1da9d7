import { alert, noAnswer, showToast } from '../shell/dialogs';
import type { Answer } from '../shell/service';

/** Says why something was not saved: the service's own words in an alert, or the toast that there was no answer. */
export function tellFailure({ outcome, error, message }: Answer<unknown>): void {
  const reason = error || message;
  if (reason === '' && outcome === 'none') showToast(noAnswer);
  else void alert(reason || noAnswer);
}
