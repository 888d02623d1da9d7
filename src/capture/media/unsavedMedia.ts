import { alertFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';

import type { Pending } from '../currentWork/pending';
import { pendingSaves, usePendingSaves } from '../currentWork/work';
import { createMediaSave, type MediaSaveSteps } from './mediaSave';

/** A signature, video or audio note that the service has not accepted yet. */
export type Unsaved = {
  key: string;
  /** The place on the screen that shows it, such as a signature slot. */
  group: string;
  /** The retry queue of its work order. */
  pending: Pending;
  state: 'saving' | 'failed';
  /** A URL to preview it, where there is one. */
  preview: string;
  /** Sends it again and reports a failure. */
  retry(): Promise<void>;
  /** Drops it, and deletes it from the service if it got there. */
  discard(): void;
};

const unsaved = observable<readonly Unsaved[]>([]);
onLogout(() => unsaved.set([]));

const update = (key: string, change: Partial<Unsaved>) =>
  unsaved.set(unsaved.get().map((item) => (item.key === key ? { ...item, ...change } : item)));
const drop = (key: string) => unsaved.set(unsaved.get().filter((item) => item.key !== key));

let count = 0;

type Options = MediaSaveSteps & Pick<Unsaved, 'group'> & Partial<Pick<Unsaved, 'pending' | 'preview'>>;

/** Saves a medium for the current work order. Until it is accepted it is listed as unsaved, and retried before the upload. */
export function saveInBackground({ group, preview = '', pending = pendingSaves(), ...steps }: Options): Promise<Answer<unknown>> {
  const key = `medium ${(count += 1)}`;
  const save = createMediaSave(steps);

  const send = async () => {
    update(key, { state: 'saving' });
    const answer = await save.send();
    if (answer.ok) drop(key);
    else update(key, { state: 'failed' });
    return answer;
  };
  const retry = async () => {
    const answer = await pending.again(key);
    if (answer && !answer.ok) alertFailure(answer);
  };
  const discard = () => {
    drop(key);
    void pending.save(key, save.withdraw());
  };

  unsaved.set([...unsaved.get(), { key, group, pending, preview, state: 'saving', retry, discard }]);
  return pending.save(key, send);
}

const inGroup = (items: readonly Unsaved[], group: string, pending: Pending) =>
  items.find((item) => item.group === group && item.pending === pending);

/** The current work order's unsaved medium of a group that holds only one. */
export const unsavedIn = (group: string): Unsaved | undefined => inGroup(unsaved.get(), group, pendingSaves());
export const useUnsaved = (group: string): Unsaved | undefined => inGroup(unsaved.useValue(), group, usePendingSaves());
