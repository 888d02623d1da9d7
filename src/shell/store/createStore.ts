import type { State } from './initialState';
import { l1Reducer, type ActionOn, type Field } from './reducer';

type Name = keyof State;
type Slice = { subscribe(listener: () => void): () => void; read(): Partial<State> };

/** A store with per-field subscriptions, so that a change re-renders only that field's readers. */
export function createStore(start: State) {
  let state = start;
  // The state that watchers see, without quiet replacements.
  let announced = start;
  const listeners = new Map<string, Set<() => void>>();
  const slices = new Map<string, Slice>();

  const notify = (field: string) => listeners.get(field)?.forEach((listener) => listener());

  /** One slice per set of field names; its identity changes only when one of those fields does. */
  const sliceOf = (names: readonly Name[], source: 'state' | 'announced'): Slice => {
    const key = `${source} ${names.join()}`;
    const known = slices.get(key);
    if (known) return known;
    let last: Partial<State> | undefined;
    const slice: Slice = {
      subscribe: (listener) => {
        for (const name of names) listeners.set(name, (listeners.get(name) ?? new Set()).add(listener));
        return () => names.forEach((name) => listeners.get(name)?.delete(listener));
      },
      read: () => {
        const from = source === 'state' ? state : announced;
        if (!last || names.some((name) => !Object.is(last?.[name], from[name]))) {
          last = Object.fromEntries(names.map((name) => [name, from[name]]));
        }
        return last;
      },
    };
    slices.set(key, slice);
    return slice;
  };

  return {
    get cstate(): State {
      return state;
    },
    getState: () => state,
    cdispatch: <Name extends Field>(action: ActionOn<Name>): void => {
      state = l1Reducer(state, action);
      announced = l1Reducer(announced, action);
      notify(action.type);
    },
    /** Updates a field without triggering its watchers. */
    replaceQuietly: <Name extends Field>(type: Name, payload: State[Name]): void => {
      state = l1Reducer(state, { type, payload });
      notify(type);
    },
    sliceOf,
  };
}

export type Store = ReturnType<typeof createStore>;
