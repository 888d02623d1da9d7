import { useEffect, useRef } from 'react';

/** For answers that come late: says whether the caller is still on view. */
export function useIsOnView(): () => boolean {
  const onView = useRef(false);
  useEffect(() => {
    onView.current = true;
    return () => void (onView.current = false);
  }, []);
  return () => onView.current;
}
