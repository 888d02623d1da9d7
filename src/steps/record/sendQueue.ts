import type { Work } from '@/capture/currentWork/work';
import { confirm, failureText } from '@/shell/dialogs';

import { stopped, type StepResult } from '../upload/runSteps';

const questions = {
  standby: {
    title: 'Stand by without the refused entries?',
    consequence: 'They stay on this device until you log out or close the app, and are sent again before the upload.',
    yes: 'Stand By',
  },
  upload: {
    title: 'Upload without the refused entries?',
    consequence: 'The uploaded workorder will be without these changes.',
    yes: 'Go on',
  },
};

/** "Checklist: Locked", or "2 photos: Too large" for "photo 3" and "photo 7". A key behind "#" is left out. */
function describe(refused: ReturnType<Work['pending']['refused']>): string {
  const counts = new Map<string, { what: string; reason: string; count: number }>();
  for (const { name, refusal } of refused) {
    const [label = name] = name.split(' #');
    const what = label.replace(/ \d+$/, '');
    const reason = failureText(refusal);
    const line = counts.get(`${what} ${reason}`) ?? { what, reason, count: 0 };
    if (what !== label) line.count += 1;
    counts.set(`${what} ${reason}`, line);
  }
  return [...counts.values()]
    .map(({ what, reason, count }) => {
      const text = count === 0 ? what.charAt(0).toUpperCase() + what.slice(1) : `${count} ${what}${count > 1 ? 's' : ''}`;
      return `${text}: ${reason}`;
    })
    .join('\n');
}

/**
 * Retries the queued saves. The service may refuse some for good, so they are named once and the user may go on without
 * them. Returns the failure that stops the standby or upload, if any.
 */
export async function sendQueue(work: Work, action: keyof typeof questions): Promise<StepResult | undefined> {
  const failed = await work.pending.repeat();
  if (failed) return failed;
  const refused = work.pending.refused().filter(({ save }) => save.waivedFor !== action);
  if (refused.length === 0) return undefined;
  const { title, consequence, yes } = questions[action];
  const effect = work.phase.is === 'saved' ? 'The workorder is already uploaded, with what was saved before.' : consequence;
  const text = `The server refused these entries:\n${describe(refused)}\n\n${effect}`;
  if (!(await confirm({ title, text, yes, no: 'Stay', destructive: true }))) return stopped;
  for (const { save } of refused) save.waivedFor = action;
  return undefined;
}

/** After an upload: drops what it went on without. */
export function dropWaived(work: Work): void {
  for (const { name, save } of work.pending.refused()) if (save.waivedFor === 'upload') work.pending.forget(name);
}
