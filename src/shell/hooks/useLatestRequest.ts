import { useRef } from 'react';

import { useIsMounted } from './useIsMounted';

/**
 * Guards against out-of-order responses: call it per request, and the returned function says whether that request is still
 * the latest.
 */
export function useLatestRequest(): () => () => boolean {
  const last = useRef({});
  const isMounted = useIsMounted();
  return () => {
    const mine = (last.current = {});
    return () => last.current === mine && isMounted();
  };
}
