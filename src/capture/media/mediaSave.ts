import type { Answer } from '@/shell/service';
import type { Id } from '@/shell/store/records';

import { unsent } from '../currentWork/pending';
import { markDeleted } from './mediaCache';
import { accepted, deleteMedia, resolveUnanswered, saveMedia, type Medium, type SaveAnswer } from './mediaStore';

export type MediaSaveSteps = {
  /** Builds the record. Called until it succeeds once, so that every retry sends the same name and content. */
  prepare(): Promise<Medium>;
  save?(medium: Medium): Promise<SaveAnswer>;
  remove?(id: Id, medium: Medium): Promise<Answer<unknown>>;
  /** Called when the service has the record, unless it was withdrawn meanwhile. */
  onSaved(medium: Medium, id: Id | undefined): void;
};

/** The save of one medium. Both functions can be retried. */
export function createMediaSave({ prepare, save = saveMedia, remove = (id) => deleteMedia(id), onSaved }: MediaSaveSteps) {
  let medium: Medium | undefined;
  let id: Id | undefined;
  let isWithdrawn = false;

  const send = async (): Promise<Answer<unknown>> => {
    try {
      medium ??= await prepare();
    } catch (failure) {
      return isWithdrawn ? accepted() : unsent(failure);
    }
    if (isWithdrawn) return accepted();
    const answer = await save(medium);
    if (answer.ok) id = answer.rows[0]?.IDPK;
    if (isWithdrawn) return accepted();
    if (answer.ok) onSaved(medium, id);
    return answer;
  };

  const deleteIfStored = async (): Promise<Answer<unknown>> => {
    if (!medium) return accepted();
    const earlier = await resolveUnanswered(medium);
    id ??= earlier.rows[0]?.IDPK;
    if (id === undefined) return earlier;
    const answer = await remove(id, medium);
    // It stays out of the lists while its deletion is pending.
    markDeleted(id, Infinity);
    return answer;
  };

  return {
    send,
    /** Cancels the save. Returns the request that deletes whatever reached the service; run it after `send` has ended. */
    withdraw: () => {
      isWithdrawn = true;
      return deleteIfStored;
    },
  };
}
