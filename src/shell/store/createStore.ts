import type { State } from './initialState';
import { l1Reducer, type ActionOn, type Field } from './reducer';

type Name = keyof State;
type Slice = { subscribe(listener: () => void): () => void; read(): Partial<State> };

/** The state record with subscriptions to single fields, so that a change renders only who reads the field. */
export function createStore(start: State) {
  let state = start;
  // What watchers compare: the state, less what was replaced quietly.
  let announced = start;
  const listeners = new Map<string, Set<() => void>>();
  const slices = new Map<string, Slice>();

  const tell = (field: string) => listeners.get(field)?.forEach((listener) => listener());

  /** One slice per set of names: its record changes only when one of its fields does. */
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
      tell(action.type);
    },
    /** Shows a corrected value without waking the watchers of the field. */
    replaceQuietly: <Name extends Field>(type: Name, payload: State[Name]): void => {
      state = l1Reducer(state, { type, payload });
      tell(type);
    },
    sliceOf,
  };
}

export type Store = ReturnType<typeof createStore>;
