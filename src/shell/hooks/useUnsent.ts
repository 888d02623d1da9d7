import { useEffect, useState } from 'react';

const unsent = new Set<object>();

/** Whether any open form or dialog has entries that the service has not accepted. */
export const hasUnsentForm = (): boolean => unsent.size > 0;

/**
 * Counts a form as unsent while its `entries` differ from the first ones. Pass `isSent` while they are being saved, which
 * `useBusy` counts, and afterwards.
 */
export function useUnsent(entries: unknown, isSent = false): void {
  const text = JSON.stringify(entries);
  const [start] = useState(text);
  const isUnsent = text !== start && !isSent;
  useEffect(() => {
    if (!isUnsent) return undefined;
    const form = {};
    unsent.add(form);
    return () => void unsent.delete(form);
  }, [isUnsent]);
}
