import { alert, confirm, failureText } from '@/shell/dialogs';
import { isInconclusive, type Answer } from '@/shell/service';

import { stopped, type StepResult } from './runSteps';

/** For a save that the service can't be asked about: without a response it may be stored, so the user is warned before a retry. */
export function warnIfUnanswered(answer: Answer<unknown>, warning: string): StepResult {
  if (!isInconclusive(answer)) return answer;
  void alert(failureText(answer), warning);
  return stopped;
}

/** Lets the user decide whether a retry repeats such a save (true) or continues after it. */
export const confirmResend = (title: string, text: string): Promise<boolean> => confirm({ title, text, no: 'Skip', yes: 'Send again' });
