import { useRef } from 'react';

import { useIsMounted } from './useIsMounted';

/** For requests that overtake each other: call it with each of them, and what it gives says whether that one's answer counts. */
export function useLatestRequest(): () => () => boolean {
  const last = useRef({});
  const isMounted = useIsMounted();
  return () => {
    const mine = (last.current = {});
    return () => last.current === mine && isMounted();
  };
}
