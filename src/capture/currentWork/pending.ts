import type { Answer } from '@/shell/service';

import { refusalCheck } from './refusalCheck';

type Send = () => Promise<Answer<unknown>>;
type Save = {
  send: Send;
  isRefusal: ReturnType<typeof refusalCheck>;
  running?: Promise<Answer<unknown>>;
  /** Set while its latest try was refused for good. */
  refusal?: Answer<unknown>;
  /** What the user goes on with although this save is refused. A later save of the same name is asked about anew. */
  waivedFor?: 'standby' | 'upload';
  undo?(refusal: Answer<unknown>): void;
};

/** The result of a save that could not be sent at all, for example because its owner has no record yet. */
export const unsent = (failure: unknown): Answer<never> => ({
  ok: false,
  outcome: 'none',
  code: undefined,
  message: '',
  error: failure instanceof Error ? failure.message : '',
  rows: [],
});

/**
 * A retry queue for background saves. Each stays in it until the service accepts it. Its name is "readings", or "photo 3"
 * where there can be several, and tells the user what was refused.
 */
export function createPending() {
  const saves = new Map<string, Save>();
  /** An upload or a standby waits for the queue, and asks about what is refused meanwhile. */
  let isAwaited = false;

  const attempt = (name: string, save: Save): Promise<Answer<unknown>> => {
    save.running ??= save
      .send()
      .catch(unsent)
      .then((answer) => {
        save.running = undefined;
        save.refusal = save.isRefusal(answer) ? answer : undefined;
        if (saves.get(name) !== save) return answer;
        if (answer.ok) saves.delete(name);
        else if (save.refusal && save.undo && !isAwaited) {
          saves.delete(name);
          save.undo(save.refusal);
        }
        return answer;
      });
    return save.running;
  };

  const add = (name: string, send: Send, undo?: Save['undo']): Promise<Answer<unknown>> => {
    // A second server error counts as a refusal, also when the user has repeated the save.
    const { running: earlier, isRefusal = refusalCheck() } = saves.get(name) ?? {};
    const save: Save = { send: earlier ? () => earlier.then(send) : send, isRefusal, undo };
    saves.set(name, save);
    return attempt(name, save);
  };

  return {
    /** Sends and queues a save. It replaces an older save of the same name, and waits for that to end. */
    save: (name: string, send: Send): Promise<Answer<unknown>> => add(name, send),
    /**
     * `save` for a change that the screen shows at once. Unanswered, it stays there and in the queue. Refused, it leaves the
     * queue, and `undo` takes it back on the screen, unless an upload or a standby is about to ask about it.
     */
    change: (name: string, send: Send, undo: (refusal: Answer<unknown>) => void): Promise<Answer<unknown>> => add(name, send, undo),
    /** Retries one save, or waits for it if it is running. */
    again: async (name: string): Promise<Answer<unknown> | undefined> => {
      const save = saves.get(name);
      return save && attempt(name, save);
    },
    forget: (name: string): void => void saves.delete(name),
    has: (name: string): boolean => saves.has(name),
    isEmpty: (): boolean => saves.size === 0,
    /**
     * Retries every queued save, up to one that gets no answer. Resolves with the first failure that another try may mend. The
     * others are in `refused`.
     */
    repeat: async (): Promise<Answer<unknown> | undefined> => {
      let failure: Answer<unknown> | undefined;
      isAwaited = true;
      try {
        for (const [name, save] of saves) {
          const answer = await attempt(name, save);
          if (answer.outcome === 'none') return answer;
          if (!answer.ok && !save.refusal) failure ??= answer;
        }
        return failure;
      } finally {
        isAwaited = false;
      }
    },
    /** The saves that the service refused for good at their last try. */
    refused: () => [...saves].flatMap(([name, save]) => (save.refusal ? [{ name, save, refusal: save.refusal }] : [])),
  };
}

export type Pending = ReturnType<typeof createPending>;
