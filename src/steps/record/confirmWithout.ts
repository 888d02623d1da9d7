import { confirm, failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';

/** Some services refuse a list that has no rows, so a refused one doesn't stop the user. */
export const confirmWithout = (what: string, refusal: Answer<unknown>): Promise<boolean> =>
  confirm({
    title: `Go on without the ${what}?`,
    text: `The server has sent none: ${failureText(refusal)}`,
    yes: 'Go on',
    no: 'Stay',
    destructive: true,
  });
