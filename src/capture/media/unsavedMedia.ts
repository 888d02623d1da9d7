import { alertFailure } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

import { unsent, type Pending } from '../currentWork/pending';
import { pendingSaves, usePendingSaves } from '../currentWork/work';
import { markDeleted } from './mediaCache';
import { accepted, resolveUnanswered, saveMedia, type Medium, type SaveAnswer } from './mediaStore';

/** A photo, signature, video or audio note that the service has not accepted yet. A photo stays here until it is listed. */
export type Unsaved = {
  /** The name of its save in the retry queue. */
  key: string;
  /** The place on the screen that shows it: a store field or a signature slot. */
  group: string;
  /** The retry queue of its work order. */
  pending: Pending;
  /** "held" until its save may start. */
  state: 'held' | 'saving' | 'failed' | 'saved';
  /** A URL to preview it, once there is one. */
  preview: string;
  /** Set as soon as it is known. */
  owner?: Id;
  /** The record id, once saved. */
  id?: Id;
  /** Sends it again and reports a failure. */
  retry(): Promise<void>;
  /** Drops it, and deletes it from the service if it got there. */
  discard(): void;
};

const unsaved = observable<readonly Unsaved[]>([]);
/** By record id. */
const savedKeys = new Map<string, string>();
onLogout(() => {
  unsaved.set([]);
  savedKeys.clear();
});

/** The key of a photo that was saved here, so that its tile stays mounted when the photo is listed. */
export const keyOfSaved = (id: Id): string | undefined => savedKeys.get(String(id));

export const updateUnsaved = (key: string, change: Partial<Unsaved>): void =>
  unsaved.set(unsaved.get().map((item) => (item.key === key ? { ...item, ...change } : item)));
export const dropUnsaved = (key: string): void => unsaved.set(unsaved.get().filter((item) => item.key !== key));
export const dropListed = (ids: readonly Id[]): void =>
  unsaved.set(unsaved.get().filter(({ id }) => !ids.some((listed) => sameId(listed, id))));

let count = 0;
/** Names a save in the retry queue. The user reads the name when the service refuses the save for good. */
export const queueName = (what: string): string => `${what} ${(count += 1)}`;

type Options = Pick<Unsaved, 'group'> &
  Partial<Pick<Unsaved, 'pending' | 'preview'>> & {
    what: 'photo' | 'signature' | 'video' | 'audio note';
    /** Builds the record. Called until it succeeds once, so that every retry sends the same name and content. */
    prepare(): Promise<Medium>;
    save?(medium: Medium): Promise<SaveAnswer>;
    remove(id: Id, medium: Medium): Promise<Answer<unknown>>;
    /** Called when the service has the record, unless it was discarded meanwhile. */
    onSaved(medium: Medium, id: Id | undefined): void;
    /** Set where no upload retries a failed deletion. */
    onNotDeleted?(): void;
  };

/** Lists a medium as unsaved. `save` sends it, and retries it before the upload until it is accepted. */
export function addUnsaved(options: Options) {
  const { what, group, preview = '', pending = pendingSaves(), prepare, save = saveMedia, remove, onSaved, onNotDeleted } = options;
  const key = queueName(what);
  let medium: Medium | undefined;
  let id: Id | undefined;
  let isDiscarded = false;

  const trySave = async (): Promise<SaveAnswer> => {
    medium ??= await prepare();
    updateUnsaved(key, { owner: medium.owner });
    return isDiscarded ? accepted() : save(medium);
  };

  const send = async (): Promise<Answer<unknown>> => {
    if (isDiscarded) return accepted();
    updateUnsaved(key, { state: 'saving' });
    const answer = await trySave().catch(unsent);
    if (answer.ok) id = answer.rows[0]?.IDPK;
    if (isDiscarded) return accepted();
    if (answer.ok && medium) {
      onSaved(medium, id);
      if (what === 'photo' && id !== undefined) {
        savedKeys.set(String(id), key);
        updateUnsaved(key, { state: 'saved', id });
      } else dropUnsaved(key);
    } else updateUnsaved(key, { state: 'failed' });
    return answer;
  };

  const deleteIfStored = async (): Promise<Answer<unknown>> => {
    if (!medium) return accepted();
    const earlier = await resolveUnanswered(medium);
    id ??= earlier.rows[0]?.IDPK;
    if (id === undefined) return earlier;
    return remove(id, medium);
  };

  const retry = async () => {
    const answer = await pending.again(key);
    if (answer && !answer.ok) alertFailure(answer);
  };

  const discard = async () => {
    isDiscarded = true;
    dropUnsaved(key);
    const ended = pending.again(key);
    const answer = await pending.save(`removed ${key}`, () => ended.then(deleteIfStored));
    if (answer.ok || !onNotDeleted) return;
    pending.forget(`removed ${key}`);
    alertFailure(answer);
    if (id !== undefined) markDeleted(id);
    onNotDeleted();
  };

  // Saved photos of another work order are listed when it is reopened. Kept here, their previews would add up.
  const others = unsaved.get().filter((item) => item.state !== 'saved' || item.pending === pending);
  unsaved.set([...others, { key, group, pending, preview, state: 'saving', retry, discard }]);
  return { key, discard, save: () => pending.save(key, send) };
}

const inGroups = (items: readonly Unsaved[], groups: readonly string[], pending: Pending) =>
  items.filter((item) => groups.includes(item.group) && item.pending === pending);

/** The current work order's unsaved media of these groups. `pending` replaces its queue. */
export function useUnsavedIn(groups: readonly string[], pending?: Pending): readonly Unsaved[] {
  const ofWork = usePendingSaves();
  return inGroups(unsaved.useValue(), groups, pending ?? ofWork);
}

/** For a group that holds only one. */
export const useUnsaved = (group: string): Unsaved | undefined => useUnsavedIn([group])[0];
export const unsavedIn = (group: string): Unsaved | undefined => allUnsavedIn([group])[0];
export const allUnsavedIn = (groups: readonly string[], pending = pendingSaves()): readonly Unsaved[] =>
  inGroups(unsaved.get(), groups, pending);
