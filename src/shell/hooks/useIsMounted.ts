import { useEffect, useRef } from 'react';

/** Returns a function that says whether the component is still mounted. Covered screens are. */
export function useIsMounted(): () => boolean {
  const mounted = useRef(false);
  useEffect(() => {
    mounted.current = true;
    return () => void (mounted.current = false);
  }, []);
  return () => mounted.current;
}
