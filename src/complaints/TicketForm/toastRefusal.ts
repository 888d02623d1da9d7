import { noAnswer, showToast } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';

/** Shows the service's reason for a failed step, where it gives one. */
export const toastRefusal = ({ outcome, error }: Answer<unknown>): void =>
  showToast(outcome === 'none' ? noAnswer : error || 'Something error');
