import { useSyncExternalStore } from 'react';

/** A value outside the store that components draw and anyone can replace. */
export function observable<Value>(start: Value) {
  let value = start;
  const listeners = new Set<() => void>();
  const get = () => value;
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    get,
    subscribe,
    set: (next: Value) => {
      value = next;
      listeners.forEach((listener) => listener());
    },
    /** Named as a hook: the compiler leaves out any other call whose arguments are the same. */
    useValue: () => useSyncExternalStore(subscribe, get, get),
  };
}
