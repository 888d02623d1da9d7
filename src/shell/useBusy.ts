import { useRef, useState } from 'react';

/**
 * `run` does one thing at a time: a second call while the first one works does nothing. The busy state ends
 * with every outcome.
 */
export function useBusy(): [busy: boolean, run: (work: () => Promise<unknown>) => Promise<void>] {
  const [busy, setBusy] = useState(false);
  const working = useRef(false);

  const run = async (work: () => Promise<unknown>) => {
    if (working.current) return;
    working.current = true;
    setBusy(true);
    try {
      await work();
    } finally {
      working.current = false;
      setBusy(false);
    }
  };

  return [busy, run];
}
