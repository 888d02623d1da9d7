import { confirm, failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';

/**
 * After a refused end of a break or check-in. The service may never accept it, and the next one can't start before, so the
 * user can remove it from the device. Resolves to true if they do.
 */
export const offerToForget = (refusal: Answer<unknown>, name: string): Promise<boolean> =>
  confirm({
    title: failureText(refusal),
    text: `Do you want to remove ${name} from this device? It may stay open on the server.`,
    yes: 'Remove',
    no: 'Keep',
    destructive: true,
  });
