import { useRef } from 'react';

import { useBusy } from '@/shell/hooks/useBusy';

import type { SignatureHandle } from './SignatureArea';

/** For a page with a signature pad: `afterSigning` takes the drawing off the pad, starts its save, and then runs the action once. */
export function useSignatureFirst() {
  const signatureRef = useRef<SignatureHandle>(null);
  const [, run] = useBusy();
  const afterSigning = (action: () => void) =>
    void run(async () => {
      await signatureRef.current?.Signsave();
      action();
    });
  return [signatureRef, afterSigning] as const;
}
