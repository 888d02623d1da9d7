import type { Work } from '@/capture/currentWork/work';
import { alert } from '@/shell/dialogs';

/** The entries of each work order's last upload save. */
const sentEntries = new WeakMap<Work, string>();

/**
 * Runs the record save of an upload. If an earlier save without a response turns out to have closed the work order,
 * `entries` that were changed since can't be saved any more, and the user is told so.
 */
export async function uploadEntries<Result extends { ok: boolean }>(
  work: Work,
  entries: readonly unknown[],
  save: (onSeekPassed: () => void) => Promise<Result>,
): Promise<Result> {
  const current = JSON.stringify(entries);
  const result = await save(() => sentEntries.set(work, current));
  if (result.ok && sentEntries.get(work) !== current) {
    await alert('Changes not saved', 'Your earlier upload had already closed this workorder. What you changed after it was not saved.');
  }
  return result;
}
