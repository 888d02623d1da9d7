import type { Answer } from '@/shell/service';

type Send = () => Promise<Answer<unknown>>;
type Save = { send: Send; running?: Promise<Answer<unknown>> };

/** The result of a save that could not be sent at all, for example because its owner has no record yet. */
export const unsent = (failure: unknown): Answer<never> => ({
  ok: false,
  outcome: 'none',
  code: undefined,
  message: '',
  error: failure instanceof Error ? failure.message : '',
  rows: [],
});

/** A retry queue for background saves. Each stays in it until the service accepts it. */
export function createPending() {
  const saves = new Map<string, Save>();

  const attempt = (name: string, save: Save): Promise<Answer<unknown>> => {
    save.running ??= save
      .send()
      .catch(unsent)
      .then((answer) => {
        save.running = undefined;
        if (answer.ok && saves.get(name) === save) saves.delete(name);
        return answer;
      });
    return save.running;
  };

  return {
    /** Sends and queues a save. It replaces an older save of the same name, and waits for that to end. */
    save: (name: string, send: Send): Promise<Answer<unknown>> => {
      const earlier = saves.get(name)?.running;
      const save: Save = { send: earlier ? () => earlier.then(send) : send };
      saves.set(name, save);
      return attempt(name, save);
    },
    /** Retries one save, or waits for it if it is running. */
    again: async (name: string): Promise<Answer<unknown> | undefined> => {
      const save = saves.get(name);
      return save && attempt(name, save);
    },
    forget: (name: string): void => void saves.delete(name),
    has: (name: string): boolean => saves.has(name),
    isEmpty: (): boolean => saves.size === 0,
    /**
     * Retries every queued save, before an upload. Resolves with the failure that stopped it, if any. With `skipRefused`
     * a refusal doesn't stop it: the first one is the result once all the other saves are accepted.
     */
    repeat: async ({ skipRefused = false } = {}): Promise<Answer<unknown> | undefined> => {
      let refusal: Answer<unknown> | undefined;
      for (const [name, save] of saves) {
        const answer = await attempt(name, save);
        if (answer.ok) continue;
        if (!skipRefused || answer.outcome !== 'refused') return answer;
        refusal ??= answer;
      }
      return refusal;
    },
  };
}

export type Pending = ReturnType<typeof createPending>;
