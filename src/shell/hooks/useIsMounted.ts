import { useEffect, useRef } from 'react';

/** For answers that come late: says whether the caller is still there. A screen that others cover is. */
export function useIsMounted(): () => boolean {
  const mounted = useRef(false);
  useEffect(() => {
    mounted.current = true;
    return () => void (mounted.current = false);
  }, []);
  return () => mounted.current;
}
