import { useEffect, useState } from 'react';

import { timeLimits } from '../service/client';

/** State of a full-screen loader: visible from mount until released or timed out. */
export function useBlockingPanel(): [held: boolean, release: () => void] {
  const [held, setHeld] = useState(true);
  useEffect(() => {
    const ending = setTimeout(() => setHeld(false), timeLimits.panel);
    return () => clearTimeout(ending);
  }, []);
  return [held, () => setHeld(false)];
}
