import type { Answer } from '@/shell/service';

type Send = () => Promise<Answer<unknown>>;
type Save = { send: Send; running?: Promise<Answer<unknown>> };

/** What came of a save that could not even be sent, because its owner has no record yet. */
export const unsent = (failure: unknown): Answer<never> => ({
  ok: false,
  outcome: 'none',
  code: undefined,
  message: '',
  error: failure instanceof Error ? failure.message : '',
  rows: [],
});

/** Saves that run beside the user's way on. Each is remembered until the service has accepted it. */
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
    /** Sends, and remembers it. A newer save of the same name replaces the older one and waits until that has ended. */
    save: (name: string, send: Send): Promise<Answer<unknown>> => {
      const earlier = saves.get(name)?.running;
      const save: Save = { send: earlier ? () => earlier.then(send) : send };
      saves.set(name, save);
      return attempt(name, save);
    },
    /** Sends one again that was not accepted; while it is on its way, waits for that answer. */
    again: async (name: string): Promise<Answer<unknown> | undefined> => {
      const save = saves.get(name);
      return save && attempt(name, save);
    },
    forget: (name: string): void => void saves.delete(name),
    isEmpty: (): boolean => saves.size === 0,
    /** Sends all again that were not accepted, before an upload. Gives the first answer that still is no acceptance. */
    repeat: async (): Promise<Answer<unknown> | undefined> => {
      for (const [name, save] of saves) {
        const answer = await attempt(name, save);
        if (!answer.ok) return answer;
      }
      return undefined;
    },
  };
}

export type Pending = ReturnType<typeof createPending>;
