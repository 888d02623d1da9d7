import { useSyncExternalStore } from 'react';

/** A subscribable value outside the store. */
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
    /** Must be named like a hook, or React Compiler memoises the call. */
    useValue: () => useSyncExternalStore(subscribe, get, get),
  };
}
