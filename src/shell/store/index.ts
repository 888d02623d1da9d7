import { createContext, useContext, useEffect, useEffectEvent, useSyncExternalStore } from 'react';

import { createStore } from './createStore';
import { initialState, type State } from './initialState';
import { onLogout } from './logout';
import { isWritable } from './reducer';

const store = createStore(initialState);

export const { cdispatch, getState, replaceQuietly } = store;

/** These describe the device or the tenant, or are replaced by the next sign-in. */
const keptAfterLogout: readonly string[] = [
  'Internet',
  'Netinfo',
  'Mainurls',
  'StarRating',
  'StartActivityData',
  'token',
  'IsKVDTech',
  'FAImgMan',
];

onLogout(() => {
  for (const type of Object.keys(initialState).filter(isWritable)) {
    if (!keptAfterLogout.includes(type) && getState()[type] !== initialState[type]) cdispatch({ type, payload: initialState[type] });
  }
});

/** Provides the store: {`cstate`, `cdispatch`} and the subscription behind `useFields`. @public */
export const GlobalContext = createContext(store);

const useSlice = (names: readonly (keyof State)[], source: 'state' | 'announced') => {
  const { subscribe, read } = useContext(GlobalContext).sliceOf(names, source);
  return useSyncExternalStore(subscribe, read, read);
};

/** Reads store fields, and re-renders only when one of them changes. */
export function useFields<Name extends keyof State>(...names: Name[]): Pick<State, Name> {
  return useSlice(names, 'state') as Pick<State, Name>;
}

/**
 * Runs the latest `routine` after mount and whenever one of the fields changes, also while the screen is covered. Values
 * are compared by identity.
 */
export function useWatch(names: readonly (keyof State)[], routine: () => unknown): void {
  const values = useSlice(names, 'announced');
  const run = useEffectEvent(routine);
  // An async routine returns a promise, which React would take for a clean-up function.
  useEffect(() => void run(), [values]);
}
